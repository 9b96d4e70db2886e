/*
 * Declares the router's states for a team's events: the list, one event with its side pages, the
 * editor, the import and the print page, and a separate way to open an event. Pages are named
 * through dynamic imports, so their code can be loaded when it is needed. Most of the pages below
 * the list target `team-center@team`, and so take the list's place instead of appearing inside it.
 */
import { Ng2StateDeclaration, ParamDeclaration, Transition } from '@uirouter/angular';
import { lateGuard, lateResolve, lateStore } from '../core/navigation/late';
import { recordParam } from '../core/navigation/record-param';
import { screen } from '../core/navigation/screen';
import { startsLoadingCurrentUserIfAny, userMenu } from '../shell/menus/views';
import { managersOnly } from '../team/managers-only';

/** A parameter for one opening of an event: the next event doesn't get it, and the page stays as it is when it goes. */
const ofThisOpening: ParamDeclaration = { value: null, inherit: false, dynamic: true };
/**
 * The order of the spreads matters: `ofThisOpening` comes last, so its `value`, `inherit` and
 * `dynamic` win over the same keys in `recordParam`.
 */
const handedOver: ParamDeclaration = { ...recordParam, ...ofThisOpening };

/**
 * Showing, editing and printing share this, so all three get their event in the same way.
 */
const openedEvent = lateResolve(() => import('./opened-event').then((m) => m.openedEvent));
/**
 * In `planning` this comes second. The `??` there reaches it only when `managersOnly` gives null
 * or undefined, and hands on any other answer, `false` included, without looking at the profile.
 */
const needsTeamProfile = lateGuard(() => import('../team/profile/needs-team-profile').then((m) => m.needsTeamProfile));

/** Managers plan events, and only once their team has a profile. */
const planning = async (move: Transition) => (await managersOnly(move)) ?? needsTeamProfile(move);

/**
 * The pattern `[0-9]+` keeps `/events/new` and `/events/import` from being read as an event's id.
 * The report and the message page are children of `team.events.show`, so they share its resolved
 * data, and having no url they leave the address as it is. Editing and printing are its siblings:
 * they don't load its `EventStore` and must list `openedEvent` themselves.
 */
export const scheduleStates: Ng2StateDeclaration[] = [
  {
    name: 'team.events',
    url: '/events',
    views: { 'team-center': screen(() => import('./list/events-dashboard').then((m) => m.EventsDashboard)) },
  },
  {
    name: 'team.events.show',
    url: '/{eventId:[0-9]+}?m&u&resp',
    params: {
      m: ofThisOpening,
      u: ofThisOpening,
      resp: ofThisOpening,
      event: handedOver,
      nextEvent: handedOver,
      previousEvent: handedOver,
    },
    resolve: [
      openedEvent,
      lateStore(
        () => import('./page/event-store').then((m) => m.EventStore),
        (store) => store.load(),
      ),
    ],
    onEnter: lateGuard(() => import('./page/arrive-at-event').then((m) => m.arriveAtEvent)),
    views: { 'team-center@team': screen(() => import('./page/event-page').then((m) => m.EventPage)) },
  },
  {
    name: 'team.events.show.postEventReport',
    views: { $default: screen(() => import('./page/report/post-event-report').then((m) => m.PostEventReport)) },
  },
  {
    name: 'team.events.show.messageAttendees',
    onEnter: managersOnly,
    views: { $default: screen(() => import('./page/message-attendees').then((m) => m.MessageAttendees)) },
  },
  {
    name: 'team.events.new',
    url: '/new',
    params: { title: null },
    onEnter: planning,
    views: { 'team-center@team': screen(() => import('./editor/new-event-page').then((m) => m.NewEventPage)) },
  },
  {
    name: 'team.events.import',
    url: '/import',
    onEnter: managersOnly,
    views: { 'team-center@team': screen(() => import('./import/import-page').then((m) => m.ImportPage)) },
  },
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
    params: { event: handedOver },
    resolve: [openedEvent, lateResolve(() => import('./print/printed-attendances').then((m) => m.printedAttendances))],
    views: { 'team-center@team': screen(() => import('./print/event-print').then((m) => m.EventPrint)) },
  },
  {
    name: 'eventsopen',
    url: '/teams/{team_token:[^/]+}/events/{eventId:[0-9]+}/open',
    resolve: [startsLoadingCurrentUserIfAny],
    views: { 'user-menu': userMenu(), main: screen(() => import('./open/open-event').then((m) => m.OpenEvent)) },
  },
];
