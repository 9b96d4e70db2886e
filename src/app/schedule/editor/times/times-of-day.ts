import { formatInZone } from '../../../core/dates/dates';
import { DAY, MINUTE } from '../../../core/dates/durations';
import { atWallClock, wallClock } from '../../../core/dates/wall-clock';

const STEP = 5 * MINUTE;

export interface TimeOfDay {
  moment: Date;
  label: string;
}

/** The times to choose from on the day of `time`: none that the clocks skip, and both of those that come twice. */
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

/** A time in 12 or 24 hours, or how one begins: "7", "73", "730", "7.30 pm", "19:30". */
const TYPED = /^((?:[01]?\d|2[0-3])[:.]?(?:[0-5]\d?)?) *(?:([ap])\.?m?\.?)?$/i;

export const isTyped = (text: string): boolean => TYPED.test(text);

/** The place of a typed time in the list, or -1. Without AM or PM, the given half of the day comes first. */
export function typedTime(times: TimeOfDay[], typed: string, half: string): number {
  const [, digits, letter] = TYPED.exec(typed) ?? [];
  if (!digits) return -1;
  const clock = digits.replace(/^0(?=\d)/, '').replace('.', ':');
  const begins = clock.includes(':') ? clock : [...clock].join(':?');
  const halves = letter ? [letter] : [half, '[AP]M'];
  const spelled = times.map(({ label }) => `${label}, ${inFullDay(label)}`);
  for (const goesOn of ['(:00)?', '[\\d:]*']) {
    for (const one of halves) {
      const guess = new RegExp(`(^|, )${begins}${goesOn} ${one}`, 'i');
      const place = spelled.findIndex((spellings) => guess.test(spellings));
      if (place >= 0) return place;
    }
  }
  return -1;
}

/** "7:30 PM" as "19:30 PM", and "12:30 AM" as "0:30 AM". */
const inFullDay = (label: string): string =>
  label.replace(/^\d+/, (hour) => String((Number(hour) % 12) + (label.includes(' PM') ? 12 : 0)));
