/*
 * Shows the options of one `Level` in a select box and writes the choice straight back into that
 * level's `chosen` signal. No choice is held here, so the box empties whenever the level clears
 * `chosen` because its options changed. `picked` is a separate signal to the parent: the
 * `isUserInput` test keeps it silent when code, not the person, changes the selection.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MatSelectModule } from '@angular/material/select';
import { FormFields } from '../../../core/fields/form-fields';
import { Level } from './level';

@Component({
  selector: 'qz-level-select',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, MatSelectModule],
  host: { class: 'stack' },
  template: `
    <mat-form-field>
      <mat-label>{{ label() }}</mat-label>
      <mat-select [aria-label]="name()" [value]="level().chosen()" (valueChange)="level().chosen.set($event)">
        @for (option of level().options(); track option) {
          <mat-option [value]="option" (onSelectionChange)="$event.isUserInput && picked.emit()">
            {{ option.name }}
          </mat-option>
        }
      </mat-select>
    </mat-form-field>
  `,
})
export class LevelSelect<T> {
  readonly level = input.required<Level<T>>();
  readonly label = input.required<string>();
  /** What screen readers call it. */
  readonly name = input.required<string>();
  /** Emits also when the same option is picked again. */
  readonly picked = output();
}
