/*
 * Offers the team's positions as a multiple choice, bound to a control that the caller owns. The
 * options come from TeamStore, so the caller passes nothing but the control.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatSelectModule } from '@angular/material/select';
import { FormFields } from '../../core/fields/form-fields';
import { TeamStore } from '../../team/team-store';

/** The positions that a category applies to. Only the team's own positions can be chosen. */
@Component({
  selector: 'qz-positions-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, MatSelectModule, ReactiveFormsModule],
  host: { class: 'contents' },
  template: `
    <mat-form-field class="long">
      <mat-label>Positions</mat-label>
      <mat-select multiple [formControl]="control()">
        @for (position of offered(); track position.id) {
          <mat-option [value]="position.name">{{ position.name }}</mat-option>
        }
      </mat-select>
    </mat-form-field>
  `,
})
export class PositionsField {
  /**
   * Holds the names of the chosen positions and not their ids, since an option's value is
   * position.name.
   */
  readonly control = input.required<FormControl<string[]>>();

  private readonly positions = inject(TeamStore).positions;

  /**
   * Positions marked is_default are left out. If Goalie has is_default false and another position
   * has it true, Goalie alone is offered.
   */
  protected readonly offered = computed(() => this.positions.value().filter(({ is_default }) => !is_default));
}
