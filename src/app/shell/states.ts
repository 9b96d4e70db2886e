/*
 * Declares the entrance states and the two abstract frames, `user` and `team`, which can't be
 * opened themselves but lend their views and resolved stores to the states inside them. `team`
 * belongs to `user` through `parent`, so it keeps a short name and still gets the menus' stores.
 * Its view names end in `@`, which aims them at the root of the page, where they replace those of
 * `user`.
 */
import { Ng2StateDeclaration } from '@uirouter/angular';
import { lateStore } from '../core/navigation/late';
import { screen } from '../core/navigation/screen';
import { CurrentUser } from '../identity/current-user';
// eslint-disable-next-line house/imports -- a sign-out must lead here at once, also without a connection
import { Splash } from '../identity/entrance/splash';
import {
  navigationBarMenu,
  notificationBanner,
  startsLoadingCurrentUser,
  userLeagues,
  userMenu,
  userTeams,
} from './menus/views';

export const shellStates: Ng2StateDeclaration[] = [
  {
    name: 'splash',
    url: '/',
    // Decided before the splash screen is entered. `undefined` means no redirect, so visitors stay
    // here.
    redirectTo: async (transition) =>
      (await transition.injector().get(CurrentUser).isAuthenticated()) ? 'user.home' : undefined,
    views: { main: { component: Splash } },
  },
  {
    name: 'vade',
    url: '/vade/{sntr:[^/]+}?pl',
    views: { main: screen(() => import('../identity/one-tap-link/one-tap-sign-in').then((m) => m.OneTapSignIn)) },
  },
  {
    name: 'onboarding',
    params: { pmid: null, teamToken: null },
    // Passes both values on, with `teamToken` renamed to the `team_token` that `register` takes.
    // Both are null unless the move brings them.
    redirectTo: (transition) => {
      const { pmid, teamToken } = transition.params();
      return { state: 'register', params: { pmid, team_token: teamToken } };
    },
  },
  { name: 'onboarding.step-1', redirectTo: 'onboarding' },
  {
    name: 'user',
    abstract: true,
    resolve: [userTeams, userLeagues, startsLoadingCurrentUser],
    views: {
      'user-menu': userMenu(),
      'top-navbar': navigationBarMenu(),
      'notification-banner': notificationBanner(),
      main: screen(() => import('./areas/area').then((m) => m.Area)),
    },
  },
  {
    name: 'team',
    parent: 'user',
    url: '/teams/{team_token:[^/]+}',
    abstract: true,
    resolve: [
      lateStore(
        () => import('../team/team-store').then((m) => m.TeamStore),
        (store) => store.load(),
      ),
    ],
    views: {
      'team-menu@': screen(() => import('./menus/team-navigation-menu').then((m) => m.TeamNavigationMenu)),
      'top-navbar@': navigationBarMenu(),
      'main@': screen(() => import('./areas/team-area').then((m) => m.TeamArea)),
    },
  },
];
