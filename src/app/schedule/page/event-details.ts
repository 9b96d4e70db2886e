import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EventAttendanceSummary } from '../../attendance/figures/event-attendance-summary';
import { EventTrainoraContent } from '../../library/event/event-trainora-content';
import { EventStore } from './event-store';

/** The cards between an event's header and its roster. */
@Component({
  selector: 'qz-event-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EventAttendanceSummary, EventTrainoraContent],
  template: `
    <section class="card stack">
      <h2>Roster Summary</h2>
      <qz-event-attendance-summary [eventId]="store.id" [teamToken]="store.teamToken" />
    </section>
    <qz-event-trainora-content [event]="store.event()" />
  `,
})
export class EventDetails {
  protected readonly store = inject(EventStore);
}
