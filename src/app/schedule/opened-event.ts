import { InjectionToken } from '@angular/core';
import { ResolvableLiteral, Transition } from '@uirouter/angular';
import { firstValueFrom } from 'rxjs';
import { HttpPendingRequestsService } from '../core/pipeline/pending-requests';
import { TeamEvent } from '../team/events/event';
import { EventRepository } from '../team/events/event-repository';

/** The event whose id is in the address. */
export const OPENED_EVENT = new InjectionToken<TeamEvent>('event');

/** An event that a link has passed on, so that it isn't read again. After a reload it is. */
export function handedOver(move: Transition, param: 'event' | 'nextEvent' | 'previousEvent'): TeamEvent | undefined {
  return move.options().reload ? undefined : (move.params()[param] ?? undefined);
}

/** Loads the event before its page shows. */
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
