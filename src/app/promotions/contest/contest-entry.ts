import { parseISO } from 'date-fns/parseISO';
import { knownZone } from '../../core/dates/known-zone';
import { calendarDay, startOfDayIn } from '../../core/dates/wall-clock';

/** The ways to enter: once a day in the application, and once more for each network on which it is shared. */
export const ContestPlatforms = { WEB: 0, TWITTER: 1, FACEBOOK: 2 } as const;

export type ContestPlatform = (typeof ContestPlatforms)[keyof typeof ContestPlatforms];

export interface ContestEntry {
  platform: ContestPlatform;
  /** The zone in which the entry's day is counted. */
  timezone: string | null;
  entered_date: string | null;
}

/** Whether the entry was made today, in its own time zone or else in UTC. */
export function hasEnteredContestToday({ timezone, entered_date }: ContestEntry, now = new Date()): boolean {
  const zone = knownZone(timezone, 'UTC');
  return parseISO(entered_date ?? '') >= startOfDayIn(zone, calendarDay(now, zone));
}
