import { Ng2StateDeclaration } from '@uirouter/angular';
import { comingSoon } from '../shell/coming-soon-screen';
import { managersOnly } from '../team/managers-only';

export const paymentStates: Ng2StateDeclaration[] = [
  { name: 'user.fees', url: '/fees', views: { 'user-center': comingSoon() } },
  { name: 'team.payments', url: '/payments', onEnter: managersOnly, views: { 'team-center': comingSoon() } },
];
