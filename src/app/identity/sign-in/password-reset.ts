/*
 * Asks for the address to which a new password should go and, once that is done, says where the
 * mail went. The state is in the `ResetRequest` given by the parent: the field edits its `email`,
 * submitting runs its `sending`, and `sentTo` chooses between the two views. The component can
 * thus be destroyed and created again without losing anything.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { FocusWhen } from '../../core/fields/focus-when';
import { PlainFields } from '../../core/fields/plain-fields';
import { FailureList } from '../../core/telling/failure-list';
import { ResetRequest } from './reset-request';

/**
 * `preventDefault` keeps the browser from loading a page on submit. While the address is invalid
 * the disabled button also stops the Enter key from submitting.
 */
@Component({
  selector: 'qz-password-reset',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FailureList, FocusWhen, MatButton, PlainFields, ReactiveFormsModule],
  template: `
    <form class="stack" name="reset_form" (submit)="request().sending.run(); $event.preventDefault()">
      @if (request().sentTo()) {
        <h1>Password Reset Begun</h1>
        <p role="status">Password reset initiated. Please check your e-mail at {{ request().sentTo() }}</p>
      } @else {
        <h1>Reset Your Password</h1>
        <qz-failure-list [failure]="request().sending.failure()" />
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
            [formControl]="request().email"
          />
        </mat-form-field>
      }
      <div class="actions">
        <button matButton type="button" (click)="remembered.emit()">I remembered!</button>
        @if (!request().sentTo()) {
          <button matButton="filled" [disabled]="request().email.invalid">Reset Password</button>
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
  readonly request = input.required<ResetRequest>();
  /**
   * Closing the view is left to the parent.
   */
  readonly remembered = output();
}
