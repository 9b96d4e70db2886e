import { eachDayOfInterval } from 'date-fns/eachDayOfInterval';
import { endOfMonth } from 'date-fns/endOfMonth';
import { endOfWeek } from 'date-fns/endOfWeek';
import { startOfMonth } from 'date-fns/startOfMonth';
import { startOfWeek } from 'date-fns/startOfWeek';
import { DAY } from '../../core/dates/durations';
import { TeamEvent } from '../../team/events/event';
import { eventZone, isSameDay } from '../../team/events/event-dates';

/** An event as the month's grid shows it. */
export interface CalendarEvent {
  id: number;
  title: string;
  start: Date;
  end: Date;
  /** It lasts a day or longer, and is shown without its time. */
  allDay: boolean;
  /** It ends today or later, by the clocks of its place. */
  isHighlighted: boolean;
  teamToken: string;
}

export function toCalendarEvent(event: TeamEvent, now = new Date()): CalendarEvent {
  const [start, end] = [new Date(event.start_time), new Date(event.end_time ?? event.start_time)];
  return {
    id: event.id,
    title: event.title ?? '',
    start,
    end,
    allDay: +end - +start >= DAY,
    isHighlighted: end >= now || isSameDay(end, now, eventZone(event)),
    teamToken: event.team?.token ?? '',
  };
}

/** The first and last moment that the grid shows for a day's month: whole weeks, by the device's clock. */
export const shownRange = (day: Date): [Date, Date] => [startOfWeek(startOfMonth(day)), endOfWeek(endOfMonth(day))];

/** The days on which the grid shows an event. One that lasts until midnight isn't on the day that begins then. */
export const daysOf = ({ start, end }: CalendarEvent): Date[] =>
  eachDayOfInterval({ start, end: Math.max(+start, +end - 1) });

/** How many events each day has, by its first moment. */
export function eventsByDay(events: CalendarEvent[]): Map<number, number> {
  const counts = new Map<number, number>();
  for (const day of events.flatMap(daysOf)) counts.set(+day, (counts.get(+day) ?? 0) + 1);
  return counts;
}
