/*
 * Picks a view from the current user's state, testing activation first, then sign-in, then a
 * failed load; when none of them holds, nothing is shown. Projected content is created by the
 * parent even while it is hidden here, so its code can still run for unverified people.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { LoadFailed } from '../../core/loading/load-failed';
import { CurrentUser } from '../current-user';
import { SendUserVerificationEmailButton } from './send-verification-email-button';

/** Shows its content only to people with a verified account. Others see `message`. */
@Component({
  selector: 'qz-verified-only',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoadFailed, SendUserVerificationEmailButton],
  template: `
    @if (me.user().is_activated) {
      <ng-content />
    } @else if (me.isSignedIn()) {
      <qz-send-user-verification-email-button [showMessage]="true" [message]="message()" />
    } @else if (me.failed()) {
      <qz-load-failed what="Your account" (again)="me.load()" />
    }
  `,
})
export class VerifiedOnly {
  /**
   * Shown only to someone who is signed in but not yet activated.
   */
  readonly message = input.required<string>();

  protected readonly me = inject(CurrentUser);
}
