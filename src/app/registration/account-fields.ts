/*
 * Draws the inputs for a person's account and binds them to a form group that the parent owns. It
 * keeps no values itself, so it can be removed and drawn again without losing what was typed.
 * Whether the e-mail address can be edited depends on `isNew`.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { FormFields } from '../core/fields/form-fields';
import { UserGenders } from '../identity/user';
import { RegistrationFields } from './registration-fields';

/**
 * The error texts depend on the kind of error. An empty e-mail address makes the form invalid
 * without a message of its own, and the passwords are reported as different only once the
 * confirmation has some text. The hidden address is bound to the same control as the visible one,
 * so the group needs `email` in both cases.
 */
@Component({
  selector: 'qz-account-fields',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, ReactiveFormsModule],
  template: `
    <ng-container [formGroup]="fields()">
      @if (isNew()) {
        <mat-form-field subscriptSizing="fixed" hideRequiredMarker>
          <mat-label>Enter your email address</mat-label>
          <input matInput type="email" autocomplete="username" autocapitalize="none" formControlName="email" />
          @if (fields().controls.email.hasError('email')) {
            <mat-error>You must enter a valid email.</mat-error>
          }
        </mat-form-field>
      } @else {
        <!-- Tells password managers whose password this is. -->
        <input hidden autocomplete="username" formControlName="email" />
      }
      <mat-form-field subscriptSizing="fixed" hideRequiredMarker>
        <mat-label>Enter your name</mat-label>
        <input matInput autocomplete="name" formControlName="name" />
        <mat-error>You must enter a name.</mat-error>
      </mat-form-field>
      <mat-form-field subscriptSizing="fixed" hideRequiredMarker>
        <select matNativeControl aria-label="Select your gender" autocomplete="off" formControlName="gender">
          <option value="">Select your gender</option>
          @for (gender of genders; track gender) {
            <option [value]="gender">{{ gender }}</option>
          }
        </select>
      </mat-form-field>
      <mat-form-field subscriptSizing="fixed" hideRequiredMarker>
        <mat-label>Create a password (must be 8 characters)</mat-label>
        <input matInput type="password" autocomplete="new-password" formControlName="password" />
        @if (fields().controls.password.hasError('minlength')) {
          <mat-error>Your password must be at least 8 characters long.</mat-error>
        }
      </mat-form-field>
      <mat-form-field subscriptSizing="fixed" hideRequiredMarker>
        <mat-label>Confirm your password</mat-label>
        <input matInput type="password" autocomplete="new-password" formControlName="confirm_password" />
        @let confirmation = fields().controls.confirm_password;
        @if (confirmation.value && confirmation.hasError('differs')) {
          <mat-error>Your passwords do not match.</mat-error>
        }
      </mat-form-field>
    </ng-container>
  `,
  host: { class: 'stack' },
  styles: `
    :host {
      gap: 12px;
    }
  `,
})
export class AccountFields {
  /**
   * The inputs find their controls by name in this group, so renaming a control in
   * `registrationFields` means changing the template too.
   */
  readonly fields = input.required<RegistrationFields>();
  /** The person has no account yet, so they give their e-mail address here. */
  readonly isNew = input(false);

  /**
   * Each value serves both as the text of an option and as what is sent. The extra option with the
   * empty value stands for no choice, and the form leaves the gender out of the record then.
   */
  protected readonly genders = Object.values(UserGenders);
}
