import { Ng2StateDeclaration } from '@uirouter/angular';
import { comingSoon } from '../shell/coming-soon-screen';
import { startsLoadingCurrentUserIfAny, userMenu, userTeams } from '../shell/menus/views';

/** Open to everyone. */
export const discoveryStates: Ng2StateDeclaration[] = [
  {
    name: 'discovery',
    url: '/discovery/home',
    params: { activity: null },
    resolve: [userTeams, startsLoadingCurrentUserIfAny],
    views: { 'user-menu': userMenu(), main: comingSoon() },
  },
  {
    name: 'openteam',
    url: '/teams/{team_token:[^/]+}/open',
    resolve: [startsLoadingCurrentUserIfAny],
    views: { 'user-menu': userMenu(), main: comingSoon() },
  },
];
