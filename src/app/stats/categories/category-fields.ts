/*
 * Shows the name, abbreviation and type of a category by binding fields straight to the controls
 * of the form it is given, so what is typed lands in the caller's form and nothing has to be
 * passed back. Content given to it appears between the abbreviation and the type.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatSelectModule } from '@angular/material/select';
import { FormFields } from '../../core/fields/form-fields';
import { CategoryForm, CategoryWording, statCategoryTypes } from './category-form';

/** The fields that every category has. Further ones can be given as content. */
@Component({
  selector: 'qz-category-fields',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, MatSelectModule, ReactiveFormsModule],
  host: { class: 'contents' },
  template: `
    @let fields = form().controls;
    <mat-form-field class="long">
      <mat-label>{{ wording().name }}</mat-label>
      <input matInput [formControl]="fields.name" />
      <mat-error>{{ wording().required.name }}</mat-error>
    </mat-form-field>
    <mat-form-field>
      <mat-label>Abbreviation</mat-label>
      <input matInput [formControl]="fields.abbreviation" />
      <mat-error>{{ wording().required.abbreviation }}</mat-error>
    </mat-form-field>
    <ng-content />
    <mat-form-field>
      <mat-label>Type</mat-label>
      <mat-select [formControl]="fields.type">
        @for (type of types; track type.value) {
          <mat-option [value]="type.value">{{ type.name }}</mat-option>
        }
      </mat-select>
      <mat-error>{{ wording().required.type }}</mat-error>
    </mat-form-field>
  `,
})
export class CategoryFields {
  /**
   * Owned by the caller, who resets and reads it. The controls list_order and positions get no
   * field here, so a caller that needs them adds its own.
   */
  readonly form = input.required<CategoryForm>();
  readonly wording = input.required<CategoryWording>();

  /**
   * A template reaches members of its class but not constants of the module.
   */
  protected readonly types = statCategoryTypes;
}
