/*
 * Shows the assignments of one event as a table in which each row can be marked as brought or
 * forgotten. The rows get the read itself along with their assignment, so a saved row updates this
 * list in place. The whole card stays away until there are assignments or loading them has failed.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import waterBottle from 'icons/water_bottle.svg';
import { Icon } from '../../core/icons/icon';
import { LoadFailed } from '../../core/loading/load-failed';
import { read } from '../../core/loading/read';
import { TeamStore } from '../../team/team-store';
import { AssignmentRepository } from './assignment-repository';
import { AssignmentRow } from './assignment-row';
import { followAssignments } from './follow-assignments';

/** In an event's report: who brought what they were given, and who forgot. */
@Component({
  selector: 'qz-event-attendance-refreshments-and-gear-assignments',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AssignmentRow, Icon, LoadFailed],
  host: { class: 'contents' },
  template: `
    @if (assignments.value().length > 0 || assignments.failure()) {
      <section class="card stack">
        <h2 class="with-icon"><mat-icon [svg]="icons.waterBottle" />Refreshments and Gear</h2>
        @if (assignments.failure()) {
          <qz-load-failed what="The assignments" (again)="assignments.reload()" />
        }
        <table class="table stacks" aria-label="Refreshments and Gear">
          <tbody>
            @for (assignment of assignments.value(); track assignment.id) {
              <tr [qzAssignmentRow]="assignment" [eventId]="eventId()" [list]="assignments"></tr>
            }
          </tbody>
        </table>
      </section>
    }
  `,
})
export class EventAttendanceRefreshmentsAndGearAssignments {
  readonly eventId = input.required<number>();

  private readonly token = inject(TeamStore).token;
  private readonly repository = inject(AssignmentRepository);

  protected readonly icons = { waterBottle };
  /**
   * Shared with the rows, which put stored records into it or reload it after a refused save. Rows
   * are tracked by assignment id, so a replaced record keeps its row, including a save that is
   * still running there.
   */
  protected readonly assignments = read({
    params: () => this.eventId(),
    stream: ({ params: event }) => this.repository.getByEvent(this.token, event),
    defaultValue: [],
  });

  constructor() {
    // Needed for changes made elsewhere on the page. AssignmentRow announces nothing and changes
    // the read directly.
    followAssignments(this.assignments, this.eventId);
  }
}
