/*
 * Builds event and attendance records for tests, and a provider that makes a loaded `EventStore`
 * from them. The records share event id 12 unless a test overrides it. The provider's factory
 * takes the `TeamStore` from the test's injector, describes the visit by a small transition
 * object, and loads the store before handing it out.
 */
import { EnvironmentInjector, Provider, createEnvironmentInjector, inject } from '@angular/core';
import { Transition } from '@uirouter/angular';
import { of } from 'rxjs';
import { Attendance } from '../app/attendance/attendance';
import { EventStore } from '../app/schedule/page/event-store';
import { TeamEvent } from '../app/team/events/event';
import { TeamStore } from '../app/team/team-store';

/** A game that is long over. */
export const anEvent = (fields: Partial<TeamEvent> = {}): TeamEvent => ({
  id: 12,
  title: 'Herons vs. Otters',
  start_time: '2018-03-08T00:30:00Z',
  end_time: '2018-03-08T02:00:00Z',
  is_open: true,
  ...fields,
});

export const anAttendance = (member_id: number, fields: Partial<Attendance> = {}): Attendance => ({
  event_id: 12,
  member_id,
  member_name: `Member ${member_id}`,
  status: 'no response',
  can_respond_in: true,
  can_respond_out: true,
  can_not_respond_in_reason: '',
  can_not_respond_out_reason: '',
  ...fields,
});

/** The real store of an event's page, already loaded. It goes with `provideTeam`. */
export function provideEvent(fields: Partial<TeamEvent> = {}): Provider {
  const event = anEvent(fields);
  const useFactory = () => {
    const team = inject(TeamStore);
    // `get` gives the team store and `getAsync` the event, whatever token is asked for.
    const arrival = {
      params: () => ({ eventId: event.id }),
      options: () => ({}),
      injector: () => ({ get: () => team, getAsync: () => of(event) }),
    };
    const visit = [EventStore, { provide: Transition, useValue: arrival }];
    // The child injector has its own `EventStore` entry. Asking the outer injector would lead back
    // to this factory and end in a circular dependency.
    const store = createEnvironmentInjector(visit, inject(EnvironmentInjector)).get(EventStore);
    store.load().subscribe();
    return store;
  };
  return { provide: EventStore, useFactory };
}
