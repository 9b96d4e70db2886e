import { Ng2StateDeclaration } from '@uirouter/angular';
import { neededNow, screen } from '../core/navigation/screen';
import { keepWhatLinkBrings } from './registration-params';

export const registrationStates: Ng2StateDeclaration[] = [
  {
    name: 'register',
    url: '/register?email&name&key&dest&destParams',
    params: { activationCode: null, pmid: null, team_token: null },
    redirectTo: keepWhatLinkBrings,
    views: { main: screen(() => import('./registration').then((m) => m.UserRegistration)) },
  },
  {
    name: 'registrationComplete',
    parent: 'user.home',
    params: { dest: null, destParams: null, pmid: null, team_token: null, oAuthClientDetails: null },
    // Not `onEnter`, which runs after the home's first requests: if they were refused, they would lead elsewhere.
    redirectTo: (move) => neededNow(() => import('./welcome')).then((m) => m.welcome(move)),
  },
];
