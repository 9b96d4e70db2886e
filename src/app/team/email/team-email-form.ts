/*
 * Takes a subject and a message, sends them to the team and tells how it went. Submitting calls
 * emailTeam(), which passes trimmed copies to the `sending` task. While that runs, the fields are
 * read-only and the button is disabled. Success empties the form; a failure leaves the text in
 * place for another try.
 */
import { CdkTextareaAutosize } from '@angular/cdk/text-field';
import { ChangeDetectionStrategy, Component, inject, output, viewChild } from '@angular/core';
import { FormGroupDirective, NonNullableFormBuilder, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { tap } from 'rxjs';
import { filled } from '../../core/fields/filled';
import { FormFields } from '../../core/fields/form-fields';
import { SelectByTab } from '../../core/fields/select-by-tab';
import { Busy } from '../../core/loading/busy';
import { task } from '../../core/tasks/task';
import { ToastService } from '../../core/toasts/toast-service';
import { TeamStore } from '../team-store';
import { TeamEmail, TeamEmailRepository } from './team-email-repository';

/**
 * For a failure that is clear but brings no message of its own, such as a 422 that lists only
 * errors of single fields.
 */
const NOT_SENT = 'There was an error sending your message. Please try again.';

@Component({
  selector: 'qz-team-email-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, CdkTextareaAutosize, FormFields, MatButton, ReactiveFormsModule, SelectByTab],
  template: `
    <form class="stack" [formGroup]="form" (ngSubmit)="emailTeam()">
      <h2>New Message</h2>
      <mat-form-field>
        <mat-label>Subject</mat-label>
        <input matInput required autocomplete="off" formControlName="subject" [readonly]="sending.running()" />
        <mat-error>Subject is required</mat-error>
      </mat-form-field>
      <mat-form-field>
        <mat-label>Message</mat-label>
        <textarea
          matInput
          required
          cdkTextareaAutosize
          cdkAutosizeMinRows="3"
          formControlName="body"
          [readonly]="sending.running()"
          qzSelectByTab
        ></textarea>
        <mat-error>Message is required</mat-error>
      </mat-form-field>
      <div class="actions">
        @if (sending.running()) {
          <qz-busy label="Sending..." />
        }
        <button matButton="filled" disabledInteractive [disabled]="sending.running()">Email Team</button>
      </div>
    </form>
  `,
})
export class TeamEmailForm {
  /** A message was sent, or may have been. */
  readonly sent = output();

  private readonly repository = inject(TeamEmailRepository);
  private readonly toasts = inject(ToastService);
  private readonly token = inject(TeamStore).token;
  /**
   * Resetting through the directive also clears its submitted state. Resetting only the group
   * would keep that, and the emptied required fields would show their errors at once.
   */
  private readonly shownForm = viewChild.required(FormGroupDirective);

  /**
   * Non-nullable controls go back to '' on a reset instead of null, so emailTeam() can rely on
   * strings to trim.
   */
  protected readonly form = inject(NonNullableFormBuilder).group({ subject: ['', filled], body: ['', filled] });
  protected readonly sending = task(
    'Your message',
    'sent',
    (email: TeamEmail) =>
      this.repository.send(this.token, email).pipe(tap(() => this.toasts.toast('Your message has been sent.'))),
    {
      done: () => {
        this.shownForm().resetForm();
        this.sent.emit();
      },
      // An unclear failure, like a 504, gets the general wording and also emits `sent`, because
      // the message may have gone out and a listener should look. A clear failure emits nothing;
      // it is told with its own message if it has one, otherwise with NOT_SENT.
      tells: (failure) => {
        const isUnclear = failure.kind === 'unclear';
        if (isUnclear || failure.message) this.toasts.failure('Your message', 'sent', failure);
        else this.toasts.toast(NOT_SENT);
        if (isUnclear) this.sent.emit();
      },
    },
  );

  /**
   * Validity is judged on the text as typed, and only the copy is trimmed: ' Ice time ' is sent as
   * 'Ice time', while the field keeps its spaces.
   */
  protected emailTeam(): void {
    const { subject, body } = this.form.getRawValue();
    if (this.form.valid) this.sending.run({ subject: subject.trim(), body: body.trim() });
  }
}
