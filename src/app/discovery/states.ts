import { Ng2StateDeclaration } from '@uirouter/angular';
import { visitStore } from '../core/navigation/visit-store';
import { comingSoon } from '../shell/coming-soon-screen';
import { startsLoadingCurrentUserIfAny, userMenu } from '../shell/menus/views';
import { UserTeams } from '../user/user-teams';

/** Open to everyone. */
export const discoveryStates: Ng2StateDeclaration[] = [
  {
    name: 'discovery',
    url: '/discovery/home',
    params: { activity: null },
    resolve: [visitStore(UserTeams), startsLoadingCurrentUserIfAny],
    views: { 'user-menu': userMenu(), main: comingSoon() },
  },
  {
    name: 'openteam',
    url: '/teams/{team_token:[^/]+}/open',
    resolve: [startsLoadingCurrentUserIfAny],
    views: { 'user-menu': userMenu(), main: comingSoon() },
  },
];
