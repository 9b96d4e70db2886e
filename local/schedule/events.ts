/*
 * Registers the routes that read and change a team's events. Reading works on a sorted copy of the
 * list and mostly answers with `withTeam`, while writing goes through `create`, `change` and
 * `remove`, which alter the stored list. Whether an event counts as past depends on its end, so
 * one that is under way is still upcoming.
 */
import { newEvent } from '../../src/app/schedule/new-event';
import type { TeamEvent } from '../../src/app/team/events/event';
import { isPast } from '../../src/app/team/events/event-dates';
import { attendanceSummary } from '../attendance/attendance-summary';
import { TeamFile } from '../club';
import { refuse } from '../refusal';
import { Service, TeamCall } from '../service';
import { noteChange } from './activity';
import { change, create, remove } from './changes';
import { eventOf } from './event-file';
import { tellTeam } from './letters';
import { isOpenEvent } from './open-events';

export function eventRoutes(service: Service): void {
  const events = '/api/v1/teams/:team/events';

  service.member('GET', events, (call) => {
    if (!['upcoming', 'past'].includes(call.query['type'])) throw refuse(400, 'The type must be "upcoming" or "past".');
    const past = call.query['type'] === 'past';
    return inOrder(call.events)
      .filter(({ end_time }) => isPast(end_time) === past)
      .map((event) => withTeam(event, call));
  });
  service.member('GET', '/api/v1/teams/:team/eventsByDateRange', (call) =>
    inOrder(call.events)
      .filter(inRange(call))
      .map((event) => withTeam(event, call)),
  );
  service.member('GET', '/api/v1/teams/:team/nextEvent', (call) => {
    const next = inOrder(call.events).find(({ end_time }) => !isPast(end_time));
    if (!next) throw refuse(404, 'No event is planned.');
    return withTeam(next, call);
  });
  service.member('GET', '/api/v1/teams/:team/previousEvent', (call) => {
    // The list runs from earliest to latest start, so the search from its end finds the most
    // recent one.
    const previous = inOrder(call.events).findLast(({ end_time }) => isPast(end_time));
    if (!previous) throw refuse(404, 'No event has been yet.');
    return withTeam(previous, call);
  });
  service.visitor('GET', `${events}/:event`, eventOf, isOpenEvent);
  service.member('GET', `${events}/:event/nextEvent`, (call) => neighbour(call, 1));
  service.member('GET', `${events}/:event/previousEvent`, (call) => neighbour(call, -1));
  service.member('GET', `${events}/:event/attendanceSummary`, (call) => attendanceSummary(call, eventOf(call)));

  service.manager('POST', events, (call) => {
    const drafts = call.body.events as Partial<TeamEvent>[] | undefined;
    // Each draft overrides the defaults of `newEvent`. A body without `events` is a single event
    // and gets no such defaults.
    if (drafts) return drafts.map((draft) => create(call, { ...newEvent(call.team), ...draft }));
    return create(call, call.body);
  });
  service.manager('POST', `${events}/:event`, (call) => {
    const event = change(call, eventOf(call), call.body);
    noteChange(call, event);
    return event;
  });
  service.manager('DELETE', `${events}/:event`, (call) => {
    // Looked up before the removal, since the letter needs the title and an unknown id must end in
    // a 404.
    const event = eventOf(call);
    remove(call, [event.id]);
    if (call.query['notifyTeam'] === 'true') tellTeam(call, `${event.title} has been cancelled`);
  });
  service.manager('POST', `${events}/deleteBatch`, (call) => {
    remove(call, call.body.event_ids);
    return [];
  });
}

/**
 * Sorts a copy, so the stored order stays as it is. The events inside are the same objects, which
 * `neighbour` relies on.
 */
export const inOrder = <T extends { start_time: string }>(events: T[]): T[] =>
  [...events].sort((a, b) => a.start_time.localeCompare(b.start_time));

/** Whether an event starts in the range that was asked for, in seconds. */
export function inRange({ query }: Pick<TeamCall, 'query'>): (event: TeamEvent) => boolean {
  // Dates count milliseconds, hence the factor: 1800 becomes 1800000. Both ends belong to the
  // range. A missing bound becomes NaN, and no event matches.
  const [from, to] = [query['startDate'], query['endDate']].map((seconds) => Number(seconds) * 1000);
  return ({ start_time }) => Date.parse(start_time) >= from && Date.parse(start_time) <= to;
}

/**
 * Adds the team to a copy, so that it does not end up in the stored record.
 */
export function withTeam(event: TeamEvent, { team: { token, name, time_zone } }: TeamFile): TeamEvent {
  return { ...event, team: { token, name, time_zone } };
}

function neighbour(call: TeamCall, distance: 1 | -1): TeamEvent {
  const events = inOrder(call.events);
  // Before the first event the index is -1, and after the last it equals the length. Both give
  // undefined and so the 404.
  const event = events[events.indexOf(eventOf(call)) + distance] as TeamEvent | undefined;
  if (!event) throw refuse(404, 'There is no such event.');
  return withTeam(event, call);
}
