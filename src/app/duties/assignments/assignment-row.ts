/*
 * Records for one row whether the member brought the item or forgot it. A choice in the radio
 * group runs the save task, which holds the chosen value while the request is out. A stored record
 * is then merged into the list that the parent handed in; a failure has that list read again. The
 * row keeps no copy of the assignment, so what it shows follows the input except during a save.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { MatRadioModule } from '@angular/material/radio';
import { finalize, tap } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { withRecord } from '../../core/loading/list-changes';
import { Read } from '../../core/loading/read';
import { formTask } from '../../core/tasks/task';
import { FailureList } from '../../core/telling/failure-list';
import { TeamStore } from '../../team/team-store';
import { assignmentProperties } from './assignment-properties';
import { AssignmentRepository, DutyAssignment } from './assignment-repository';

/** One assignment with "Brought" and "Forgot". If the service refuses a choice, the stored one shows again. */
@Component({
  selector: 'tr[qzAssignmentRow]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FailureList, MatRadioModule],
  host: { class: 'among-fields' },
  template: `
    @let name = assignment().membership_name || 'N/A';
    @let item = assignment().team_refreshments_gear_item_name;
    <th scope="row">{{ name }}</th>
    <td>{{ item }}</td>
    <td class="outcome">
      <mat-radio-group
        disabledInteractive
        [attr.aria-label]="name + ', ' + item"
        [value]="status()"
        [disabled]="save.running()"
        (change)="save.run($event.value)"
      >
        <mat-radio-button value="1">Brought</mat-radio-button>
        <mat-radio-button value="2">Forgot</mat-radio-button>
      </mat-radio-group>
      <qz-failure-list [failure]="save.failure()" withStatus />
    </td>
  `,
  styles: `
    th,
    td {
      overflow-wrap: anywhere;
    }

    .outcome {
      width: 208px;
      margin-inline-start: auto;
    }

    mat-radio-group {
      display: flex;
      gap: 16px;
      --mat-radio-state-layer-size: 32px;
    }
  `,
})
export class AssignmentRow {
  readonly assignment = input.required<DutyAssignment>({ alias: 'qzAssignmentRow' });
  readonly eventId = input.required<number>();
  /**
   * The parent's own read rather than a copy of its value: changing it here changes the table that
   * this row stands in.
   */
  readonly list = input.required<Read<DutyAssignment[]>>();

  private readonly token = inject(TeamStore).token;
  private readonly repository = inject(AssignmentRepository);
  private readonly analytics = inject(Analytics);
  /**
   * The status that is being saved. Undefined means that no save is under way and the stored
   * status shows.
   */
  private readonly underWay = signal<string | undefined>(undefined);

  /**
   * The radio buttons have text values, while the service may send a number, so a stored 2 becomes
   * '2' and checks "Forgot". A missing status turns into 'undefined' or 'null', which matches
   * neither button and leaves both unchecked.
   */
  protected readonly status = computed(() => this.underWay() ?? String(this.assignment().status));
  protected readonly save = formTask(
    (_) => `What ${this.assignment().membership_name || 'the player'} brought`,
    'saved',
    (status: string) => {
      this.underWay.set(status);
      return this.repository
        .ofAttendance(this.token, this.eventId(), this.assignment().attendance_id)
        .save({ ...this.assignment(), status })
        .pipe(
          tap({ next: (stored) => this.follow(stored), error: () => this.list().reload() }),
          finalize(() => this.underWay.set(undefined)),
        );
    },
  );

  /**
   * Runs before finalize clears the status under way, so the new record is in the list by the time
   * the row falls back to it. The old choice would otherwise show for a moment.
   */
  private follow(stored: DutyAssignment): void {
    this.list().update(withRecord(stored));
    this.analytics.record(AnalyticsEvents.attendanceTeamRefreshmentsGearItemAssignmentUpdated, {
      ...assignmentProperties(this.token, stored),
      'assignment status': stored.status,
    });
  }
}
