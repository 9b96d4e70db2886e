import { Instant } from '../../core/dates/dates';
import { DAY } from '../../core/dates/durations';
import { knownZone } from '../../core/dates/known-zone';
import { wallClock } from '../../core/dates/wall-clock';
import { TeamEvent } from './event';

/** The zone in which an event's times are shown and entered: its place's where that is known, else its team's. */
export function eventZone(event: Partial<TeamEvent>, team?: { time_zone: string }): string {
  return knownZone(event.event_location?.timezone, team?.time_zone, event.team?.time_zone);
}

export const isPast = (time: string | undefined): boolean => Date.parse(time ?? '') < Date.now();

/** Whether both moments fall on one day of the zone's calendar; false when anything is missing or unknown. */
export function isSameDay(
  startDay: Instant | null | undefined,
  endDay: Instant | null | undefined,
  timezone: string | null | undefined,
): boolean {
  if (!startDay || !endDay || !timezone) return false;
  const day = (time: Instant) => Math.floor(+wallClock(time, timezone) / DAY);
  return day(startDay) === day(endDay);
}
