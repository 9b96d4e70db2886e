/*
 * Creates, edits and removes events in place, in the `events` array of a team's file. A request
 * body passes through `sent`, which keeps the permitted fields, checks them and derives `date`. A
 * repeating event is stored as a first event plus separate copies whose `parent` holds the first
 * one's id, and `changeUpcoming` finds the rest of a series by that link.
 */
import { wireTime } from '../../src/app/core/dates/dates';
import type { TeamEvent } from '../../src/app/team/events/event';
import { eventZone, isPast } from '../../src/app/team/events/event-dates';
import { Club, TeamFile } from '../club';
import { requireFields } from '../refusal';
import { tellTeam } from './letters';
import { copiesOf, movedAlike } from './series';

type Schedule = TeamFile & { club: Club };

/** The fields that the client may set. All others in a body are ignored. */
const clientFields = [
  ...['title', 'description', 'start_time', 'end_time', 'event_location', 'location', 'address', 'is_open_event'],
  ...['min_players', 'max_players', 'spare_enabled', 'position_count_enabled'],
  ...['notification_interval', 'notification_unit', 'spare_rsvp_interval', 'spare_rsvp_unit'],
  ...['reminder_interval', 'reminder_units', 'manager_report_interval', 'manager_report_unit'],
  ...['are_attendance_change_notifications_enabled', 'repeat', 'repeat_every', 'repeat_unit', 'repeat_until'],
];

/** The record that the client has sent. Fields that it left out are removed. */
function sent(body: object): Omit<TeamEvent, 'id'> {
  const event = fieldsOf(body);
  check(event);
  return { ...event, date: event.start_time };
}

/**
 * Also lifts these fields from a stored event in `changeUpcoming`, so that `id` and `parent` stay
 * with their own record.
 */
const fieldsOf = (body: object) =>
  Object.fromEntries(Object.entries(body).filter(([name]) => clientFields.includes(name))) as Omit<TeamEvent, 'id'>;

/**
 * Assigned before the new fields, this clears whatever the new record lacks: a description missing
 * from the body is dropped, not kept.
 */
const unset = Object.fromEntries(clientFields.map((name) => [name, undefined]));

function replaceFields(event: TeamEvent, fields: Omit<TeamEvent, 'id'>): void {
  Object.assign(event, unset, fields);
}

function check({ title, start_time = '', end_time = '', event_location, ...event }: Partial<TeamEvent>): void {
  // Accepts UTC only, as in "2027-01-05T19:30:00Z". With one fixed layout, comparing the first 16
  // characters as text compares the times to the minute.
  const isTime = (text: string) => /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d(\.\d{3})?Z$/.test(text);
  requireFields({
    title: !title?.trim() && 'Please give the event a title.',
    start_time: !isTime(start_time) && 'Please say when the event starts.',
    end_time: !isTime(end_time)
      ? 'Please say when the event ends.'
      : end_time.slice(0, 16) < start_time.slice(0, 16) && 'The event must end after it starts.',
    'event_location.name': event_location && !event_location.name && 'Please name the place.',
    repeat_until: event.repeat_until && !isTime(event.repeat_until) && 'Please say when the repetition ends.',
    repeat_every: event.repeat === 'custom' && !event.repeat_every && 'Please say how often the event repeats.',
  });
}

const isNew = { is_open: true, is_attendance_sent: false, was_post_event_summary_sent: false };

export function create(call: Schedule, body: object): TeamEvent {
  const event: TeamEvent = { id: call.club.nextId(), ...isNew, ...sent(body), parent: null };
  call.events.push(event);
  repeat(call, event);
  return event;
}

/** Makes the event the first of a series, where it repeats. */
function repeat({ club, events, team }: Schedule, event: TeamEvent): void {
  // Later entries win: `isNew` resets what the first event has already been through, and `times`
  // sets the day of each copy.
  const copies = copiesOf(event, eventZone(event, team)).map((times) => ({
    ...event,
    ...isNew,
    ...times,
    id: club.nextId(),
    date: times.start_time,
    parent: { id: event.id },
    isSeedEvent: false,
  }));
  event.isSeedEvent = copies.length > 0;
  events.push(...copies);
}

interface Changes {
  notifyTeam?: boolean;
  propogateEventRepeatChanges?: boolean;
}

export function change(schedule: Schedule, event: TeamEvent, body: Changes): TeamEvent {
  // The event is changed in place, so its old values must be copied first. `changeUpcoming`
  // compares and moves the others by them.
  const before = { ...event };
  const record = sent(body);
  replaceFields(event, record);
  const isOfSeries = Boolean(before.parent) || before.isSeedEvent;
  // A single event may become the first of a series here. One that is already in a series changes
  // alone unless the body asks for more.
  if (!isOfSeries) repeat(schedule, event);
  else if (body.propogateEventRepeatChanges) changeUpcoming(schedule, before, event);
  if (body.notifyTeam) tellTeam(schedule, `${event.title} has changed`);
  return event;
}

/** Makes the same changes to the other upcoming events of the series, each on its own day. */
function changeUpcoming(schedule: Schedule, before: TeamEvent, event: TeamEvent): void {
  const seed = event.parent?.id ?? event.id;
  const others = schedule.events.filter(
    (other) => other !== event && !isPast(other.start_time) && (other.parent?.id ?? other.id) === seed,
  );
  // With a new rhythm the old dates no longer fit. From weekly to every second week, the later
  // events go first and `repeat` then adds new ones, so that no date is held twice. Earlier events
  // stay.
  if (repeats(before) !== repeats(event)) {
    const later = others.filter(({ start_time }) => start_time > before.start_time);
    remove(
      schedule,
      later.map(({ id }) => id),
    );
    repeat(schedule, event);
    return;
  }
  const zone = eventZone(event, schedule.team);
  // The others take over the length, not the end: after a change to 19:30–21:00, each ends 90
  // minutes after its own start.
  const length = Date.parse(event.end_time) - Date.parse(event.start_time);
  for (const other of others) {
    const start_time = movedAlike(other.start_time, event, before, zone);
    const end_time = wireTime(new Date(Date.parse(start_time) + length));
    replaceFields(other, { ...fieldsOf(event), start_time, end_time, date: start_time });
  }
}

const repeats = ({ repeat, repeat_every, repeat_unit, repeat_until }: TeamEvent) =>
  JSON.stringify([repeat, repeat_every, repeat_unit, repeat_until]);

/**
 * Splices the array itself, because callers hold it through spread copies of the team's file.
 * Unknown ids are skipped.
 */
export function remove({ events }: TeamFile, ids: number[]): void {
  for (const id of ids) {
    const index = events.findIndex((event) => event.id === id);
    if (index >= 0) events.splice(index, 1);
  }
}
