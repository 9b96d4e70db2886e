import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { task } from '../../core/tasks/task';
import { ToastService } from '../../core/toasts/toast-service';
import { UserProfileService } from '../user-profile-service';

/** Stands where something waits until the person has verified their account. */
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
  readonly showMessage = input(false);
  readonly message = input('');

  private readonly profiles = inject(UserProfileService);
  private readonly toasts = inject(ToastService);

  protected readonly email = task(() => this.profiles.sendAccountVerificationEmail(), {
    done: () => this.toasts.toast('Verification email sent.'),
    failed: () => this.toasts.toast('Could not send verification email. Please check your notification settings.'),
  });
}
