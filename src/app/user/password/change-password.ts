/*
 * Lets a person set a new password, proving their right to it with either the current password or
 * a reset code from an e-mail. The route decides which proof is asked for, and the form keeps both
 * kinds in the same control. A valid submit runs the `changing` task, which sends the request,
 * raises the toast and, on success, leads on to the home page. After a failure, the list above the
 * form appears only if it has something to add to that toast.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { UIRouterGlobals } from '@uirouter/angular';
import lock from 'icons/lock.svg';
import { FormFields } from '../../core/fields/form-fields';
import { Icon } from '../../core/icons/icon';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { formTask } from '../../core/tasks/task';
import { FailureList } from '../../core/telling/failure-list';
import { CurrentUser } from '../../identity/current-user';
import { newPasswordFields } from '../../identity/new-password';
import { UserProfileService } from '../../identity/user-profile-service';

/**
 * The form is inert while a change is running, so the fields can't be edited and a second submit
 * can't start from it. The submit handler checks validity itself and does not rely on the disabled
 * button alone.
 */
@Component({
  selector: 'qz-change-password',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FailureList, FormFields, Icon, MatButton, ReactiveFormsModule],
  host: { class: 'page narrow stack' },
  template: `
    <h1 class="with-icon"><mat-icon [svg]="icons.lock" />Change Password</h1>
    <qz-failure-list [failure]="failure()" withStatus />
    <form
      class="card stack"
      [formGroup]="fields"
      [inert]="changing.running()"
      (ngSubmit)="fields.valid && changing.run()"
    >
      <!-- Tells password managers whose password this is. -->
      <input hidden autocomplete="username" [value]="user().email ?? ''" />
      @if (hasResetCode) {
        <mat-form-field>
          <mat-label>Reset Code</mat-label>
          <input matInput autocomplete="off" autocapitalize="none" formControlName="proof" />
          <mat-error>{{ 'The reset code that was sent  by email is required.' }}</mat-error>
        </mat-form-field>
      } @else {
        <mat-form-field>
          <mat-label>Current Password</mat-label>
          <input matInput type="password" autocomplete="current-password" formControlName="proof" />
          <mat-error>Please provide your current password.</mat-error>
        </mat-form-field>
      }
      <mat-form-field>
        <mat-label>New Password</mat-label>
        <input matInput type="password" autocomplete="new-password" formControlName="password" />
        @if (fields.controls.password.hasError('required')) {
          <mat-error>A new password is required.</mat-error>
        } @else {
          <mat-error>Your new password must be at least 8 characters long.</mat-error>
        }
      </mat-form-field>
      <mat-form-field>
        <mat-label>Confirm Password</mat-label>
        <input matInput type="password" autocomplete="new-password" formControlName="confirmation" />
        @if (fields.controls.confirmation.hasError('required')) {
          <mat-error>You must confirm your new password.</mat-error>
        }
        @if (fields.controls.confirmation.hasError('differs')) {
          <mat-error>Your passwords do not match.</mat-error>
        }
      </mat-form-field>
      <div class="actions">
        <button matButton="filled" [disabled]="fields.invalid || changing.running()">Change Password</button>
      </div>
    </form>
  `,
})
export class ChangePassword {
  private readonly profiles = inject(UserProfileService);
  private readonly leadOn = injectLeadOn();

  protected readonly icons = { lock };
  protected readonly user = inject(CurrentUser).user;
  /**
   * Any value of `useCode` other than null or undefined counts, even false. It is read once, when
   * the component is created, so a later change of the parameter does not swap the field.
   */
  protected readonly hasResetCode = (inject(UIRouterGlobals).params['useCode'] ?? null) !== null;
  /**
   * `proof` is the reset code or the current password, depending on `hasResetCode`; both branches
   * of the template bind to this one control. The controls `password` and `confirmation` come from
   * `newPasswordFields`, and the template relies on their errors `required` and `differs`.
   */
  protected readonly fields = new FormGroup({
    proof: new FormControl('', { nonNullable: true, validators: Validators.required }),
    ...newPasswordFields(),
  });

  protected readonly changing = formTask('Your password', 'changed', () => this.changePassword(), {
    says: {
      success: 'Your password was successfully changed.',
      failure: 'There was an error changing your password. Please try again.',
    },
    // Runs only after a success. The promise of the navigation is dropped on purpose with `void`,
    // as nothing here waits for it.
    done: () => void this.leadOn('user.home'),
  });
  /** What there is to know beyond the toast: the service's own words, or that the password may have been changed. */
  protected readonly failure = computed(() => {
    const failure = this.changing.failure();
    // A 400 without words gives null, because the toast has already said all there is. A 504 is
    // shown, since its kind is `unclear` and the person should check whether the password was
    // changed.
    return failure && (failure.words.length > 0 || failure.kind === 'unclear') ? failure : null;
  });

  private changePassword() {
    const { proof, password, confirmation } = this.fields.getRawValue();
    // Exactly one of the two keys is sent. Spaces around a code are dropped, as they easily slip
    // in when it is copied from an e-mail: " 123 " becomes "123". A password goes out as typed,
    // because spaces may belong to it.
    const right = this.hasResetCode ? { resetCode: proof.trim() } : { current: proof };
    return this.profiles.changePassword({ ...right, new: password, confirm: confirmation });
  }
}
