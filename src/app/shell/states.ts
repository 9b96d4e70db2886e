import { Ng2StateDeclaration } from '@uirouter/angular';
import { firstValueFrom } from 'rxjs';
import { screen } from '../core/navigation/screen';
import { visitStore } from '../core/navigation/visit-store';
import { CurrentUser } from '../identity/current-user';
import { UserLeagues } from '../leagues/user-leagues';
import { TeamStore } from '../team/team-store';
import { UserTeams } from '../user/user-teams';
import { navigationBarMenu, startsLoadingCurrentUser, userMenu } from './menus/views';

export const shellStates: Ng2StateDeclaration[] = [
  {
    name: 'splash',
    url: '/',
    redirectTo: async (transition) =>
      (await transition.injector().get(CurrentUser).isAuthenticated()) ? 'user.home' : undefined,
    views: { main: screen(() => import('../identity/entrance/splash').then((m) => m.Splash)) },
  },
  {
    name: 'vade',
    url: '/vade/{sntr:[^/]+}?pl',
    views: { main: screen(() => import('../identity/one-tap-link/one-tap-sign-in').then((m) => m.OneTapSignIn)) },
  },
  {
    name: 'onboarding',
    params: { pmid: null, teamToken: null },
    redirectTo: (transition) => {
      const { pmid, teamToken } = transition.params();
      return { state: 'register', params: { pmid, team_token: teamToken } };
    },
  },
  { name: 'onboarding.step-1', redirectTo: 'onboarding' },
  {
    name: 'user',
    abstract: true,
    resolve: [visitStore(UserTeams), visitStore(UserLeagues), startsLoadingCurrentUser],
    views: {
      'user-menu': userMenu(),
      'top-navbar': navigationBarMenu(),
      main: screen(() => import('./areas/user-area').then((m) => m.UserArea)),
    },
  },
  {
    name: 'team',
    parent: 'user',
    url: '/teams/{team_token:[^/]+}',
    abstract: true,
    resolve: [
      visitStore(TeamStore),
      { token: 'teamIsLoaded', deps: [TeamStore], resolveFn: (store: TeamStore) => firstValueFrom(store.load()) },
    ],
    views: {
      'team-menu@': screen(() => import('./menus/team-navigation-menu').then((m) => m.TeamNavigationMenu)),
      'top-navbar@': navigationBarMenu(),
      'main@': screen(() => import('./areas/team-area').then((m) => m.TeamArea)),
    },
  },
];
