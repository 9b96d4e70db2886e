/*
 * Imports events from a calendar in two steps. The first reads a feed or an uploaded file and
 * answers with the coming events, storing nothing. The second takes a list of such events from the
 * client and creates them. Events that a manager leaves out are added to the team's
 * `removedFeedEvents`.
 */
import { wireTime } from '../../../src/app/core/dates/dates';
import type { WebCalImportEvent } from '../../../src/app/schedule/import/calendar/web-cal-import-event';
import { newEvent } from '../../../src/app/schedule/new-event';
import { refuse, requireFields } from '../../refusal';
import { Service, TeamCall } from '../../service';
import { create } from '../changes';
import { futureEvents } from './calendar-file';

export function calendarImportRoutes(service: Service): void {
  service.manager('GET', '/api/v1/team/:team/events/import/webcal', async (call) =>
    futureEvents(await feedAt(service, call), call.team.time_zone),
  );
  service.manager('POST', '/api/v1/team/:team/events/import/ics', async ({ body, team }) => {
    // Both a body that is no form and a plain text field named "ics" fail the next test.
    const file = body instanceof FormData && body.get('ics');
    if (!(file instanceof File)) throw refuse(400, 'The calendar file is missing.');
    return futureEvents(await file.text(), team.time_zone);
  });
  service.manager('POST', '/api/v1/teams/:team/events/import/add', (call) => {
    // The whole list is turned into drafts and checked before the first event is created.
    const drafts = listIn(call).map(draftOf);
    for (const draft of drafts) create(call, { ...newEvent(call.team), ...draft });
    return { imported: drafts.length };
  });
  service.manager('POST', '/api/v1/teams/:team/removed_webcal_events', (call) => {
    call.removedFeedEvents.push(...listIn(call));
  });
}

/** Reads only feeds of this service, so that no address can make it ask another machine. */
async function feedAt({ app }: Service, { query, request }: TeamCall): Promise<string> {
  const address = (query['webcal'] ?? '').replace(/^webcal:/i, 'http:');
  if (!URL.canParse(address)) throw refuse(400, 'This is not the address of a calendar feed.');
  const { hostname, port, pathname, search } = new URL(address);
  // An address without a port gives an empty text, which counts as 0 and never equals the port in
  // use.
  if (!['127.0.0.1', 'localhost'].includes(hostname) || Number(port) !== request.socket.localPort) {
    throw refuse(
      400,
      `The local service reads only its own feeds, such as webcal://${request.host}/local/samples/season.ics`,
    );
  }
  // `inject` runs the request through the app's own routes without a network connection. Only path
  // and query are passed on.
  const { statusCode, body } = await app.inject({ url: pathname + search });
  if (statusCode !== 200) throw refuse(404, 'There is no calendar at this address.');
  return body;
}

function listIn({ body }: TeamCall): WebCalImportEvent[] {
  if (!Array.isArray(body)) throw refuse(400, 'A list of events is expected.');
  return body;
}

function draftOf({ title, description, location, location_address, start_time, end_time }: WebCalImportEvent) {
  // A missing time becomes an invalid date. Comparing with one is false, so `!(start <= end)`
  // catches it too, while equal times pass.
  const [start, end] = [new Date(start_time ?? NaN), new Date(end_time ?? NaN)];
  const day = start_time?.slice(0, 10).replaceAll('-', '/');
  requireFields({
    title: !title?.trim() && `Please give the event on ${day} a title.`,
    end_time: !(start <= end) && `"${title}" on ${day} must end after it starts.`,
  });
  // An address alone also serves as the name, because `create` refuses a place without one.
  const name = location || location_address;
  return {
    title,
    description: description ?? '',
    start_time: wireTime(start),
    end_time: wireTime(end),
    event_location: name ? { name, address: location_address ?? '' } : null,
  };
}
