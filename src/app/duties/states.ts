import { Ng2StateDeclaration } from '@uirouter/angular';
import { comingSoon } from '../shell/coming-soon-screen';

export const dutyStates: Ng2StateDeclaration[] = [
  { name: 'team.refreshmentsAndGear', url: '/refreshments-and-gear', views: { 'team-center': comingSoon() } },
];
