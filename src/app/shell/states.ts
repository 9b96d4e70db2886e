import { Ng2StateDeclaration } from '@uirouter/angular';
import { firstValueFrom } from 'rxjs';
import { screen } from '../core/navigation/screen';
import { visitStore } from '../core/navigation/visit-store';
import { TeamStore } from '../team/team-store';

export const shellStates: Ng2StateDeclaration[] = [
  {
    name: 'splash',
    url: '/',
    views: { main: screen(() => import('../identity/entrance/splash').then((m) => m.Splash)) },
  },
  { name: 'vade', url: '/vade/{sntr:[^/]+}?pl' },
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
    views: { main: screen(() => import('./user-area').then((m) => m.UserArea)) },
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
    views: { 'main@': screen(() => import('./team-area').then((m) => m.TeamArea)) },
  },
];
