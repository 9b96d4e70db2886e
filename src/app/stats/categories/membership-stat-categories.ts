/*
 * Lets a team add, edit and remove the categories of its players' statistics. One StatRecords
 * holds the list: the form for adding sends through it by way of Additions, and the row of a
 * stored category saves and removes through it too. A row owns its form, and the template here
 * reaches into it by reference to add the fields for order and positions. The positions on offer
 * are read by TeamStore, so a failure of that read is shown here with a way to repeat it.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { Additions } from '../../core/adding/additions';
import { reactiveEntry } from '../../core/adding/reactive-entry';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { FormFields } from '../../core/fields/form-fields';
import { LoadFailed } from '../../core/loading/load-failed';
import { Loading } from '../../core/loading/loading';
import { readList } from '../../core/loading/read';
import { TeamStore } from '../../team/team-store';
import { AddForm } from '../add-form';
import { MembershipStatCategory, MembershipStatRepository } from '../membership-stat-repository';
import { ChangeReports, StatRecords } from '../stat-records';
import { CategoryFields } from './category-fields';
import { CategoryWording, categoryForm, categoryProperties, newCategory } from './category-form';
import { PositionsField } from './positions-field';
import { StatCategoryForm } from './stat-category-form';

const wording: CategoryWording = {
  name: 'Category Name',
  required: {
    name: 'A category name is required',
    abbreviation: 'A category abbreviation is required',
    type: 'A category type is required',
  },
};

/**
 * Handed to StatRecords, which gets the event and the toast for creating, updating and removing
 * from here.
 */
const reports: ChangeReports<MembershipStatCategory> = {
  created: {
    event: AnalyticsEvents.membershipStatCategoryCreated,
    toast: 'Player Statistic Category created successfully!',
  },
  updated: { event: AnalyticsEvents.membershipStatCategoryUpdated, toast: 'Player Statistic saved successfully!' },
  removed: {
    event: AnalyticsEvents.membershipipStatCategoryRemoved,
    toast: 'Player Statistic Category removed successfully!',
  },
  // Positions are reported for players' categories alone, so they are added to the properties that
  // both kinds share.
  properties: (category) => ({ ...categoryProperties(category), 'statCategory positions': category.positions }),
};

/** The measures that a team records for each player. */
@Component({
  selector: 'qz-membership-stat-categories',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddForm,
    CategoryFields,
    FormFields,
    LoadFailed,
    Loading,
    PositionsField,
    ReactiveFormsModule,
    StatCategoryForm,
  ],
  host: { class: 'stack' },
  template: `
    <section class="card stack" aria-label="Add Player Category">
      <h2>Add Player Category</h2>
      <p class="hint">Input category name, abbreviation, type, and select the positions the category applies to.</p>
      <qz-add-form [additions]="additions" [isComplete]="form.valid">
        <qz-category-fields [form]="form" [wording]="wording" />
        <qz-positions-field [control]="form.controls.positions" />
      </qz-add-form>
      @if (team.positions.failure()) {
        <qz-load-failed what="The positions" (again)="team.positions.reload()" />
      }
    </section>
    <qz-loading [of]="categories.list" what="The categories" />
    @if (categories.list.value().length > 0) {
      <section class="card stack" aria-label="Player Categories">
        <h2>Player Categories</h2>
        <p class="hint">Edit a category by changing the values. The order is set left to right, ascending.</p>
        @for (category of categories.list.value(); track category.id) {
          <qz-stat-category-form #row [category]="category" [records]="categories" [wording]="wording">
            <mat-form-field class="short">
              <mat-label>Order</mat-label>
              <input matInput inputmode="numeric" [formControl]="row.form.controls.list_order" />
            </mat-form-field>
            <qz-positions-field [control]="row.form.controls.positions" />
          </qz-stat-category-form>
        }
      </section>
    }
  `,
})
export class MembershipStatCategories {
  protected readonly team = inject(TeamStore);
  /**
   * Reads team and is read by categories, so it has to stay between them: fields are initialized
   * in the order in which they are written.
   */
  private readonly requests = inject(MembershipStatRepository).categories(this.team.token);

  protected readonly wording = wording;
  /**
   * The request is handed over as a function, which leaves it to readList when and how often to
   * make it.
   */
  protected readonly categories = new StatRecords(
    readList(() => this.requests.all()),
    this.requests,
    reports,
    ['positions'],
  );

  /**
   * Serves for adding; the rows build their own forms with the same function.
   */
  protected readonly form = categoryForm();
  protected readonly additions = new Additions({
    ...reactiveEntry(() => this.form),
    // Trimmed as in newCategory, so an entry typed with spaces around Goals goes by the name that
    // is sent.
    nameOf: ({ name }) => name.trim(),
    // Since newCategory leaves the positions out, they are put back here. They come from the
    // entered values and not from the form, which may hold the next entry by then. Goals with
    // abbreviation G, type 0 and nothing chosen gives those three values and an empty list of
    // positions.
    send: (entered) => this.categories.add({ ...newCategory(entered), positions: entered.positions }),
  });
}
