import { Ng2StateDeclaration } from '@uirouter/angular';
import { lateGuard } from '../core/navigation/late';
import { screen } from '../core/navigation/screen';
import { AuthRequests } from './session/auth-requests';
// eslint-disable-next-line house/imports -- signing in is what the first load is for, and one file starts sooner than fifteen
import { Login } from './sign-in/login';

export const identityStates: Ng2StateDeclaration[] = [
  {
    name: 'login',
    url: '/login?invalid_confirmation_token&godont&email&name&key&dest&destParams',
    params: { resetEmail: null, showResetPassword: false, wasUnauthorized: null },
    views: { main: { component: Login } },
  },
  {
    name: 'logout',
    // The page in place stays until the session has ended, which leads to the splash screen.
    onEnter: (move) => move.injector().get(AuthRequests).logout('qz.auth.did.logout'),
  },
  {
    name: 'oauth_authorize',
    url: '/oauth/authorize?client_id&redirect_uri&response_type&state&scope&email&name',
    views: { main: screen(() => import('./authorization/oauth-authorize').then((m) => m.OAuthAuthorize)) },
  },
  {
    name: 'verification',
    parent: 'user.home',
    params: { activationCode: null },
    onEnter: lateGuard(() => import('./verification/user-verification').then((m) => m.verify)),
  },
];
