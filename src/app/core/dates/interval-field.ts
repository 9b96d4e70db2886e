/*
 * Draws a number input and a list of units over two form controls that the parent owns. What is
 * typed or chosen goes straight into those controls, so the field has no outputs and the parent
 * reads values and validity from its own form.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatSelectModule } from '@angular/material/select';
import { FormFields } from '../fields/form-fields';
import { ReadableNumber } from '../fields/readable-number';
import { IntervalUnit, intervalChoices } from './interval-choices';

/** How long before an event something happens: a number with its unit. */
@Component({
  selector: 'qz-interval-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, MatSelectModule, ReactiveFormsModule, ReadableNumber],
  template: `
    <div>
      <mat-form-field>
        <mat-label>{{ label() }}</mat-label>
        <input matInput qzReadableNumber type="number" min="1" [formControl]="interval()" />
        <mat-error>Enter a whole number from 1.</mat-error>
      </mat-form-field>
      <mat-form-field>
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
    div {
      display: flex;
      flex-wrap: wrap;
      align-items: start;
      gap: 8px 4px;
    }

    mat-form-field {
      flex: 3 1 152px;
    }

    mat-form-field + mat-form-field {
      flex: 2 1 104px;
    }

    p {
      margin: 4px 16px 0;
      font: var(--mat-sys-body-small);
    }
  `,
})
export class IntervalField {
  /**
   * Also names the list of units for screen readers: "Reminder" makes it "Reminder unit".
   */
  readonly label = input.required<string>();
  /**
   * The `min` in the template makes Angular add a minimum check to this control, so 0 is invalid.
   * An empty input passes that check; a parent that needs a number has to require it.
   */
  readonly interval = input.required<FormControl<number | null | undefined>>();
  /**
   * Holds the stored value, such as "days", not the name shown in the list.
   */
  readonly unit = input.required<FormControl<IntervalUnit | null | undefined>>();
  /**
   * The same array for every field, so it must not be changed here.
   */
  protected readonly choices = intervalChoices;
}
