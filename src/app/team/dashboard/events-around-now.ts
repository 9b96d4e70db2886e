/*
 * Fetches a team's next and previous event while the router is still on its way to the screen, and
 * hands both over under one injection token.
 */
import { InjectionToken } from '@angular/core';
import { ResolvableLiteral, Transition } from '@uirouter/angular';
import { firstValueFrom, forkJoin } from 'rxjs';
import { EventOrNone, TeamRepository } from '../team-repository';

export interface EventsAroundNow {
  next: EventOrNone;
  previous: EventOrNone;
}

/** What the team does next and did last, for its home. */
export const EVENTS_AROUND_NOW = new InjectionToken<EventsAroundNow>('events around now');

export const eventsAroundNow: ResolvableLiteral = {
  token: EVENTS_AROUND_NOW,
  deps: [Transition, TeamRepository],
  resolveFn: (transition: Transition, teams: TeamRepository): Promise<EventsAroundNow> => {
    const token = transition.params()['team_token'] as string;
    // Both requests run side by side, and the promise waits for the slower one. An error from
    // either would reject the pair.
    return firstValueFrom(forkJoin({ next: teams.getNextEvent(token), previous: teams.getPreviousEvent(token) }));
  },
};
