import { MINUTE } from '../../../core/dates/durations';
import { atWallClock, endOfDayIn, sameWallClock, wallClock } from '../../../core/dates/wall-clock';
import { TeamEvent } from '../../../team/events/event';
import { isSameDay } from '../../../team/events/event-dates';

/** When an event takes place. Whatever a person picks becomes a new `Date`, even where it names the same moment. */
export interface EventTimes {
  start: Date;
  end: Date;
  repeatUntil: Date | null;
  /** The repeat end was taken away because the start had moved past it. */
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

/** The only pick that may leave the end before the start. */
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
 * The times once the zone of a newly chosen place is known. What was picked since the place was chosen was meant as the
 * place's own time; all else stays the same moment.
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
  // Of a repeated hour a time stays the one that it was.
  return +moved === +wall ? new Date(time) : atWallClock(moved, zone);
}

/** The first time that may be picked for something that can't be before a moment; none on other days. */
export function earliestTime(time: Date, notBefore: Date, zone: string): Date | undefined {
  return isSameDay(time, notBefore, zone) ? toQuarterHour(notBefore, zone) : undefined;
}

/** To the nearest quarter of the same hour: 10:52 gives 10:45, 10:53 gives 10:00. */
function toQuarterHour(time: Date, zone: string): Date {
  const wall = wallClock(time, zone);
  wall.setUTCMinutes((Math.round(wall.getUTCMinutes() / 15) * 15) % 60, 0, 0);
  return atWallClock(wall, zone);
}
