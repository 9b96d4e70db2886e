/*
 * Draws an In and an Out button for one held answer and hands a press to `Answers`, along with
 * callbacks that report a stored or a refused answer to analytics. All that the buttons show is
 * computed from the record inside the `attendance` input, so they follow that record when it
 * changes. A button with a lock still takes the press; only the manager-only reason disables the
 * two.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  booleanAttribute,
  computed,
  inject,
  input,
} from '@angular/core';
import { UIRouterGlobals } from '@uirouter/angular';
import lock from 'icons/lock.svg';
import { Icon } from '../../core/icons/icon';
import { injectDrawAround } from '../../core/layout/draw-around';
import { Answer, AttendanceStatuses, MANAGER_ONLY_REASON } from '../attendance';
import { HeldAttendance } from '../held-attendance';
import { Answers } from './answers';
import { AttendanceAnalyticsService } from './attendance-analytics-service';

const choices = [
  { answer: AttendanceStatuses.IN, label: 'In' },
  { answer: AttendanceStatuses.OUT, label: 'Out' },
];

/** The two buttons with which a member's answer is given. A locked one can still be pressed, to learn why it is. */
@Component({
  selector: 'qz-attendance-toggle',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon],
  host: { '[class.small]': 'small()' },
  template: `
    @if (showMemberName()) {
      <p>{{ record().member_name }}</p>
    }
    <div
      role="group"
      [attr.aria-label]="'Answer for ' + (record().member_name || 'N/A')"
      [attr.aria-busy]="attendance().isWaiting() || null"
    >
      @for (choice of choices; track choice.answer) {
        <button
          type="button"
          [class]="choice.answer"
          [attr.aria-label]="isLocked(choice.answer) ? choice.label + ', locked' : null"
          [attr.aria-pressed]="record().status === choice.answer"
          [disabled]="isForManagers()"
          (click)="press(choice.answer)"
        >
          @if (isLocked(choice.answer)) {
            <mat-icon [svg]="icons.lock" />
          } @else {
            {{ choice.label }}
          }
        </button>
      }
    </div>
  `,
  styleUrl: './attendance-toggle.scss',
})
export class AttendanceToggle {
  readonly attendance = input.required<HeldAttendance>();
  readonly showMemberName = input(false, { transform: booleanAttribute });
  readonly small = input(false, { transform: booleanAttribute });

  private readonly answers = inject(Answers);
  private readonly analytics = inject(AttendanceAnalyticsService);
  private readonly globals = inject(UIRouterGlobals);
  private readonly element = inject<ElementRef<Element>>(ElementRef).nativeElement;
  private readonly drawAround = injectDrawAround();

  protected readonly icons = { lock };
  protected readonly choices = choices;
  protected readonly record = computed(() => this.attendance().record());
  /**
   * The reason is compared word for word and decides for both buttons. A text that differs from
   * the constant would leave them enabled, with a lock on an answer that the record doesn't allow.
   */
  protected readonly isForManagers = computed(() => this.record().can_not_respond_in_reason === MANAGER_ONLY_REASON);

  protected isLocked(answer: Answer): boolean {
    const record = this.record();
    // The answer already given is never locked, so the person can still read it. With status 'in'
    // and both `can_respond_` flags false, In keeps its label and Out shows the lock.
    return !record[`can_respond_${answer}`] && record.status !== answer && !this.isForManagers();
  }

  protected press(answer: Answer): void {
    const attendance = this.attendance();
    // Read before the answer is given: a callback that runs after a move to another page would
    // otherwise report that page's state.
    const state = this.globals.current.name;
    this.answers.give(attendance, answer, {
      saved: (stored) => this.analytics.recordToggleResponse(stored, state),
      // The record is read when the refusal comes, so analytics gets it as it is then and not as
      // it was at the press.
      refused: () => this.analytics.recordFailedResponse(attendance.record()),
    });
    // The person's own card may stand above, and say more now.
    this.drawAround(this.element);
  }
}
