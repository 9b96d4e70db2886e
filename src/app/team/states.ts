/*
 * Declares the router states for creating a team and for the pages on which managers run it. Each
 * page is imported only when its state needs it, which keeps its code out of the first download.
 */
import { Ng2StateDeclaration } from '@uirouter/angular';
import { screen } from '../core/navigation/screen';
import { managersOnly } from './managers-only';

/**
 * The part before the dot names the parent state, whose URL comes before the one given here.
 * `name: null` declares an optional parameter that doesn't show in the URL.
 */
export const teamStates: Ng2StateDeclaration[] = [
  {
    name: 'user.createTeam',
    url: '/new-team',
    params: { name: null },
    views: { 'user-center': screen(() => import('./creation/create-team-page').then((m) => m.CreateTeamPage)) },
  },
  {
    name: 'team.edit',
    url: '/edit',
    onEnter: managersOnly,
    views: { 'team-center': screen(() => import('./settings/configure-page').then((m) => m.ConfigurePage)) },
  },
  {
    name: 'team.seasons',
    url: '/seasons',
    onEnter: managersOnly,
    views: { 'team-center': screen(() => import('./seasons/team-seasons').then((m) => m.TeamSeasons)) },
  },
  {
    name: 'team.positions',
    url: '/positions',
    onEnter: managersOnly,
    views: { 'team-center': screen(() => import('./positions/team-positions').then((m) => m.TeamPositions)) },
  },
  {
    name: 'team.email',
    url: '/email',
    onEnter: managersOnly,
    views: { 'team-center': screen(() => import('./email/email-team').then((m) => m.EmailTeam)) },
  },
];
