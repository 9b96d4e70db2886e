import { TZDate } from '@date-fns/tz';
import type { TeamEvent } from '../../src/app/schedule/event';
import { eventZone } from '../../src/app/schedule/event-dates';
import type { TeamFile } from '../club';
import { Service } from '../service';
import { zoneRules } from './zone-rules';

/** A team's schedule for people's own calendars, which read it without signing in. */
export function calendarFeedRoutes({ app, club }: Service): void {
  app.get<{ Params: { team: string } }>('/teams/:team/ical', async ({ params, protocol, host }, reply) => {
    const file = club.teams.find(({ team }) => team.token === params.team);
    if (!file) return reply.code(404).send();
    return reply.type('text/calendar; charset=utf-8').send(await calendarOf(file, `${protocol}://${host}`));
  });
}

async function calendarOf({ team, events }: TeamFile, service: string): Promise<string> {
  // Only now: the service starts sooner without it.
  const { default: calendar } = await import('ical-generator');
  const times = events.flatMap(({ start_time, end_time }) => [start_time, end_time]).sort();
  return calendar({
    name: team.name,
    prodId: { company: 'Vantreo', product: 'Zave' },
    // Each event names its own zone. With one of the calendar's, the library would write its stamps without theirs.
    timezone: { name: null, generator: (zone) => zoneRules(zone, times[0], times[times.length - 1]) },
    events: events.map((event) => ({
      id: `event-${event.id}@${new URL(service).hostname}`,
      ...timesOf(event, eventZone(event, team)),
      summary: event.title,
      description: event.description,
      location: placeOf(event),
      url: `${service}/teams/${team.token}/events/${event.id}`,
    })),
  }).toString();
}

/** In the zone where the event takes place, whatever that of this machine. */
function timesOf({ start_time, end_time }: TeamEvent, zone: string) {
  const timezone = zone || 'UTC';
  return { start: new TZDate(start_time, timezone), end: new TZDate(end_time, timezone), timezone };
}

function placeOf({ event_location: place }: TeamEvent) {
  if (!place?.name) return null;
  const { name: title, address, lat, lng } = place;
  return { title, address, ...(lat !== undefined && lng !== undefined ? { geo: { lat, lon: lng } } : {}) };
}
