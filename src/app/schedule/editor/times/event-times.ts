import { MINUTE } from '../../../core/dates/durations';
import { atWallClock, endOfDayIn, sameWallClock, wallClock } from '../../../core/dates/wall-clock';
import { TeamEvent } from '../../../team/events/event';
import { isSameDay } from '../../../team/events/event-dates';

/** When an event takes place. Every pick creates a new `Date`, so that `inZoneOfPlace` can tell what was picked. */
export interface EventTimes {
  start: Date;
  end: Date;
  repeatUntil: Date | null;
  /** The end of the series was cleared, because the start was moved past it. */
  lostRepeatUntil: boolean;
}

const USUAL_LENGTH = 90 * MINUTE;

/** A new event starts now. */
export function timesOf({ start_time, end_time, repeat_until }: Partial<TeamEvent>): EventTimes {
  const start = start_time ? new Date(start_time) : new Date();
  const end = end_time ? new Date(end_time) : usualEnd(start);
  return withEndAfterStart({
    start,
    end,
    repeatUntil: repeat_until ? new Date(repeat_until) : null,
    lostRepeatUntil: false,
  });
}

export const pickStart = (times: EventTimes, start: Date): EventTimes =>
  withEndAfterStart({ ...times, start: new Date(start) });

export const pickStartDay = (times: EventTimes, day: Date, zone: string): EventTimes =>
  withRepeatEndAfterStart(withEndAfterStart({ ...times, start: onDay(times.start, day, zone) }));

/** Unlike the others, this pick may leave the end before the start. */
export const pickEnd = (times: EventTimes, end: Date): EventTimes => ({ ...times, end: new Date(end) });

export const pickEndDay = (times: EventTimes, day: Date, zone: string): EventTimes =>
  withEndAfterStart({ ...times, end: onDay(times.end, day, zone) });

/** The series goes on until the end of the day, so that the event of that day belongs to it. */
export const pickRepeatUntil = (times: EventTimes, day: Date | null, zone: string): EventTimes => ({
  ...times,
  repeatUntil: day && endOfDayIn(zone, onDay(times.start, day, zone)),
  lostRepeatUntil: false,
});

/**
 * Moves the times to the zone of a newly chosen place. A time that was picked after the place keeps its clock time,
 * 8:00 PM; all others stay the same moment.
 */
export function inZoneOfPlace(times: EventTimes, atChoice: EventTimes, zone: string, placeZone: string): EventTimes {
  const meant = (time: Date) => sameWallClock(time, zone, placeZone);
  const { start, end, repeatUntil } = times;
  const placed = {
    ...times,
    end: end === atChoice.end ? end : meant(end),
    repeatUntil: repeatUntil === atChoice.repeatUntil ? repeatUntil : repeatUntil && meant(repeatUntil),
  };
  return start === atChoice.start
    ? placed
    : withRepeatEndAfterStart(withEndAfterStart({ ...placed, start: meant(start) }));
}

/** Whether the end lies before the start, as far as the minutes on screen tell. */
export const endsBeforeStart = ({ start, end }: EventTimes): boolean => +end < Math.floor(+start / MINUTE) * MINUTE;

function withEndAfterStart(times: EventTimes): EventTimes {
  return endsBeforeStart(times) ? { ...times, end: usualEnd(times.start) } : times;
}

function withRepeatEndAfterStart(times: EventTimes): EventTimes {
  const isLost = times.repeatUntil !== null && times.start > times.repeatUntil;
  return isLost ? { ...times, repeatUntil: null, lostRepeatUntil: true } : times;
}

const usualEnd = (start: Date): Date => new Date(+start + USUAL_LENGTH);

/** The same time of day on a calendar's day. */
function onDay(time: Date, day: Date, zone: string): Date {
  const wall = wallClock(time, zone);
  const moved = new Date(wall);
  moved.setUTCFullYear(day.getFullYear(), day.getMonth(), day.getDate());
  // On the day that it has, a time stays the same moment, also in an hour that comes twice.
  return +moved === +wall ? new Date(time) : atWallClock(moved, zone);
}

/** The first time to offer if `notBefore` is on the same day; undefined on other days. */
export function earliestTime(time: Date, notBefore: Date, zone: string): Date | undefined {
  return isSameDay(time, notBefore, zone) ? toQuarterHour(notBefore, zone) : undefined;
}

/** To the nearest quarter of the same hour: 10:52 gives 10:45, 10:53 gives 10:00. */
function toQuarterHour(time: Date, zone: string): Date {
  const wall = wallClock(time, zone);
  wall.setUTCMinutes((Math.round(wall.getUTCMinutes() / 15) * 15) % 60, 0, 0);
  return atWallClock(wall, zone);
}
