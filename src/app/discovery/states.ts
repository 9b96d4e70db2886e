import { Ng2StateDeclaration } from '@uirouter/angular';
import { screen } from '../core/navigation/screen';
import { startsLoadingCurrentUserIfAny, userMenu, userTeams } from '../shell/menus/views';

/** Open to everyone. */
export const discoveryStates: Ng2StateDeclaration[] = [
  {
    name: 'discovery',
    url: '/discovery/home',
    params: { activity: null },
    resolve: [userTeams, startsLoadingCurrentUserIfAny],
    views: {
      'user-menu': userMenu(),
      main: screen(() => import('./search/team-discovery').then((m) => m.TeamDiscovery)),
    },
  },
  {
    name: 'openteam',
    url: '/teams/{team_token:[^/]+}/open',
    resolve: [startsLoadingCurrentUserIfAny],
    views: {
      'user-menu': userMenu(),
      main: screen(() => import('./application/open-team-page').then((m) => m.OpenTeamPage)),
    },
  },
];
