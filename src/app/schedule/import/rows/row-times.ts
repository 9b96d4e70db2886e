import { MINUTE } from '../../../core/dates/durations';
import { atWallClock } from '../../../core/dates/wall-clock';

export const isValidEventDateString = (text: string | undefined): boolean => readDate(text) !== undefined;

export const isValidEventTimeString = (text: string | undefined): boolean => readTime(text) !== undefined;

/** The moment at which the zone's clocks show a row's date and time; both are valid texts. */
export function readDateTime(date: string | undefined, time: string | undefined, zone: string): Date {
  return atWallClock(new Date((readDate(date) ?? NaN) + (readTime(time) ?? NaN) * MINUTE), zone);
}

/** "2018/02/05" or "2018-02-05" as the start of that day in UTC. */
function readDate(text = ''): number | undefined {
  const [, year, , month, day] = /^(\d{4})([/-])(\d\d)\2(\d\d)$/.exec(text) ?? [];
  const date = Date.parse(`${year}-${month}-${day}T00:00:00Z`);
  const exists = !Number.isNaN(date) && new Date(date).getUTCDate() === Number(day);
  return exists ? date : undefined;
}

/** "9:05 pm" in minutes since midnight. */
function readTime(text = ''): number | undefined {
  const [, hour, minute, half] = /^(0?[1-9]|1[0-2]):([0-5]\d) ([ap])\.?m?\.?$/i.exec(text) ?? [];
  if (!half) return undefined;
  return ((Number(hour) % 12) + (half.toLowerCase() === 'p' ? 12 : 0)) * 60 + Number(minute);
}
