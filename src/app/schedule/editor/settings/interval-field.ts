/*
 * Shows a number field and a unit list side by side, each bound to its own control from the
 * parent, with the parent's content as a hint below. The two values are never combined here: 2
 * days stays a 2 in one control and "days" in the other.
 */
import { Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatInputModule } from '@angular/material/input';
import { MatSelectModule } from '@angular/material/select';
import { IntervalUnit } from '../../../team/team';

/**
 * `value` is what goes into the unit control, and `name` is only shown. A control value that
 * matches none of these leaves the list without a selection.
 */
const intervalChoices = [
  { name: 'Hours', value: 'hours' },
  { name: 'Days', value: 'days' },
  { name: 'Weeks', value: 'weeks' },
];

/** How long before the event something happens: a number with its unit. */
@Component({
  selector: 'qz-interval-field',
  imports: [MatInputModule, MatSelectModule, ReactiveFormsModule],
  template: `
    <div class="pair">
      <mat-form-field appearance="outline" subscriptSizing="dynamic">
        <mat-label>{{ label() }}</mat-label>
        <input matInput type="number" min="1" required [formControl]="interval()" />
      </mat-form-field>
      <mat-form-field appearance="outline" subscriptSizing="dynamic">
        <mat-select [aria-label]="label() + ' unit'" [formControl]="unit()">
          @for (choice of choices; track choice.value) {
            <mat-option [value]="choice.value">{{ choice.name }}</mat-option>
          }
        </mat-select>
      </mat-form-field>
    </div>
    <p class="hint"><ng-content /></p>
  `,
  styles: `
    .pair {
      display: grid;
      grid-template-columns: 3fr 2fr;
      gap: 4px;
    }

    p {
      margin: 4px 16px 0;
      font: var(--mat-sys-body-small);
    }
  `,
})
export class IntervalField {
  readonly label = input.required<string>();
  /**
   * `required` and `min="1"` in the template add validators to this control, so an empty field or
   * a 0 makes it invalid.
   */
  readonly interval = input.required<FormControl<number | null | undefined>>();
  readonly unit = input.required<FormControl<IntervalUnit | null | undefined>>();
  protected readonly choices = intervalChoices;
}
