import { TZDate } from '@date-fns/tz';
import type { TeamEvent } from '../../src/app/team/events/event';
import { eventZone } from '../../src/app/team/events/event-dates';
import type { TeamFile } from '../club';
import { Service, ownTeams } from '../service';
import { zoneRules } from './zone-rules';

const CALENDAR = 'text/calendar; charset=utf-8';

/** The calendar feeds of a team, and of all a person's teams. Calendar programs read them without signing in. */
export function calendarFeedRoutes({ app, club }: Service): void {
  app.get<{ Params: { team: string } }>('/teams/:team/ical', async ({ params, protocol, host }, reply) => {
    const file = club.teams.find(({ team }) => team.token === params.team);
    if (!file) return reply.code(404).send();
    return reply.type(CALENDAR).send(await calendarOf(file.team.name, [file], `${protocol}://${host}`));
  });
  app.get<{ Params: { person: string } }>('/users/:person/ical', async ({ params, protocol, host }, reply) => {
    const person = club.people.find(({ id }) => String(id) === params.person);
    if (!person) return reply.code(404).send();
    return reply
      .type(CALENDAR)
      .send(await calendarOf(person.name, ownTeams({ club, person }), `${protocol}://${host}`));
  });
}

async function calendarOf(name: string, files: TeamFile[], service: string): Promise<string> {
  // Loaded only now, so that the service starts faster.
  const { default: calendar } = await import('ical-generator');
  const events = files.flatMap(({ team, events }) => events.map((event) => ({ team, event })));
  const times = events.flatMap(({ event }) => [event.start_time, event.end_time]).sort();
  return calendar({
    name,
    prodId: { company: 'Vantreo', product: 'Zave' },
    // Each event names its own zone. If the calendar named one, the library would write the stamps without a zone.
    timezone: { name: null, generator: (zone) => zoneRules(zone, times[0], times[times.length - 1]) },
    events: events.map(({ team, event }) => ({
      id: `event-${event.id}@${new URL(service).hostname}`,
      ...timesOf(event, eventZone(event, team)),
      summary: event.title,
      description: event.description,
      location: placeOf(event),
      url: `${service}/teams/${team.token}/events/${event.id}`,
    })),
  }).toString();
}

/** The event's times in the zone where it takes place, whichever zone this machine is in. */
function timesOf({ start_time, end_time }: TeamEvent, zone: string) {
  const timezone = zone || 'UTC';
  return { start: new TZDate(start_time, timezone), end: new TZDate(end_time, timezone), timezone };
}

function placeOf({ event_location: place }: TeamEvent) {
  if (!place?.name) return null;
  const { name: title, address, lat, lng } = place;
  return { title, address, ...(lat !== undefined && lng !== undefined ? { geo: { lat, lon: lng } } : {}) };
}
