/*
 * Declares the routes of the league area for UI-Router. The pages and the store are given as
 * dynamic imports, which keeps their code out of the bundle that holds this list. The abstract
 * `league` state resolves the store, so the states below it share it.
 */
import { Ng2StateDeclaration } from '@uirouter/angular';
import { lateStore } from '../core/navigation/late';
import { screen } from '../core/navigation/screen';

/**
 * A child's URL is added to its parent's: league abc and schedule u9 give
 * /leagues/abc/schedules/u9 below the URL of `user`. The pattern [^/]+ keeps a parameter to one
 * segment that isn't empty. The abstract `schedule` state has no view, so its dashboard has to
 * name league-center@league; a bare league-center would be looked for in `schedule`.
 */
export const leagueStates: Ng2StateDeclaration[] = [
  {
    name: 'leagueAdminApplication',
    parent: 'user',
    url: '/league-application',
    views: {
      'user-center': screen(() => import('./application/application-page').then((m) => m.LeagueAdminApplicationPage)),
    },
  },
  {
    name: 'league',
    parent: 'user',
    url: '/leagues/{league_token:[^/]+}',
    abstract: true,
    resolve: [lateStore(() => import('./league-store').then((m) => m.LeagueStore))],
    views: { 'main@': screen(() => import('../shell/areas/area').then((m) => m.Area)) },
  },
  {
    name: 'league.dashboard',
    url: '',
    views: { 'league-center': screen(() => import('./league-dashboard').then((m) => m.LeagueDashboard)) },
  },
  {
    name: 'league.uploadSchedule',
    url: '/upload-schedule',
    views: {
      'league-center': screen(() => import('./schedules/league-schedule-upload').then((m) => m.LeagueScheduleUpload)),
    },
  },
  { name: 'schedule', parent: 'league', url: '/schedules', abstract: true },
  {
    name: 'schedule.dashboard',
    url: '/{serialized_name:[^/]+}',
    views: {
      'league-center@league': screen(() =>
        import('./schedules/league-schedule-dashboard').then((m) => m.LeagueScheduleDashboard),
      ),
    },
  },
];
