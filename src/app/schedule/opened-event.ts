import { InjectionToken } from '@angular/core';
import { ResolvableLiteral, Transition } from '@uirouter/angular';
import { firstValueFrom } from 'rxjs';
import { HttpPendingRequestsService } from '../core/requests/pipeline/pending-requests';
import { TeamEvent } from '../team/events/event';
import { EventRepository } from '../team/events/event-repository';

/** The event of an address, for the screens of its state. */
export const OPENED_EVENT = new InjectionToken<TeamEvent>('event');

/** A link may bring events along that it has loaded already. A reload takes none of them. */
export function handedOver(move: Transition, param: 'event' | 'nextEvent' | 'previousEvent'): TeamEvent | undefined {
  return move.options().reload ? undefined : (move.params()[param] ?? undefined);
}

/** Loads it before the state shows. */
export const openedEvent: ResolvableLiteral = {
  token: OPENED_EVENT,
  deps: [Transition, EventRepository, HttpPendingRequestsService],
  resolveFn: (
    transition: Transition,
    events: EventRepository,
    pending: HttpPendingRequestsService,
  ): TeamEvent | Promise<TeamEvent> => {
    const { eventId, team_token } = transition.params();
    const stored = pending.afterWrites(events.get(team_token, Number(eventId)));
    return handedOver(transition, 'event') ?? firstValueFrom(stored);
  },
};
