/*
 * Shows one of three texts for an unverified account. Who sees the button depends on the signed-in
 * person's own activation, and a successful send replaces it with "Sent." The button runs a task
 * that passes the team's token and the two ids to the repository.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { task } from '../../../core/tasks/task';
import { CurrentUser } from '../../../identity/current-user';
import { MembershipRepository } from '../../../team/members/membership-repository';
import { TeamStore } from '../../../team/team-store';

/** Says that an account isn't verified. People who are verified themselves can have its e-mail sent again. */
@Component({
  selector: 'qz-resend-verification',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (!me().is_activated) {
      Unverified
    } @else if (isSent()) {
      Sent.
    } @else {
      <button type="button" class="plain-button" (click)="sending.run()">
        [ user is unverified. click to resend verification. ]
      </button>
    }
  `,
  styles: `
    button {
      color: var(--mat-sys-error);
    }
  `,
})
export class ResendVerification {
  readonly membership = input.required<number>();
  readonly user = input.required<number>();

  private readonly repository = inject(MembershipRepository);
  private readonly token = inject(TeamStore).token;

  protected readonly me = inject(CurrentUser).user;
  /**
   * Set by a successful send alone, so after a failure the button stays and can be pressed again.
   */
  protected readonly isSent = signal(false);
  /**
   * The ids are read when the task runs, so a press uses the current inputs.
   */
  protected readonly sending = task(
    'The verification e-mail',
    'sent',
    () => this.repository.verifyEmail(this.token, this.membership(), this.user()),
    {
      done: () => this.isSent.set(true),
    },
  );
}
