/*
 * Checks that days are compared on the zone's own calendar, not in UTC, and that an event's zone
 * is picked from its place first, then its team.
 */
import { eventZone, isSameDay } from './event-dates';

// Toronto is four hours behind UTC in May, so 03:00Z and 05:00Z on 2 May are 23:00 on 1 May and
// 01:00 on 2 May there: two days. An end at exactly midnight counts as the next day.
it.each([
  ['an evening', '2018-05-01T22:00:00Z', '2018-05-02T01:00:00Z', 'America/Toronto', true],
  ['until midnight', '2018-05-01T22:00:00Z', '2018-05-02T04:00:00Z', 'America/Toronto', false],
  ['past midnight there, one day in UTC', '2018-05-02T03:00:00Z', '2018-05-02T05:00:00Z', 'America/Toronto', false],
  ['the same moments elsewhere', '2018-05-02T03:00:00Z', '2018-05-02T05:00:00Z', 'Europe/Berlin', true],
  ['an unknown zone', '2018-05-01T22:00:00Z', '2018-05-01T23:00:00Z', 'Nowhere/Town', false],
  ['no end', '2018-05-01T22:00:00Z', '', 'America/Toronto', false],
  ['no zone', '2018-05-01T22:00:00Z', '2018-05-01T23:00:00Z', undefined, false],
])('tells whether %s is one day', (_, start, end, zone, same) => {
  expect(isSameDay(start, end, zone)).toBe(same);
});

it("shows an event in its place's zone, else in its team's", () => {
  const team = { time_zone: 'America/Toronto' };
  expect(eventZone({ event_location: { timezone: 'America/Halifax' } }, team)).toBe('America/Halifax');
  expect(eventZone({ event_location: { timezone: '' } }, team)).toBe('America/Toronto');
  // Without a second argument, the team inside the event supplies the zone.
  expect(eventZone({ team: { token: 'a', name: 'A', ...team } })).toBe('America/Toronto');
  expect(eventZone({ event_location: { timezone: 'Nowhere/Town' } }, team)).toBe('America/Toronto');
  expect(eventZone({}, { time_zone: 'Nowhere/Town' })).toBe(new Intl.DateTimeFormat().resolvedOptions().timeZone);
});
