/*
 * Routes for the statistics section, nested under one abstract frame state. The frame fills the
 * parent's 'team-center' view, and its own 'stats-center' view then takes the screen of whichever
 * child is active. Screens come through dynamic imports, so their code loads apart from this list.
 */
import { Ng2StateDeclaration } from '@uirouter/angular';
import { screen } from '../core/navigation/screen';
import { managersOr } from '../team/managers-only';

/**
 * Shared by the four editing states. The totals state goes without it, being the state handed to
 * managersOr here.
 */
const onEnter = managersOr('team.stats.statTotals');

/**
 * The empty url of statTotals makes plain /stats lead to it, since an abstract state can't be
 * entered itself.
 */
export const statsStates: Ng2StateDeclaration[] = [
  {
    name: 'team.stats',
    url: '/stats',
    abstract: true,
    views: { 'team-center': screen(() => import('./stats').then((m) => m.Stats)) },
  },
  {
    name: 'team.stats.statTotals',
    url: '',
    views: { 'stats-center': screen(() => import('./totals/stat-totals').then((m) => m.StatTotals)) },
  },
  {
    name: 'team.stats.teamStats',
    url: '/team-stats',
    onEnter,
    views: { 'stats-center': screen(() => import('./entries/team-stats').then((m) => m.TeamStats)) },
  },
  {
    name: 'team.stats.teamStatCategories',
    url: '/team-categories',
    onEnter,
    views: {
      'stats-center': screen(() => import('./categories/team-stat-categories').then((m) => m.TeamStatCategories)),
    },
  },
  {
    name: 'team.stats.membershipStats',
    url: '/player-stats',
    onEnter,
    views: { 'stats-center': screen(() => import('./entries/membership-stats').then((m) => m.MembershipStats)) },
  },
  {
    name: 'team.stats.membershipStatCategories',
    url: '/player-categories',
    onEnter,
    views: {
      'stats-center': screen(() =>
        import('./categories/membership-stat-categories').then((m) => m.MembershipStatCategories),
      ),
    },
  },
];
