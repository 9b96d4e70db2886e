import { Ng2StateDeclaration } from '@uirouter/angular';
import { lateGuard } from '../core/navigation/late';
import { screen } from '../core/navigation/screen';

export const registrationStates: Ng2StateDeclaration[] = [
  {
    name: 'register',
    url: '/register?email&name&key&dest&destParams',
    params: { activationCode: null, pmid: null, team_token: null },
    views: { main: screen(() => import('./registration').then((m) => m.UserRegistration)) },
  },
  {
    name: 'registrationComplete',
    parent: 'user.home',
    params: { dest: null, destParams: null, pmid: null, team_token: null, oAuthClientDetails: null },
    onEnter: lateGuard(() => import('./welcome').then((m) => m.welcome)),
  },
];
