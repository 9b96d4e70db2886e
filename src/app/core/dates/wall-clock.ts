import { tzOffset } from '@date-fns/tz';
import { Instant } from './dates';
import { DAY, MINUTE } from './durations';

/**
 * The clock time of a zone, written into the UTC fields of a date. Calculations with these fields never meet a skipped
 * or repeated hour.
 */
export function wallClock(time: Instant, zone: string): Date {
  const moment = new Date(time);
  return new Date(+moment + tzOffset(zone, moment) * MINUTE);
}

/**
 * The opposite of `wallClock`: the moment at which the zone's clocks show this time. In a repeated hour it is the first
 * one; a time in a skipped hour moves on by as much as the clocks did.
 */
export function atWallClock(wall: Date, zone: string): Date {
  const before = tzOffset(zone, new Date(+wall - DAY));
  const after = tzOffset(zone, new Date(+wall + DAY));
  const shown = [before, after]
    .map((offset) => new Date(+wall - offset * MINUTE))
    .find((moment) => +wallClock(moment, zone) === +wall);
  return shown ?? new Date(+wall - before * MINUTE);
}

/** The moment at which another zone's clocks show what this zone's clocks show now: 8:00 PM stays 8:00 PM. */
export const sameWallClock = (time: Instant, zone: string, other: string): Date =>
  zone === other ? new Date(time) : atWallClock(wallClock(time, zone), other);

/** The last moment of the day that the zone's calendar shows. */
export function endOfDayIn(zone: string, time: Instant): Date {
  return new Date(+atWallClock(new Date(wallClock(time, zone).setUTCHours(24, 0, 0, 0)), zone) - 1);
}

/** The day in the zone, for calendar components: a date in the device's own zone, of which only the day counts. */
export function calendarDay(time: Instant, zone: string): Date {
  const wall = wallClock(time, zone);
  return new Date(wall.getUTCFullYear(), wall.getUTCMonth(), wall.getUTCDate());
}

/** The first moment of a calendar's day in the zone. */
export const startOfDayIn = (zone: string, day: Date): Date =>
  atWallClock(new Date(Date.UTC(day.getFullYear(), day.getMonth(), day.getDate())), zone);
