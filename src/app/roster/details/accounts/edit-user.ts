/*
 * Shows one account of a shared membership, with a button to remove it and, if it isn't activated,
 * one to send its verification e-mail again. Removal goes through the service shared with the
 * sibling rows, which refuses to let the last account go and takes the account out of the member's
 * record. The verification request goes straight to the repository, because it changes nothing in
 * that record. While a removal runs, the line is inert, and a failure is listed below it.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { formTask, task } from '../../../core/tasks/task';
import { FailureList } from '../../../core/telling/failure-list';
import { ToastService } from '../../../core/toasts/toast-service';
import { CurrentUser } from '../../../identity/current-user';
import { MembershipUser } from '../../../team/members/membership';
import { MembershipRepository } from '../../../team/members/membership-repository';
import { RosterMember } from '../../roster-member';
import { RemoveButton } from '../remove-button';
import { MemberUsers } from './member-users';

/** One of the accounts that share a membership. */
@Component({
  selector: 'qz-edit-user',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FailureList, RemoveButton],
  host: { role: 'group', '[attr.aria-label]': 'user().email' },
  template: `
    <div class="line" [inert]="removal.running()">
      <span class="email">{{ user().email }}</span>
      <qz-remove-button
        [what]="user().email"
        [disabled]="!service.canRemove(member())"
        [isBusy]="removal.running()"
        (removed)="removal.run()"
      />
      @if (me().is_activated) {
        @if (isSent()) {
          <small>Verification Sent</small>
        } @else if (!user().is_activated) {
          <button type="button" class="resend plain-button" (click)="verification.run()">
            [ Click to resend verification ]
          </button>
        }
      }
    </div>
    <qz-failure-list [failure]="removal.failure()" withStatus />
  `,
  styles: `
    .line {
      display: grid;
      grid-template-columns: minmax(0, 1fr) 80px;
      align-items: center;
      gap: 0 8px;
    }

    .email {
      padding-inline: 9px;
      overflow-wrap: anywhere;
    }

    small,
    .resend {
      justify-self: start;
      margin-top: -8px;
      padding: 0 9px 4px;
      font: var(--mat-sys-body-small);
    }

    .resend {
      color: var(--mat-sys-error);
    }
  `,
})
export class EditUser {
  readonly member = input.required<RosterMember>();
  /**
   * The parent tracks rows by the account's id, so a newer record with the same id arrives here in
   * the same component and keeps its local state.
   */
  readonly user = input.required<MembershipUser>();

  private readonly repository = inject(MembershipRepository);
  private readonly toasts = inject(ToastService);

  /**
   * Not provided here, so it is the parent's instance. A separate one for each row would miss the
   * removals running in other rows, and two managers' clicks on two remaining accounts could both
   * be allowed.
   */
  protected readonly service = inject(MemberUsers);
  protected readonly me = inject(CurrentUser).user;
  /**
   * Lives as long as the row and is not stored. Once true, the note replaces the button, so the
   * e-mail can't be asked for again from this row until it is created anew.
   */
  protected readonly isSent = signal(false);

  /**
   * Needs the team, the membership and the account, as one account is verified in the context of a
   * membership. All three are read when the task runs, not when it is created.
   */
  protected readonly verification = task(
    'The verification e-mail',
    'sent',
    () => this.repository.verifyEmail(this.member().team, this.member().id, this.user().id),
    {
      // Runs after success; if the request fails, the flag stays false and the button remains for
      // another try.
      done: () => {
        this.isSent.set(true);
        this.toasts.toast('You have successfully re-sent the user verification email!');
      },
    },
  );
  /**
   * The label is a function because inputs have no value yet while fields are being initialised.
   * Reading the required input directly here would throw.
   */
  protected readonly removal = formTask(
    () => this.user().email,
    'removed',
    () => this.service.remove(this.member(), this.user()),
    {
      says: {
        success: 'You successfully removed a user from the membership!',
        failure: 'There was a problem removing the user from the membership.',
      },
    },
  );
}
