/*
 * Checks the dates behind the month's grid: its range, the flags of an event and the count for
 * each day.
 */
import { addHours } from 'date-fns/addHours';
import { format } from 'date-fns/format';
import { TeamEvent } from '../../team/events/event';
import { eventsByDay, shownRange, toCalendarEvent } from './calendar-event';

// February 2026 fills four weeks exactly, from Sunday to Saturday. May ends on a Sunday, so that
// its last week runs on to June 6.
it.each([
  [new Date(2026, 1, 14), ['Feb 1 00:00:00', 'Feb 28 23:59:59']],
  [new Date(2026, 4, 31, 23), ['Apr 26 00:00:00', 'Jun 6 23:59:59']],
])('shows whole weeks around %s', (day, expected) => {
  expect(shownRange(day).map((end) => format(end, 'MMM d HH:mm:ss'))).toEqual(expected);
});

// Already March 10 in Toronto, still March 9 in Vancouver.
const now = new Date('2026-03-10T05:00:00Z');
const team = { token: 'herons', name: 'Herons', time_zone: 'America/Toronto' };

it.each<[string, Partial<TeamEvent>, boolean, boolean]>([
  ['ended yesterday in its team’s zone', {}, false, false],
  ['ended today at its place', { event_location: { timezone: 'America/Vancouver' } }, true, false],
  ['lasts a minute less than a day', { end_time: '2026-03-11T00:59:00Z' }, true, false],
  ['lasts a day', { end_time: '2026-03-11T01:00:00Z' }, true, true],
])('draws an event that %s', (_, fields, isHighlighted, allDay) => {
  // In Toronto this is 21:00 to 22:00 on March 9, and in Vancouver 18:00 to 19:00.
  const event = { id: 1, title: 'Game', team, start_time: '2026-03-10T01:00:00Z', end_time: '2026-03-10T02:00:00Z' };
  expect(toCalendarEvent({ ...event, ...fields }, now)).toMatchObject({ isHighlighted, allDay, teamToken: 'herons' });
});

it('counts an event on each of its days, but not on the one that begins as it ends', () => {
  const lasting = (start: Date, end: Date) =>
    toCalendarEvent({ id: 1, title: 'Camp', start_time: start.toISOString(), end_time: end.toISOString() });
  const [saturday, sunday, monday] = [14, 15, 16].map((day) => new Date(2026, 2, day));
  const counts = eventsByDay([
    lasting(saturday, sunday),
    lasting(sunday, sunday),
    lasting(addHours(sunday, 20), addHours(monday, 1)),
  ]);
  // Sunday has the event without length and the one from 20:00, which lasts into Monday. The one
  // that ends as Sunday begins counts for Saturday alone.
  expect([saturday, sunday, monday].map((day) => counts.get(+day))).toEqual([1, 2, 1]);
});
