/*
 * Lets someone enter the code they were sent, or have it sent again. Sending and verifying are two
 * tasks that both go through `attempt`, which records the event, and that share one failure with
 * `ProfileEditor`. In the template a running sending hides the failure, and the failure hides the
 * instructions. "Resend" has the type `button` so that it doesn't submit the form, and the submit
 * handler prevents the browser's own submit, which would load the page anew.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { Observable, finalize } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { FormFields } from '../../core/fields/form-fields';
import { OutsideLinks } from '../../core/links/outside-links';
import { Busy } from '../../core/loading/busy';
import { injectSettings } from '../../core/settings/settings';
import { formTask } from '../../core/tasks/task';
import { FailureList } from '../../core/telling/failure-list';
import { CurrentUser } from '../../identity/current-user';
import { ProfileEditor } from './profile-editor';

/** The field for the code that was sent to the person's telephone. */
@Component({
  selector: 'qz-telephone-verification',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, FailureList, FormFields, MatButton, OutsideLinks],
  host: { class: 'stack' },
  template: `
    <form class="row" novalidate (submit)="$event.preventDefault(); verifying.run(code.value.trim())">
      <mat-form-field>
        <mat-label>Verification Code</mat-label>
        <input #code matInput autocomplete="one-time-code" disabledInteractive [disabled]="verifying.running()" />
      </mat-form-field>
      <button matButton="filled">Verify</button>
      <button matButton type="button" (click)="sending.run()">Resend</button>
    </form>
    <p class="hint" qzOutsideLinks>
      Verifying your phone number will allow Vantreo Zave team members to receive SMS Event Invites.
      <a title="Learn more about Vantreo Zave" [href]="article">Learn more</a>
    </p>
    @if (verifying.running()) {
      <qz-busy label="Verifying">Verifying Telephone</qz-busy>
    }
    @if (sending.running()) {
      <qz-busy label="Sending">Sending Verification Code...</qz-busy>
    } @else if (failure()) {
      <qz-failure-list [failure]="failure()" withStatus />
    } @else if (!verifying.running()) {
      <p class="hint">
        You will receive a SMS verification code to the telephone number above. Please click resend code if you did not
        receive a verification code.
      </p>
    }
  `,
  styles: `
    :host {
      gap: 8px;
      padding: 16px;
      border-radius: 12px;
      background: var(--mat-sys-surface-container-low);
    }

    mat-form-field {
      flex: 1 1 200px;
    }
  `,
})
export class TelephoneVerification {
  private readonly currentUser = inject(CurrentUser);
  private readonly analytics = inject(Analytics);

  protected readonly article = injectSettings().textMessagesArticleURL;
  /**
   * This is the editor's own failure and not a copy, so the list here can also show one that the
   * editor put there. It has to be declared above the two tasks, because they are given it while
   * the fields are being set.
   */
  protected readonly failure = inject(ProfileEditor).telephoneVerificationErrors;

  /**
   * The request is made inside the function, so each run gets a new one.
   */
  protected readonly sending = formTask(
    'The verification code',
    'sent',
    () => this.attempt(this.currentUser.sendTelephoneVerification(), AnalyticsEvents.userSentTelephoneVerification),
    {},
    this.failure,
  );
  /**
   * The code comes from the submit handler, which has trimmed it. An empty code isn't stopped
   * here.
   */
  protected readonly verifying = formTask(
    'Your telephone',
    'verified',
    (code: string) => this.attempt(this.currentUser.verifyTelephone(code), AnalyticsEvents.userVeriifiedTelephone),
    {},
    this.failure,
  );

  /**
   * Wraps a request so that its event is recorded once it is over. `finalize` also runs after an
   * error or an unsubscribe, so the event stands for an attempt and not for a success.
   */
  private attempt(request: Observable<unknown>, event: string): Observable<unknown> {
    // Read before the request runs, so the event has the name and number that the attempt was made
    // with, even if the request changes the user.
    const { name, telephone } = this.currentUser.user();
    return request.pipe(finalize(() => this.analytics.record(event, { name, telephone })));
  }
}
