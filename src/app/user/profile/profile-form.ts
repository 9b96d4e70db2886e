/*
 * Draws the inputs for the form group that `profileFields` makes, and writes what someone types
 * straight into that group. The component has no output and sends nothing itself: whoever binds
 * the group finds the values, errors and dirty flags in it. The `formControlName` texts in the
 * template have to match the keys of the group. Gender and birthday use `atOnce`, so a stored
 * value that is refused shows its error as soon as the form appears.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { ErrorStateMatcher } from '@angular/material/core';
import { FocusWhen } from '../../core/fields/focus-when';
import { FormFields } from '../../core/fields/form-fields';
import { UserGenders } from '../../identity/user';
import { ProfileFields, UNKNOWN_GENDER } from './profile-fields';

@Component({
  selector: 'qz-profile-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FocusWhen, FormFields, ReactiveFormsModule],
  template: `
    <div class="fields" [formGroup]="fields()">
      <mat-form-field class="whole-row">
        <mat-label>Name...</mat-label>
        <input matInput formControlName="name" />
      </mat-form-field>
      <mat-form-field>
        <mat-label>Email...</mat-label>
        <input matInput type="email" autocapitalize="none" formControlName="email" />
        <mat-error>You must enter a valid email.</mat-error>
      </mat-form-field>
      <mat-form-field>
        <mat-label>Telephone...</mat-label>
        <input matInput type="tel" formControlName="telephone" />
      </mat-form-field>
      <mat-form-field>
        <mat-label>Select your gender</mat-label>
        <select matNativeControl formControlName="gender" [errorStateMatcher]="atOnce">
          <option [value]="noGender()">Select your gender</option>
          @for (gender of genders; track gender) {
            <option [value]="gender">{{ gender }}</option>
          }
        </select>
        <mat-error>Please select your gender.</mat-error>
      </mat-form-field>
      <mat-form-field>
        <mat-label>Birthday MM/DD/YYYY...</mat-label>
        <input matInput formControlName="dob_string" [errorStateMatcher]="atOnce" [qzFocusWhen]="true" />
        <mat-error>Please choose a year between 1900 and the current year.</mat-error>
      </mat-form-field>
    </div>
  `,
  styles: `
    .whole-row {
      grid-column: 1 / -1;
    }
  `,
})
export class ProfileForm {
  /**
   * Form values aren't signals, so `noGender` is worked out for each group that is bound, and not
   * again while someone picks. For a group that starts with "Unknown", the list's first entry
   * keeps that value after a gender is picked, and going back to it brings the error back.
   */
  readonly fields = input.required<ProfileFields>();

  /**
   * The same text is an option's value and its label, so what someone reads in the list is what
   * the control holds.
   */
  protected readonly genders = Object.values(UserGenders);
  /** The value of the list's first entry: the service has two ways to store that someone hasn't said. */
  protected readonly noGender = computed(() => (this.fields().value.gender === UNKNOWN_GENDER ? UNKNOWN_GENDER : ''));
  /** Shows errors before someone has touched the field, since they keep the form from being saved. */
  protected readonly atOnce: ErrorStateMatcher = { isErrorState: (field) => field?.invalid ?? false };
}
