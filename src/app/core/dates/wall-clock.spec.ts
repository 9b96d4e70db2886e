/*
 * Checks the conversions between moments and a zone's clock time, above all on days when the
 * clocks change. The whole set runs with the device in three different zones, because the results
 * must depend on the zone passed in alone.
 */
import { atWallClock, endOfDayIn, sameWallClock, wallClock } from './wall-clock';

/**
 * Reads the text as UTC, which gives the form that `wallClock` returns: the clock's numbers in the
 * UTC fields.
 */
const shown = (text: string) => new Date(`${text}Z`);

describe.each(['UTC', 'America/Toronto', 'Pacific/Auckland'])('on a device in %s', (device) => {
  beforeEach(() => vi.stubEnv('TZ', device));
  afterEach(() => vi.unstubAllEnvs());

  // Santiago's skipped midnight shows the fallback. The offsets a day before and after are -4 and
  // -3 hours, giving 04:00 and 03:00 UTC, when the clocks show 1 AM and 11 PM. Neither is
  // midnight, so the earlier offset decides: 04:00.
  it.each([
    ['an ordinary evening', 'America/Toronto', '2026-07-04T20:00', '2026-07-05T00:00:00.000Z'],
    ['the first 1:30 AM of two', 'America/Toronto', '2026-11-01T01:30', '2026-11-01T05:30:00.000Z'],
    ['a skipped 2:30 AM, which becomes 3:30', 'America/Toronto', '2026-03-08T02:30', '2026-03-08T07:30:00.000Z'],
    ['a midnight that is skipped', 'America/Santiago', '2026-09-06T00:00', '2026-09-06T04:00:00.000Z'],
    ['half-hour zones', 'Asia/Kolkata', '2026-01-01T09:00', '2026-01-01T03:30:00.000Z'],
  ])('finds %s', (_, zone, wall, moment) => {
    expect(atWallClock(shown(wall), zone).toISOString()).toBe(moment);
  });

  it('shows both 1:30 AM of the day when the clocks go back', () => {
    for (const moment of ['2026-11-01T05:30:00Z', '2026-11-01T06:30:00Z']) {
      expect(wallClock(moment, 'America/Toronto')).toEqual(shown('2026-11-01T01:30'));
    }
  });

  it('keeps what the clocks show in another zone', () => {
    const evening = '2026-07-05T03:00:00Z'; // 8:00 PM in Vancouver
    expect(sameWallClock(evening, 'America/Vancouver', 'America/Toronto')).toEqual(new Date('2026-07-05T00:00:00Z'));
    // The second 1:30 AM. Converted to clock time and back it would become the first, 05:30 UTC,
    // so equal zones have to skip the conversion.
    const second = new Date('2026-11-01T06:30:00Z');
    expect(sameWallClock(second, 'America/Toronto', 'America/Toronto')).toEqual(second);
  });

  it.each([
    ['America/Toronto', '2026-11-01T05:30:00Z', '2026-11-02T04:59:59.999Z'],
    ['America/Santiago', '2026-04-04T15:00:00Z', '2026-04-05T03:59:59.999Z'], // 11 PM comes twice
    ['America/Santiago', '2026-09-05T15:00:00Z', '2026-09-06T03:59:59.999Z'], // the next day starts at 1 AM
  ])('ends the day in %s at its last moment', (zone, time, end) => {
    expect(endOfDayIn(zone, time).toISOString()).toBe(end);
  });
});
