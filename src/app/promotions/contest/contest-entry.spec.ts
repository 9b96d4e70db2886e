/*
 * Checks the day boundary with a fixed `now`, so the results don't depend on the clock.
 */
import { hasEnteredContestToday } from './contest-entry';

// 03:00Z on the 15th is still 22:00 on the 14th in Toronto, so the first entry counts; in UTC the
// new day has begun.
it.each([
  ['2025-01-14T15:00:00Z', 'America/Toronto', '2025-01-15T03:00:00Z', true],
  ['2025-01-14T15:00:00Z', 'UTC', '2025-01-15T03:00:00Z', false],
  ['2025-01-14T15:00:00Z', 'Nowhere/Known', '2025-01-15T03:00:00Z', false],
  ['2025-01-16T15:00:00+0000', null, '2025-01-15T03:00:00Z', true],
  // The clocks change on this day: it began at the winter's offset.
  ['2025-03-09T05:00:00.000Z', 'America/Toronto', '2025-03-09T20:00:00Z', true],
  ['2025-03-09T04:59:59.999Z', 'America/Toronto', '2025-03-09T20:00:00Z', false],
  [null, 'UTC', '2025-01-15T03:00:00Z', false],
])('an entry of %s in %s counts at %s: %s', (entered_date, timezone, now, counts) => {
  expect(hasEnteredContestToday({ platform: 0, timezone, entered_date }, new Date(now))).toBe(counts);
});
