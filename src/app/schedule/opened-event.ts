import { InjectionToken } from '@angular/core';
import { ResolvableLiteral, Transition } from '@uirouter/angular';
import { firstValueFrom } from 'rxjs';
import { TeamEvent } from './event';
import { EventRepository } from './event-repository';

/** The event of an address, for the screens of its state. */
export const OPENED_EVENT = new InjectionToken<TeamEvent>('event');

/** Loads it before the state shows; a link may bring an event along that it has loaded already. */
export const openedEvent: ResolvableLiteral = {
  token: OPENED_EVENT,
  deps: [Transition, EventRepository],
  resolveFn: (transition: Transition, events: EventRepository): TeamEvent | Promise<TeamEvent> => {
    const { event, eventId, team_token } = transition.params() as Record<string, string> & { event?: TeamEvent };
    return event ?? firstValueFrom(events.get(team_token, Number(eventId)));
  },
};
