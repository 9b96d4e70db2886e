/*
 * Lets a member who is in choose the items to bring, with each click on an option stored by its
 * own request. The select never decides what is chosen: its value is derived from the stored
 * assignments and is put back after each click until that list changes. A click therefore goes to
 * the task, which creates or deletes an assignment, updates the list, records the change for
 * analytics and announces it to the other places that show assignments. Announcements from
 * elsewhere make the list load again.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatSelectModule } from '@angular/material/select';
import { EMPTY, Observable, tap } from 'rxjs';
import { HeldAttendance } from '../../attendance/held-attendance';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { ApplicationEvents } from '../../core/events/application-events';
import { FormFields } from '../../core/fields/form-fields';
import { withRecord, withoutRecord } from '../../core/loading/list-changes';
import { LoadFailed } from '../../core/loading/load-failed';
import { read } from '../../core/loading/read';
import { RecordList } from '../../core/requests/record-list';
import { formTask } from '../../core/tasks/task';
import { FailureList } from '../../core/telling/failure-list';
import { shortened } from '../../core/text/shortened';
import { Duty } from '../../team/duty-repository';
import { TeamFeatures } from '../../team/features/team-features';
import { TeamStore } from '../../team/team-store';
import { assignmentProperties } from './assignment-properties';
import { AssignmentRepository, DutyAssignment } from './assignment-repository';
import { listenToAssignments } from './follow-assignments';

/**
 * Item ids may arrive as numbers or as text. Both sides of a comparison are made numbers, so an
 * assignment with '7' belongs to the option with 7.
 */
const itemOf = (assignment: DutyAssignment) => Number(assignment.team_refreshments_gear_item_id);

/** What a member who is in brings to the event. A pick is stored at once, and shows only when it is. */
@Component({
  selector: 'qz-attendance-refreshments-and-gear-assignments',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FailureList, FormFields, LoadFailed, MatSelectModule],
  host: { '[hidden]': '!isShown()' },
  template: `
    @if (isShown()) {
      <mat-form-field>
        <mat-label>Bringing</mat-label>
        <mat-select
          multiple
          #select
          [value]="chosen()"
          [disabled]="!items.isKnown() || !assignments.isKnown()"
          (selectionChange)="select.value = chosen()"
        >
          @for (item of offered(); track item.id) {
            <mat-option
              [value]="item.id"
              [disabled]="!item.isOpen || updateAssignments.running()"
              (onSelectionChange)="$event.isUserInput && updateAssignments.run(item.id)"
              >{{ item.label }}</mat-option
            >
          }
        </mat-select>
      </mat-form-field>
      @if (!items.isKnown() && items.failure()) {
        <qz-load-failed what="The items" (again)="items.reload()" />
      } @else if (assignments.failure()) {
        <qz-load-failed what="The assignments" (again)="assignments.reload()" />
      }
      <qz-failure-list [failure]="updateAssignments.failure()" withStatus />
    }
  `,
  styles: `
    :host(:not([hidden])) {
      display: flex;
      flex-direction: column;
      gap: 8px;
      max-width: 360px;
    }
  `,
})
export class AttendanceRefreshmentsAndGearAssignments {
  readonly attendance = input.required<HeldAttendance>();

  private readonly team = inject(TeamStore);
  private readonly repository = inject(AssignmentRepository);
  private readonly analytics = inject(Analytics);
  private readonly events = inject(ApplicationEvents);

  protected readonly items = this.team.refreshmentsAndGear;
  /**
   * Items that aren't known yet don't hide the field, since a failure to load them has to show
   * inside it. Only a list that is known to be empty does.
   */
  protected readonly isShown = computed(
    () =>
      this.team.hasFeature(TeamFeatures.TEAM_REFRESHMENTS_AND_GEAR) &&
      this.attendance().status() === 'in' &&
      (!this.items.isKnown() || this.items.value().length > 0),
  );
  /** Waits until the service knows that the member is in: it may assign items at that moment. */
  private readonly attendanceId = computed(() =>
    this.isShown() && this.attendance().storedStatus() === 'in'
      ? this.attendance().record().id || undefined
      : undefined,
  );
  /**
   * Depends on the id alone: when the attendance gets a new record with the same id, the computed
   * value stays equal and nothing changes for this read.
   */
  protected readonly assignments = read({
    params: this.attendanceId,
    stream: ({ params: id }) => this.requests(id).all(),
    defaultValue: [],
  });
  /**
   * Changes only with the stored assignments, which is why a refused pick doesn't stay checked.
   */
  protected readonly chosen = computed(() => this.assignments.value().map(itemOf));
  /**
   * Items that the member may not pick are disabled instead of left out, so one that a manager
   * assigned still shows as chosen.
   */
  protected readonly offered = computed(() =>
    this.items
      .value()
      .map((item) => ({ id: Number(item.id), label: shortened(item.name, 16, ' ...'), isOpen: this.mayPick(item) })),
  );

  /**
   * Works as a toggle, decided by the stored assignments and not by the state of the option. With
   * items 3 and 5 assigned, a click on 5 deletes that assignment and a click on 8 creates one.
   */
  protected readonly updateAssignments = formTask(
    (_) => `What ${this.attendance().record().member_name} brings`,
    'saved',
    (item: number): Observable<unknown> => {
      const id = this.attendanceId();
      // Without a stored answer there is no attendance to assign to, so the task ends without a
      // request. An id of 0 counts as none as well.
      if (!id) return EMPTY;
      const assignment = this.assignments.value().find((one) => itemOf(one) === item);
      return assignment ? this.unassign(assignment) : this.assign(id, item);
    },
  );

  /** All places on the page that show who brings what. */
  private readonly shownIn = {
    // Covers this list directly and the others through the event. The "assigned" event does for a
    // removal too, because those who listen through listenToAssignments treat both events alike.
    reload: () => {
      this.assignments.reload();
      this.events.announce('qz.attendance.teamRefreshmentsAndGear.assigned', this.attendance().record());
    },
  };

  constructor() {
    // Managers see this twice for their own answer: on their card, and in the roster's dialog.
    listenToAssignments(({ id }) => {
      // The announcement may concern another member's attendance, which changes nothing here.
      // During its own task the component also stays still, because assign and unassign put their
      // result into the list themselves.
      if (id === this.attendanceId() && !this.updateAssignments.running()) this.assignments.reload();
    });
  }

  private assign(attendance_id: number, team_refreshments_gear_item_id: number): Observable<unknown> {
    // Taken before the request, so the announcement names the attendance that the pick was made
    // for, even if the input has changed by the time the answer arrives.
    const attendance = this.attendance().record();
    return this.requests(attendance_id)
      .save({ attendance_id, team_refreshments_gear_item_id }, this.shownIn)
      .pipe(
        tap((stored) => {
          // The list comes first, then the announcement: whoever hears of the change finds it
          // already made here.
          this.assignments.update(withRecord(stored));
          this.record(AnalyticsEvents.attendanceTeamRefreshmentsGearItemAssignmentCreated, stored);
          this.events.announce('qz.attendance.teamRefreshmentsAndGear.assigned', attendance);
        }),
      );
  }

  /**
   * The attendance id comes from the assignment itself, so the deletion goes to the attendance
   * that it was stored under.
   */
  private unassign(assignment: DutyAssignment): Observable<unknown> {
    const attendance = this.attendance().record();
    return this.requests(assignment.attendance_id)
      .delete(assignment, this.shownIn)
      .pipe(
        tap(() => {
          this.assignments.update(withoutRecord(assignment));
          this.record(AnalyticsEvents.attendanceTeamRefreshmentsGearItemAssignmentRemoved, assignment);
          this.events.announce('qz.attendance.teamRefreshmentsAndGear.unassigned', attendance);
        }),
      );
  }

  /**
   * Managers may pick everything. Others need both the team's feature for player selection and the
   * item's own permission, and an item without that flag counts as closed.
   */
  private mayPick({ is_player_selection_enabled }: Duty): boolean {
    const takesVolunteers = this.team.hasFeature(TeamFeatures.TEAM_REFRESHMENTS_AND_GEAR_PLAYER_SELECTION);
    return this.team.isManager() || (takesVolunteers && Boolean(is_player_selection_enabled));
  }

  /**
   * Built anew for each call, so that the address follows the current attendance input.
   */
  private requests(attendanceId: number): RecordList<DutyAssignment> {
    return this.repository.ofAttendance(this.team.token, this.attendance().eventId, attendanceId);
  }

  private record(event: string, assignment: DutyAssignment): void {
    this.analytics.record(event, assignmentProperties(this.team.token, assignment));
  }
}
