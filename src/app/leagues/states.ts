import { Ng2StateDeclaration } from '@uirouter/angular';
import { screen } from '../core/navigation/screen';
import { comingSoon } from '../shell/coming-soon-screen';

export const leagueStates: Ng2StateDeclaration[] = [
  {
    name: 'leagueAdminApplication',
    parent: 'user',
    url: '/league-application',
    views: { 'user-center': comingSoon() },
  },
  {
    name: 'league',
    parent: 'user',
    url: '/leagues/{league_token:[^/]+}',
    abstract: true,
    views: { 'main@': screen(() => import('./league-area').then((m) => m.LeagueArea)) },
  },
  { name: 'league.dashboard', url: '', views: { 'league-center': comingSoon() } },
  { name: 'league.uploadSchedule', url: '/upload-schedule', views: { 'league-center': comingSoon() } },
  { name: 'schedule', parent: 'league', url: '/schedules', abstract: true },
  {
    name: 'schedule.dashboard',
    url: '/{serialized_name:[^/]+}',
    views: { 'league-center@league': comingSoon() },
  },
];
