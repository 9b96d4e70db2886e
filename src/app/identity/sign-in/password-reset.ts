import { ChangeDetectionStrategy, Component, inject, input, model, output } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { FocusWhen } from '../../core/fields/focus-when';
import { FormFields } from '../../core/fields/form-fields';
import { injectApi } from '../../core/requests/api';
import { Server } from '../../core/requests/server';
import { task } from '../../core/tasks/task';

@Component({
  selector: 'qz-password-reset',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FocusWhen, FormFields, MatButton, ReactiveFormsModule],
  template: `
    <form class="stack" name="reset_form" (submit)="reset.run(); $event.preventDefault()">
      @if (begun()) {
        <h1>Password Reset Begun</h1>
        <p role="status">Password reset initiated. Please check your e-mail at {{ email().value }}</p>
      } @else {
        <h1>Reset Your Password</h1>
        <mat-form-field subscriptSizing="fixed" hideRequiredMarker>
          <mat-label>Email</mat-label>
          <input
            matInput
            type="email"
            name="reset_email"
            autocomplete="username"
            autocapitalize="none"
            enterkeyhint="send"
            [qzFocusWhen]="true"
            [formControl]="email()"
          />
        </mat-form-field>
      }
      <div class="actions">
        <button matButton type="button" (click)="remembered.emit()">I remembered!</button>
        @if (!begun()) {
          <button matButton="filled" [disabled]="email().invalid">Reset Password</button>
        }
      </div>
    </form>
  `,
  styles: `
    p {
      margin: 0;
    }
  `,
})
export class PasswordReset {
  readonly email = input.required<FormControl<string>>();
  /** The e-mail has been asked for. */
  readonly begun = model(false);
  readonly remembered = output();

  private readonly server = inject(Server);
  private readonly api = injectApi();
  private readonly analytics = inject(Analytics);

  /** A refusal is not shown: it would tell anyone who has an account here. */
  protected readonly reset = task(
    () => this.server.post(this.api`/api/v1/identity/insecure/reset-password`, { email: this.email().value }).done(),
    { done: () => this.confirm(), failed: () => undefined },
  );

  private confirm(): void {
    const email = this.email().value;
    this.analytics.setForUserAtLogin(email);
    this.analytics.record(AnalyticsEvents.userForgotPassword, { email, spa: true });
    this.begun.set(true);
  }
}
