/*
 * Offers a button that sends a member's invitations again, and replaces it by a confirmation when
 * that is done. The template asks for isSent first, because the accounts remain unverified after
 * sending and would keep the button on the screen.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { task } from '../../core/tasks/task';
import { CurrentUser } from '../../identity/current-user';
import { MembershipRepository } from '../../team/members/membership-repository';
import { RosterMember } from '../roster-member';

/** Invites those again who were added to the membership but have never verified their address. */
@Component({
  selector: 'qz-unverified-notice',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (isSent()) {
      <p>Invitations Sent</p>
    } @else if (isWanted()) {
      <button type="button" (click)="invitation.run()">
        This user has an email that is unverified, click here to resend the invitation(s). Unverified users will not
        receive notifications.
      </button>
    }
  `,
  styles: `
    p,
    button {
      box-sizing: border-box;
      width: 100%;
      margin: 0 0 16px;
      padding: 8px 12px;
      border: 0;
      border-radius: 8px;
      background: var(--mat-sys-tertiary-container);
      color: var(--mat-sys-on-tertiary-container);
      font: inherit;
      text-align: start;
    }

    button {
      cursor: pointer;
    }
  `,
})
export class UnverifiedNotice {
  readonly member = input.required<RosterMember>();

  private readonly me = inject(CurrentUser).user;
  private readonly repository = inject(MembershipRepository);

  protected readonly isSent = signal(false);
  protected readonly isWanted = computed(() => {
    const users = this.member().saver.record().users ?? [];
    // Null and undefined count as unverified, but false doesn't: accounts with true and null bring
    // up the button, those with true and false don't. The person looking at it has to be activated
    // too.
    return this.me().is_activated && users.some(({ is_activated }) => (is_activated ?? null) === null);
  });
  /**
   * Reads the member when it runs, so the request concerns whoever is shown at the click.
   */
  protected readonly invitation = task(
    'The verification e-mail',
    'sent',
    () => this.repository.verifyEmail(this.member().team, this.member().id),
    {
      done: () => this.isSent.set(true),
    },
  );
}
