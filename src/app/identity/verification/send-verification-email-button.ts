/*
 * Lets a person ask for the verification email again, with an optional message above the button. A
 * press runs `email`, which posts through `UserProfileService`; on failure `VerificationNews`
 * reads the person's record again.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { task } from '../../core/tasks/task';
import { UserProfileService } from '../user-profile-service';
import { VerificationNews } from './verification-news';

const NOT_SENT = 'Could not send verification email. Please check your notification settings.';

/** Shown in place of something that only verified people may use. */
@Component({
  selector: 'qz-send-user-verification-email-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton],
  template: `
    @if (showMessage()) {
      <p>{{ message() }}</p>
    }
    <button matButton="outlined" type="button" [disabled]="email.running()" (click)="email.run()">
      Resend <span class="wide">Verification</span> Email
    </button>
  `,
  styles: `
    p {
      margin: 0 0 8px;
      color: var(--mat-sys-error);
    }

    @media (max-width: 599.98px) {
      .wide {
        display: none;
      }
    }
  `,
})
export class SendUserVerificationEmailButton {
  /**
   * The message appears only if this is true; a `message` alone shows nothing.
   */
  readonly showMessage = input(false);
  readonly message = input('');

  private readonly profiles = inject(UserProfileService);
  /**
   * Injecting this also starts its check on each return to the page, since its constructor does
   * the listening.
   */
  private readonly news = inject(VerificationNews);

  /**
   * The button is disabled while this runs, so a second press can't send another email. `read`
   * needs the `subscribe` to do anything, and no error handler, as it turns errors into an empty
   * result.
   */
  protected readonly email = task(
    'Your verification e-mail',
    'sent',
    () => this.profiles.sendAccountVerificationEmail(),
    {
      says: { success: 'Verification email sent.', failure: NOT_SENT },
      // The service refuses people who are verified already, so this looks whether they are.
      failed: () => this.news.read().subscribe(),
    },
  );
}
