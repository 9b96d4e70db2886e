import { Ng2StateDeclaration } from '@uirouter/angular';
import { comingSoon } from '../shell/coming-soon-screen';

export const paymentStates: Ng2StateDeclaration[] = [
  { name: 'user.fees', url: '/fees', views: { 'user-center': comingSoon() } },
  { name: 'team.payments', url: '/payments', views: { 'team-center': comingSoon() } },
];
