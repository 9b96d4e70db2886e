/*
 * Shows one member's answer next to the toggle that changes it. The text follows the record's
 * status: "no response" gives the question, "in" gives "in!", and whatever else is there reads as
 * "out!". A further status would therefore need its own branch in the template. The paragraph is a
 * polite live region, so a screen reader tells the new text after an answer.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { AttendanceToggle } from '../../attendance/answering/attendance-toggle';
import { HeldAttendance } from '../../attendance/held-attendance';
import { UpcomingEvent } from '../user-event-repository';

/** Asks one member whether they come, or says what they have answered. */
@Component({
  selector: 'qz-answer-line',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AttendanceToggle],
  template: `
    @let record = attendance().record();
    <p aria-live="polite">
      @if (record.status === 'no response') {
        {{ record.member_name }}, are you in?
        @if (!event().has_minimum_players) {
          <small>We need more players.</small>
        }
      } @else {
        {{ record.member_name }} is
        <strong [class.in]="record.status === 'in'">{{ record.status === 'in' ? 'in!' : 'out!' }}</strong>
      }
    </p>
    <qz-attendance-toggle small [attendance]="attendance()" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto;
      align-items: center;
      gap: 12px;
      min-height: 48px;
    }

    p {
      margin: 0;
      font: var(--mat-sys-body-large);
      overflow-wrap: anywhere;
    }

    small {
      display: block;
      color: var(--qz-waiting);
      font: var(--mat-sys-body-medium);
    }

    strong {
      color: var(--qz-out);
    }

    .in {
      color: var(--qz-in);
    }
  `,
})
export class AnswerLine {
  /**
   * Used only for the hint that more players are needed, which goes away with the question once
   * there is an answer.
   */
  readonly event = input.required<UpcomingEvent>();
  /**
   * The text and the toggle get the same object, so both go by one record.
   */
  readonly attendance = input.required<HeldAttendance>();
}
