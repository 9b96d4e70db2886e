/*
 * Draws the cells of one roster row from a member and the answer that belongs to them. It sits on
 * a tr element, so its cells are direct children of the table row. Managers get a toggle for the
 * answer, the state of the invitation and a button for the details; others see the answer as a
 * badge. The cells appear under the same isLarge and isManager conditions as the heads in
 * EventRoster, and both must change together or the columns shift.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import moreVert from 'icons/more_vert.svg';
import { AttendancePosition } from '../../../attendance/answering/attendance-position';
import { AttendanceToggle } from '../../../attendance/answering/attendance-toggle';
import { HeldAttendance } from '../../../attendance/held-attendance';
import { Icon } from '../../../core/icons/icon';
import { Avatar } from '../../../core/pictures/avatar';
import { Membership } from '../../../team/members/membership';
import { TeamStore } from '../../../team/team-store';
import { InvitedState } from './invited-state';
import { kindOf } from './kind-of';

/**
 * Badge texts by status. "no response" is a status with a text of its own; a member without an
 * attendance has no status at all, and their cell stays empty.
 */
const answers = { in: 'In', out: 'Out', 'no response': 'No Response' };

/** A member and their answer for the event. */
@Component({
  selector: 'tr[qzEventRosterRow]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AttendancePosition, AttendanceToggle, Avatar, Icon, InvitedState],
  template: `
    @let held = attendance();
    <th scope="row">
      <div class="member">
        <qz-avatar
          aria-hidden="true"
          class="wide-only"
          [path]="member().avatar_file_path"
          [name]="member().player_name"
        />
        <div>
          {{ member().player_name || 'N/A' }}
          <small class="hint">{{ kind() }}</small>
        </div>
      </div>
    </th>
    @if (isLarge()) {
      <td>{{ member().player_jersey_number || '-' }}</td>
      <td class="position">
        @if (held && status() === 'in') {
          <qz-attendance-position [attendance]="held" />
        } @else {
          <span>-</span>
        }
      </td>
    }
    <td>
      @if (held && isManager()) {
        <qz-attendance-toggle [attendance]="held" small />
      } @else if (status(); as status) {
        <span class="badge" [class.in]="status === 'in'" [class.out]="status === 'out'">{{ answers[status] }}</span>
      }
    </td>
    @if (isManager()) {
      @if (isLarge()) {
        <td class="rating">{{ member().rating || '-' }}</td>
      }
      <td>
        @if (held) {
          <qz-invited-state [attendance]="held" />
        }
      </td>
      <td class="tight">
        <button type="button" class="plain-icon" aria-label="Show Details" (click)="showDetails.emit()">
          <mat-icon [svg]="icons.moreVert" />
        </button>
      </td>
    }
  `,
  styles: `
    .member {
      display: flex;
      align-items: center;
      gap: 12px;
      font-weight: 500;
      overflow-wrap: anywhere;
    }

    small {
      display: block;
      font: var(--mat-sys-body-small);
    }

    .position {
      width: 160px;

      > span {
        padding-left: 9px;
      }
    }

    .rating {
      padding-left: 16px;
    }

    .plain-icon {
      vertical-align: middle;
    }

    @media (max-width: 599px) {
      th,
      td {
        padding-right: 6px;
      }

      .plain-icon {
        width: 36px;
        margin-right: -12px;
      }
    }
  `,
})
export class EventRosterRow {
  /**
   * The alias equals the attribute in the selector, so a single binding both picks this component
   * for the tr and passes the member.
   */
  readonly member = input.required<Membership>({ alias: 'qzEventRosterRow' });
  /**
   * Required although it may be undefined: the parent has to bind it even while no answer is known
   * for the member.
   */
  readonly attendance = input.required<HeldAttendance | undefined>();
  /** There is room for all columns. */
  readonly isLarge = input.required<boolean>();
  /**
   * Carries no value, because the parent binds it inside its loop and knows there which member is
   * meant.
   */
  readonly showDetails = output();

  protected readonly isManager = inject(TeamStore).isManager;

  protected readonly icons = { moreVert };
  protected readonly answers = answers;
  protected readonly kind = computed(() => kindOf(this.member()));
  /**
   * Undefined without an attendance. The position cell then shows "-", as it does for each status
   * other than "in", so the number of cells stays the same.
   */
  protected readonly status = computed(() => this.attendance()?.status());
}
