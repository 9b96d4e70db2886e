/*
 * Draws the invitation mark of one roster row and, beside it, either the progress of a nudge or
 * the button that starts one. The attendance comes in as an input while the progress lives in the
 * injected `Invitations`, so a click goes there and its effect comes back through a signal.
 * Progress takes the button's place: the button needs a member without progress, an activated user
 * and the status 'no response'.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import check from 'icons/check.svg';
import close from 'icons/close.svg';
import { HeldAttendance } from '../../../attendance/held-attendance';
import { Icon } from '../../../core/icons/icon';
import { Busy } from '../../../core/loading/busy';
import { CurrentUser } from '../../../identity/current-user';
import { Invitations } from './invitations';

/** Whether a member was invited, and the way to ask one who hasn't answered. */
@Component({
  selector: 'qz-invited-state',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, Icon, MatTooltip],
  template: `
    @if (invited()) {
      <mat-icon class="yes" label="Invited" matTooltipPosition="left" [svg]="icons.check" [matTooltip]="invited()" />
    } @else {
      <mat-icon class="no" label="Not invited" [svg]="icons.close" />
    }
    @if (nudge() === 'sending') {
      <qz-busy label="Sending..." />
    } @else if (nudge() === 'sent') {
      <span class="hint" role="status">Sent</span>
    } @else if (user().is_activated && attendance().status() === 'no response') {
      <button type="button" class="link" (click)="invitations.nudge(attendance())">
        {{ invited() ? '[ Nudge ]' : '[ Invite ]' }}
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 0 8px;
      white-space: nowrap;

      @media (max-width: 599px) {
        flex-direction: column;
      }
    }

    mat-icon {
      flex: none;
      width: 20px;
      height: 20px;
    }

    .yes {
      color: var(--qz-in);
    }

    .no {
      color: var(--qz-out);
    }

    .link {
      min-height: 28px;
      text-decoration: none;
    }
  `,
})
export class InvitedState {
  readonly attendance = input.required<HeldAttendance>();

  protected readonly invitations = inject(Invitations);
  protected readonly user = inject(CurrentUser).user;

  protected readonly icons = { check, close };
  /**
   * One string serves as both flag and tooltip. Two invited users give two lines of text, while a
   * missing or empty list gives an empty string, which the template takes for not invited.
   */
  protected readonly invited = computed(() => this.attendance().record().invited_users?.join('\n') ?? '');
  protected readonly nudge = computed(() => this.invitations.nudgeOf(this.attendance().memberId));
}
