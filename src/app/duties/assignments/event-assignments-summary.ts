/*
 * Lists the items of an event with the names of those who bring them, as the service sums them up.
 * The summary is read for the event in the input and read again when assignments or answers
 * change. Members without a name show as N/A, and an item that nobody brings says so. When there
 * is nothing to list, the text leads to the page where items are set up.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { UIRouterModule } from '@uirouter/angular';
import { Loading } from '../../core/loading/loading';
import { read } from '../../core/loading/read';
import { EventService } from '../../team/events/event-service';
import { TeamStore } from '../../team/team-store';
import { followAssignments } from './follow-assignments';

/** Who brings each item to an event. */
@Component({
  selector: 'qz-event-attendance-refreshments-and-gear-assignments-summary',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Loading, UIRouterModule],
  template: `
    <dl>
      @for (item of summary.value(); track $index) {
        <div>
          <dt>{{ item.name }}</dt>
          @for (name of item.assigned_memberships; track $index) {
            <dd>{{ name || 'N/A' }}</dd>
          } @empty {
            <dd class="hint">No one assigned.</dd>
          }
        </div>
      }
    </dl>
    <qz-loading [of]="summary" what="The assignments" [isEmpty]="summary.value().length === 0">
      Start letting Vantreo Zave assign who's bringing Refreshments & Gear to your event!
      <a uiSref="team.refreshmentsAndGear" title="Create Refreshments & Gear"
        >Click here to get started on this feature</a
      >!
    </qz-loading>
  `,
  styles: `
    dl {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(120px, 1fr));
      gap: 12px 16px;
      margin: 0;
    }

    dt {
      overflow: hidden;
      font-weight: 600;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    dd {
      margin: 0;
      overflow-wrap: anywhere;
    }
  `,
})
export class EventAttendanceRefreshmentsAndGearAssignmentsSummary {
  readonly eventId = input.required<number>();

  private readonly token = inject(TeamStore).token;
  private readonly events = inject(EventService);

  protected readonly summary = read({
    // Reads the input inside the function, so that another event in the same component leads to a
    // new summary.
    params: () => this.eventId(),
    stream: ({ params: event }) => this.events.getDutySummary(this.token, event),
    defaultValue: [],
  });

  constructor() {
    // The input is passed as a function and not called here: a required input has no value yet in
    // the constructor, and reading it would throw. It is called only when an answer changes, to
    // compare the events.
    followAssignments(this.summary, this.eventId);
  }
}
