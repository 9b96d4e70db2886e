import { tzOffset } from '@date-fns/tz';
import { isValid } from 'date-fns/isValid';
import { parseISO } from 'date-fns/parseISO';
import { formatInZone } from '../../../core/dates/dates';

/** An event as the service read it from a calendar. Fields that aren't named here are sent back unchanged. */
export interface WebCalImportEvent {
  date?: string | null;
  start_time?: string | null;
  end_time?: string | null;
  title?: string | null;
  description?: string | null;
  location?: string | null;
  location_address?: string | null;
  /** The device and the team have different clock times at this event. */
  showTeamTime?: true;
}

/** A text without an offset is the device's time. `Date` alone would read a day without a time as one in UTC. */
export function readCalendarTime(text: string | null | undefined): Date {
  const time = parseISO(text ?? '');
  return isValid(time) ? time : new Date(text ?? NaN);
}

/** Marks the events whose start needs the team's time beside it. */
export function processEventTimes(events: WebCalImportEvent[], zone: string): WebCalImportEvent[] {
  if (!zone) return events;
  return events.map((event) => {
    const ofTeam = tzOffset(zone, readCalendarTime(event.start_time));
    const ofDevice = -readCalendarTime(event.date).getTimezoneOffset();
    return Number.isNaN(ofTeam) || ofTeam === ofDevice ? event : { ...event, showTeamTime: true };
  });
}

export const lacksRequiredField = ({ title, date, start_time, end_time }: WebCalImportEvent): boolean =>
  !title || [date, start_time, end_time].some((time) => !isValid(readCalendarTime(time)));

/** The event with its times written in the zone's offset; unchanged without a zone. */
export function inZone(event: WebCalImportEvent, zone: string): WebCalImportEvent {
  const written = (time?: string | null) =>
    formatInZone(readCalendarTime(time), zone, "yyyy-MM-dd'T'HH:mm:ssxxx") || time;
  return { ...event, start_time: written(event.start_time), end_time: written(event.end_time) };
}
