/*
 * Lets members see the drills and plans attached to a team's event, and managers attach and remove
 * them. Both kinds share `listRoutes`, which is told where the lists are kept, how to find an item
 * and how to present it. The maps are keyed by event id, and an event without an entry counts as
 * having an empty list.
 */
import type { Club } from '../club';
import { refuse } from '../refusal';
import { eventOf } from '../schedule/event-file';
import { Service, TeamCall } from '../service';
import { Drill, Plan, drillOf, planOf } from './catalogue';
import { mediaRecord, planRecord } from './records';

export function eventContentRoutes(service: Service): void {
  listRoutes(service, 'media', ({ eventDrills }) => eventDrills, drillOf, mediaRecord);
  listRoutes(service, 'practice-plans', ({ eventPlans }) => eventPlans, planOf, planRecord);
}

function listRoutes<T extends Drill | Plan>(
  service: Service,
  name: string,
  listsOf: (call: TeamCall) => Map<number, T[]>,
  find: (club: Club, id: unknown) => T,
  recordOf: (item: T, call: TeamCall) => object,
): void {
  const address = `/api/v1/teams/:team/events/:event/${name}`;
  const attached = (call: TeamCall) => listsOf(call).get(eventOf(call).id) ?? [];

  service.member('GET', address, (call) => attached(call).map((item) => recordOf(item, call)));
  service.manager('POST', address, (call) => {
    // `find` throws for an unknown item before anything is stored. The set drops an item that is
    // attached already, since it is the same object.
    listsOf(call).set(eventOf(call).id, [...new Set([...attached(call), find(call.club, call.body.src_id)])]);
  });
  service.manager('DELETE', address, (call) => {
    // An item goes when both its sport and its id match, so the query has to give both.
    const others = attached(call).filter(
      ({ activity, src_id }) => activity !== call.query['activity'] || src_id !== call.query['src_id'],
    );
    if (others.length === attached(call).length) throw refuse(404, 'The event has no such item.');
    listsOf(call).set(eventOf(call).id, others);
  });
}
