/*
 * Puts an event's time and place into words for the cards and lists.
 */
import { formatInZone } from '../../core/dates/dates';
import { knownZone } from '../../core/dates/known-zone';
import { isSameDay } from '../../team/events/event-dates';
import { UpcomingEvent } from '../user-event-repository';

const DAY_AND_TIME = 'EEE MMM do @ h:mm a';

/** "Tue Mar 5th @ 7:30 PM - 9:00 PM". An end on another day has its date, too. */
export function timeLine({ start_time, end_time, location_timezone }: UpcomingEvent, sameDayEnd: string): string {
  const zone = knownZone(location_timezone);
  // The days are compared in the event's zone: an end at 05:00 UTC is midnight in Toronto in
  // winter, so it gets its date.
  const end = isSameDay(start_time, end_time, zone) ? sameDayEnd : DAY_AND_TIME;
  return `${formatInZone(start_time, zone, DAY_AND_TIME)} - ${formatInZone(end_time, zone, end)}`;
}

export function locationLine({ location_name, location_address }: UpcomingEvent): string {
  // A name without an address counts as no location, so "Rink" alone isn't shown.
  if (!location_address) return 'Event location not provided';
  return location_name ? `${location_name} - ${location_address}` : location_address;
}
