/*
 * Lists the events of all teams that the signed-in person is active on, either within a range or
 * as pages of those not yet over. Both routes gather the events team by team and then sort them
 * together, so the teams mix by time.
 */
import type { TeamEvent } from '../../src/app/team/events/event';
import { eventZone, isPast } from '../../src/app/team/events/event-dates';
import type { UpcomingEvent } from '../../src/app/user/user-event-repository';
import { TeamFile } from '../club';
import { Service, ownTeams } from '../service';
import { inOrder, inRange, withTeam } from './events';

/** The events of all of a person's teams. */
export function ownEventRoutes(service: Service): void {
  const address = '/api/v1/identity/self/events';
  service.signedIn('GET', address, (call) =>
    inOrder(ownTeams(call).flatMap((file) => file.events.filter(inRange(call)).map((event) => withTeam(event, file)))),
  );
  service.signedIn('GET', `${address}/upcoming`, (call) => {
    const [page, size] = [Number(call.query['page_number'] ?? 1), Number(call.query['page_size'] ?? 20)];
    // Sorting must come before the cut, or pages would follow the teams. Page 2 of size 20 takes
    // the rows at 20 to 39.
    const upcoming = ownTeams(call).flatMap((file) =>
      file.events.filter(({ end_time }) => !isPast(end_time)).map((event) => row(event, file)),
    );
    return inOrder(upcoming).slice((page - 1) * size, page * size);
  });
}

function row(event: TeamEvent, { team, answers }: TeamFile): UpcomingEvent {
  const { id, title, start_time, end_time, event_location, min_players } = event;
  // The keys of the answers begin with the event's id and a space, so event 12 does not pick up
  // the answers to event 120. Without a minimum, zero players are enough.
  const coming = [...answers].filter(([ids, { status }]) => ids.startsWith(`${id} `) && status === 'in');
  return {
    id,
    team_token: team.token,
    team_name: team.name,
    title,
    start_time,
    end_time,
    location_timezone: eventZone(event, team),
    location_name: event_location?.name,
    location_address: event_location?.address,
    has_minimum_players: coming.length >= (min_players ?? 0),
  };
}
