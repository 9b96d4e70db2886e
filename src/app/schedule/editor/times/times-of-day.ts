import { formatInZone } from '../../../core/dates/dates';
import { DAY, MINUTE } from '../../../core/dates/durations';
import { atWallClock, wallClock } from '../../../core/dates/wall-clock';

const STEP = 5 * MINUTE;

export interface TimeOfDay {
  moment: Date;
  label: string;
}

/**
 * The times to choose from on a moment's day: all that the zone's clocks really show, so none that is skipped and both
 * of those that come twice.
 */
export function timesOfDay(time: Date, zone: string, earliest?: Date): TimeOfDay[] {
  const midnight = new Date(wallClock(time, zone).setUTCHours(0, 0, 0, 0));
  const start = +(earliest ?? atWallClock(midnight, zone));
  const end = +atWallClock(new Date(+midnight + DAY), zone);
  const moments = Array.from({ length: (end - start) / STEP }, (_, index) => new Date(start + index * STEP));
  const labels = moments.map((moment) => formatInZone(moment, zone, 'h:mm a'));
  return moments.map((moment, index) => {
    const label = labels[index];
    const comesTwice = labels.indexOf(label) !== labels.lastIndexOf(label);
    return { moment, label: comesTwice ? formatInZone(moment, zone, 'h:mm a z') : label };
  });
}

/**
 * Where typed keys lead: "7" to 7:00, "1030" to 10:30, and "7p" to the evening. Without that letter, it is the half of
 * the day in which the time at `from` lies, as long as that has such a time.
 */
export function typedTime(times: TimeOfDay[], typed: string, from: number): number {
  const [, digits, letter] = /^(\d+)([ap]?)/.exec(typed) ?? [];
  if (!digits) return -1;
  const clocks = times.map(({ label }) => label.replace(/\W/g, '').toLowerCase()); // "730pm"
  const half = letter || /[ap]/.exec(clocks[from])?.[0];
  const guesses = [
    `${digits}(00)?${half}`, // that very time, in the right half of the day
    `${digits}\\d*${half}`, // any that begins so, in that half
    `${digits}(00)?[ap]`, // that very time, in the other half
    digits,
  ];
  for (const guess of guesses) {
    const place = clocks.findIndex((clock) => new RegExp(`^${guess}`).test(clock));
    if (place >= 0) return place;
  }
  return -1;
}
