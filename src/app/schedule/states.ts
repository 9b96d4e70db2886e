import { Ng2StateDeclaration, ParamDeclaration, Transition } from '@uirouter/angular';
import { screen } from '../core/navigation/screen';
import { comingSoon } from '../shell/coming-soon-screen';
import { needsTeamProfile } from '../team/details/needs-team-profile';
import { managersOnly } from '../team/managers-only';
import { openedEvent } from './opened-event';

/** Belongs to one opening of an event: it neither carries over to the next event nor rebuilds the page when it goes. */
const ofThisOpening: ParamDeclaration = { value: null, inherit: false, dynamic: true };

/** Managers plan events, and only once their team has a profile. */
const planning = (move: Transition) => managersOnly(move) ?? needsTeamProfile(move);

export const scheduleStates: Ng2StateDeclaration[] = [
  {
    name: 'team.events',
    url: '/events',
    views: { 'team-center': screen(() => import('./events-dashboard').then((m) => m.EventsDashboard)) },
  },
  {
    name: 'team.events.show',
    url: '/{eventId:[0-9]+}?m&u&resp',
    params: {
      m: ofThisOpening,
      u: ofThisOpening,
      resp: ofThisOpening,
      event: ofThisOpening,
      nextEvent: ofThisOpening,
      previousEvent: ofThisOpening,
    },
    resolve: [openedEvent],
    views: { 'team-center@team': screen(() => import('./event-page').then((m) => m.EventPage)) },
  },
  { name: 'team.events.show.postEventReport', views: { $default: comingSoon() } },
  { name: 'team.events.show.messageAttendees', views: { $default: comingSoon() } },
  {
    name: 'team.events.new',
    url: '/new',
    params: { title: null },
    onEnter: planning,
    views: { 'team-center@team': screen(() => import('./editor/new-event-page').then((m) => m.NewEventPage)) },
  },
  { name: 'team.events.import', url: '/import', onEnter: managersOnly, views: { 'team-center@team': comingSoon() } },
  {
    name: 'team.events.edit',
    url: '/{eventId:[0-9]+}/edit',
    onEnter: planning,
    resolve: [openedEvent],
    views: { 'team-center@team': screen(() => import('./editor/edit-event-page').then((m) => m.EditEventPage)) },
  },
  {
    name: 'team.events.print',
    url: '/{eventId:[0-9]+}/print',
    params: { event: null },
    views: { 'team-center@team': comingSoon() },
  },
  {
    name: 'eventsopen',
    url: '/teams/{team_token:[^/]+}/events/{eventId:[0-9]+}/open',
    views: { main: comingSoon() },
  },
];
