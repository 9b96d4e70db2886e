/*
 * Declares the team's home at its parent's own URL. View and store come by dynamic imports, and
 * the store's load asks for both events.
 */
import { Ng2StateDeclaration } from '@uirouter/angular';
import { lateStore } from '../core/navigation/late';
import { screen } from '../core/navigation/screen';

export const dashboardStates: Ng2StateDeclaration[] = [
  {
    name: 'team.dashboard',
    url: '',
    resolve: [
      lateStore(
        () => import('./events-around-now').then((m) => m.EventsAroundNow),
        (events) => events.load(),
      ),
    ],
    views: { 'team-center': screen(() => import('./team-dashboard').then((m) => m.TeamDashboard)) },
  },
];
