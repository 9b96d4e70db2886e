/*
 * Declares the router states of the two payment screens, each importing its component only on
 * demand; the team's screen also runs `managersOnly` on entry.
 */
import { Ng2StateDeclaration } from '@uirouter/angular';
import { screen } from '../core/navigation/screen';
import { managersOnly } from '../team/managers-only';

export const paymentStates: Ng2StateDeclaration[] = [
  {
    name: 'user.fees',
    url: '/fees',
    views: { 'user-center': screen(() => import('./own/user-fees').then((m) => m.UserFees)) },
  },
  {
    name: 'team.payments',
    url: '/payments',
    onEnter: managersOnly,
    views: { 'team-center': screen(() => import('./team/payments-page').then((m) => m.PaymentsPage)) },
  },
];
