import { Ng2StateDeclaration } from '@uirouter/angular';
import { comingSoon } from '../shell/coming-soon-screen';

export const discoveryStates: Ng2StateDeclaration[] = [
  { name: 'discovery', url: '/discovery/home', params: { activity: null }, views: { main: comingSoon() } },
  { name: 'openteam', url: '/teams/{team_token:[^/]+}/open', views: { main: comingSoon() } },
];
