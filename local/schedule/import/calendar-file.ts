import type { DateWithTimeZone, EventInstance, ParameterValue } from 'node-ical';
import { wireTime } from '../../../src/app/core/dates/dates';
import { DAY, MINUTE } from '../../../src/app/core/dates/durations';
import { knownZone } from '../../../src/app/core/dates/known-zone';
import { atWallClock } from '../../../src/app/core/dates/wall-clock';
import type { WebCalImportEvent } from '../../../src/app/schedule/import/calendar/web-cal-import-event';
import { refuse } from '../../refusal';

const YEAR = 365 * DAY;

/** The coming events of a calendar. Each repetition is an event of its own, for a year at most. */
export async function futureEvents(text: string, zone: string): Promise<WebCalImportEvent[]> {
  if (!text.includes('BEGIN:VCALENDAR')) throw refuse(400, 'This is not a calendar.');
  // Loaded only now, so that the service starts faster.
  const { default: ical } = await import('node-ical');
  const from = new Date();
  try {
    return Object.values(ical.sync.parseICS(withZones(text, zone || 'UTC')))
      .flatMap((entry) => (entry?.type === 'VEVENT' && entry.start ? [entry] : []))
      .flatMap((event) =>
        ical.expandRecurringEvent(event, { from, to: new Date(+from + (event.rrule ? 1 : 100) * YEAR) }),
      )
      .filter(({ event }) => event.status !== 'CANCELLED')
      .map((instance) => importEventOf(instance, zone || 'UTC'));
  } catch {
    throw refuse(400, 'The calendar could not be read.');
  }
}

/** Gives the team's zone to times without one. The parser would otherwise repeat them on this machine's clock. */
function withZones(text: string, zone: string): string {
  const withoutZone = /^(DTSTART|DTEND|EXDATE|RDATE|RECURRENCE-ID)((?:;(?!TZID=)[^;:]+)*):(?=\d{8}T[\dT,]+\r?$)/gm;
  return withPlainZones(text.replaceAll(/\r?\n[ \t]/g, '')).replaceAll(withoutZone, `$1$2;TZID=${zone}:`);
}

/** Some programs write their own name before a zone's: "/example.org/America/Toronto". */
function withPlainZones(lines: string): string {
  return lines.replaceAll(/(?<=TZID[:=]"?)\/[^":;\r\n]+/g, (name) => {
    const parts = name.split('/');
    return knownZone(...parts.map((_, index) => parts.slice(index).join('/')));
  });
}

function importEventOf({ start, end, summary, event, isFullDay }: EventInstance, zone: string) {
  const moment = (time: DateWithTimeZone) => wireTime(isFullDay ? onClocksOf(zone, time) : time);
  const [location, ...address] = textOf(event.location).split('\n');
  return {
    uid: event.uid,
    date: moment(start),
    start_time: moment(start),
    end_time: moment(end),
    title: textOf(summary),
    description: textOf(event.description),
    location,
    location_address: address.join(', ') || location,
  };
}

/** Moves a whole day to the team's zone. The parser gives it on this machine's clock. */
const onClocksOf = (zone: string, time: Date) => atWallClock(new Date(+time - time.getTimezoneOffset() * MINUTE), zone);

const textOf = (value: ParameterValue | undefined) => (typeof value === 'object' ? value.val : (value ?? ''));
