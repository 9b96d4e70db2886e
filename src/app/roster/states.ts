/*
 * Declares the roster's routes, each loading its component on demand. The three child states have
 * no url of their own, so the address stays that of the players page, and they fill the unnamed
 * view inside it, next to the tables that the page hides meanwhile.
 */
import { Ng2StateDeclaration } from '@uirouter/angular';
import { screen } from '../core/navigation/screen';

export const rosterStates: Ng2StateDeclaration[] = [
  {
    name: 'team.players',
    url: '/players',
    data: { keepsScroll: true },
    views: { 'team-center': screen(() => import('./players-page').then((m) => m.PlayersPage)) },
  },
  {
    name: 'team.players.stats',
    views: {
      $default: screen(() =>
        import('../stats/totals/membership-stat-category-totals').then((m) => m.MembershipStatCategoryTotals),
      ),
    },
  },
  {
    name: 'team.players.attendances',
    views: {
      $default: screen(() =>
        import('../attendance/figures/attendance-counts-table').then((m) => m.AttendanceCountsTable),
      ),
    },
  },
  {
    name: 'team.players.notes',
    views: {
      $default: screen(() => import('./notes/membership-notes-table').then((m) => m.MembershipNotesTable)),
    },
  },
];
