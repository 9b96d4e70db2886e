/*
 * Draws an input for a whole number and, if a unit control is given, a select beside it. The
 * controls belong to the caller, who can make the number with wholeNumber() and passes them in, so
 * values and validity stay in the caller's form.
 */
import { Component, input } from '@angular/core';
import { AbstractControl, FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatFormFieldModule } from '@angular/material/form-field';
import { MatInput } from '@angular/material/input';
import { MatSelectModule } from '@angular/material/select';
import { intervalChoices } from '../../core/dates/interval-choices';
import { IntervalUnit } from '../team';

/** A whole number, of hours, days or weeks where it has a unit; what stands inside explains it. */
@Component({
  selector: 'qz-number-field',
  imports: [MatFormFieldModule, MatInput, MatSelectModule, ReactiveFormsModule],
  template: `
    <div class="fields">
      <mat-form-field appearance="outline" subscriptSizing="dynamic">
        <mat-label>{{ label() }}</mat-label>
        <input matInput type="number" [min]="least()" [formControl]="number()" />
        <mat-error>Enter a whole number from {{ least() }}.</mat-error>
      </mat-form-field>
      @if (unit(); as unit) {
        <mat-form-field appearance="outline" subscriptSizing="dynamic">
          <mat-select [aria-label]="label() + ' Unit'" [formControl]="unit">
            @for (choice of intervalChoices; track choice.value) {
              <mat-option [value]="choice.value">{{ choice.name }}</mat-option>
            }
          </mat-select>
        </mat-form-field>
      }
    </div>
    <p class="hint"><ng-content /></p>
  `,
  styles: `
    .fields {
      display: grid;
      grid-auto-columns: minmax(0, 1fr);
      grid-auto-flow: column;
      gap: 8px;
    }

    p {
      margin: 4px 16px 0;
      font: var(--mat-sys-body-small);
    }
  `,
})
export class NumberField {
  readonly label = input.required<string>();
  /**
   * Emptying the input sets null, which wholeNumber() accepts.
   */
  readonly number = input.required<FormControl<number | null>>();
  /**
   * Sets the input's min and the number in the error text. It should equal the limit given to
   * wholeNumber(): with wholeNumber(0) and the default of 1 here, the message would ask for a
   * number from 1.
   */
  readonly least = input(1);
  /**
   * The template tests for the control and not its value, so the select also appears while no unit
   * is chosen yet.
   */
  readonly unit = input<FormControl<IntervalUnit | undefined>>();
  protected readonly intervalChoices = intervalChoices;
}

/** May stay empty. */
export const wholeNumber = (least: number) =>
  new FormControl<number | null>(null, [
    Validators.min(least),
    ({ value }: AbstractControl) => (value === null || Number.isInteger(value) ? null : { whole: true }),
  ]);
