/*
 * Lists, shows, adds and deletes the schedules of a league. Each request first goes through
 * `ownLeague`, so it ends there unless the caller administers the league, and then works on that
 * league's `schedules` array. Schedules are addressed by `serialized_name`, which is made once,
 * when the schedule is added. Answers about schedules pass through `recordOf`, which swaps the
 * events for the league; the events have a route of their own.
 */
import type { LeagueSchedule } from '../../src/app/leagues/schedules/league-schedule-repository';
import type { LeagueEvent } from '../../src/app/schedule/import/rows/event-rules';
import { freeKey } from '../free-key';
import { refuse, requireFields } from '../refusal';
import { Service, SignedInCall } from '../service';
import { LeagueFile, StoredSchedule, ownLeague } from './leagues';

export function leagueScheduleRoutes(service: Service): void {
  const schedules = '/api/v1/leagues/:league/schedules';
  service.signedIn('GET', schedules, (call) => {
    const file = ownLeague(call);
    return file.schedules.map((schedule) => recordOf(file, schedule));
  });
  service.signedIn('GET', `${schedules}/:schedule`, (call) => {
    const file = ownLeague(call);
    return recordOf(file, scheduleIn(file, call));
  });
  service.signedIn('GET', `${schedules}/:schedule/events`, (call) => scheduleIn(ownLeague(call), call).events);
  service.signedIn('POST', schedules, (call) => {
    const file = ownLeague(call);
    // A name or events left out become empty values, so that `addSchedule` reports them like any
    // other unfilled field.
    return recordOf(file, addSchedule(file, call.body.schedule_name ?? '', call.body.events ?? []));
  });
  service.signedIn('DELETE', `${schedules}/:schedule`, (call) => {
    const file = ownLeague(call);
    // `scheduleIn` throws for an unknown schedule before the splice runs. That matters, because an
    // index of -1 would make `splice` remove the last schedule.
    file.schedules.splice(file.schedules.indexOf(scheduleIn(file, call)), 1);
  });
}

/**
 * The search stays within one league, so two leagues may use the same key.
 */
export function scheduleIn({ schedules }: LeagueFile, { params }: SignedInCall): StoredSchedule {
  const schedule = schedules.find(({ serialized_name }) => serialized_name === params['schedule']);
  if (!schedule) throw refuse(404, 'There is no such schedule.');
  return schedule;
}

export function addSchedule(file: LeagueFile, name: string, events: LeagueEvent<string>[]): StoredSchedule {
  // Names are compared exactly, so "Fall" and "fall" count as two names.
  const isTaken = file.schedules.some((other) => other.name === name);
  // An empty name gets the first message, and a name in use the second. The length of the events
  // is tested on its own because `every` is true for an empty list.
  requireFields({
    schedule_name: (!name && 'Please name the schedule.') || (isTaken && 'The league has a schedule of this name.'),
    events: !(events.length > 0 && events.every(isComplete)) && 'A schedule needs events, and all of them complete.',
  });
  // The key is what later requests carry in their path, so it is chosen with the league's present
  // keys at hand.
  const serialized_name = freeKey(
    name,
    'schedule',
    file.schedules.map((other) => other.serialized_name),
  );
  // The events are kept as the array that was passed in, not as a copy.
  const schedule = { name, serialized_name, created_at: new Date().toISOString(), events };
  file.schedules.push(schedule);
  return schedule;
}

/**
 * Times need the exact form 2030-09-03T18:30:00Z: an offset such as +00:00 or a fraction of a
 * second is turned down. An undefined time is tested as the text "undefined" and fails as well.
 */
function isComplete({ title, division, start_time, end_time }: LeagueEvent<string>): boolean {
  const isTime = (text: string) => /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\dZ$/.test(text);
  return Boolean(title && division) && isTime(start_time) && isTime(end_time);
}

/**
 * Taking `events` out by name leaves the other fields in `schedule`, and the stored object stays
 * as it was.
 */
const recordOf = ({ league }: LeagueFile, { events, ...schedule }: StoredSchedule): LeagueSchedule => ({
  ...schedule,
  league,
});
