/*
 * Lets a team add categories for its results, either from a list of defaults or by hand, and edit,
 * reorder and remove the stored ones. A choice from the list fills a category form, and it is this
 * form, not the choice, that is checked and sent; its fields are shown just for Other. The stored
 * categories are sorted by the orders typed in their rows, with the stored order as fallback, so a
 * row moves before it is saved.
 */
import { ChangeDetectionStrategy, Component, Injector, afterNextRender, computed, inject, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatSelectModule } from '@angular/material/select';
import { Additions } from '../../core/adding/additions';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { FormFields } from '../../core/fields/form-fields';
import { ReadableNumber } from '../../core/fields/readable-number';
import { Loading } from '../../core/loading/loading';
import { readList } from '../../core/loading/read';
import { TeamStore } from '../../team/team-store';
import { AddForm } from '../add-form';
import { ChangeReports, StatRecords } from '../stat-records';
import { StatCategory, TeamStatRepository } from '../team-stat-repository';
import { CategoryFields } from './category-fields';
import { CategoryWording, categoryForm, categoryProperties, newCategory } from './category-form';
import { placeOf } from './place-of';
import { StatCategoryForm } from './stat-category-form';

/**
 * Partial because Other brings no abbreviation or type.
 */
type Default = Partial<StatCategory>;

/**
 * A constant of its own, as choose and the template recognize it by identity: another object with
 * the same name would not count as Other.
 */
const other: Default = { name: 'Other' };
/**
 * The entries before Other carry a name, an abbreviation and a type, so the form is filled without
 * its fields being shown.
 */
const teamStatCategoryDefaults: Default[] = [
  { name: 'Wins', abbreviation: 'W', type: 0 },
  { name: 'Losses', abbreviation: 'L', type: 0 },
  { name: 'Ties', abbreviation: 'T', type: 0 },
  { name: 'Overtime Losses', abbreviation: 'OTL', type: 0 },
  other,
];

const wording: CategoryWording = {
  name: 'Name',
  required: { name: 'A name is required', abbreviation: 'An abbreviation is required', type: 'A type is required' },
};

const reports: ChangeReports<StatCategory> = {
  created: {
    event: AnalyticsEvents.teamStatCategoryCreated,
    toast: 'New Team Statistic Category created successfully!',
  },
  updated: { event: AnalyticsEvents.teamStatCategoryUpdated, toast: 'Team Statistic Category saved successfully!' },
  removed: { event: AnalyticsEvents.teamStatCategoryRemoved, toast: 'Team Statistic Category removed successfully!' },
  properties: categoryProperties,
};

/** The measures in which a team's results are counted. */
@Component({
  selector: 'qz-team-stat-categories',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddForm,
    CategoryFields,
    FormFields,
    Loading,
    MatSelectModule,
    ReactiveFormsModule,
    ReadableNumber,
    StatCategoryForm,
  ],
  host: { class: 'stack' },
  template: `
    <section class="card stack" aria-label="Add Team Category">
      <h2>Add Team Category</h2>
      <p class="hint">
        Select a category to add. If you choose 'other' you must provide a name, abbreviation and the type.
      </p>
      <qz-add-form [additions]="additions" [isComplete]="form.valid">
        <mat-form-field class="long">
          <mat-label>Category</mat-label>
          <mat-select [formControl]="choice" (selectionChange)="choose($event.value)">
            @for (one of defaults; track one) {
              <mat-option [value]="one">{{ one.name }}</mat-option>
            }
          </mat-select>
          <mat-error>A category is required</mat-error>
        </mat-form-field>
        @if (choice.value === other) {
          <qz-category-fields [form]="form" [wording]="wording" />
        }
      </qz-add-form>
    </section>
    <section class="card stack" aria-label="Team Categories">
      <h2>Team Categories</h2>
      <p class="hint">Edit a category by changing the values. The order is set left to right, ascending.</p>
      <qz-loading [of]="categories.list" what="The categories" [isEmpty]="inOrder().length === 0"
        >There are none yet.</qz-loading
      >
      @for (category of inOrder(); track category.id) {
        <qz-stat-category-form
          #row
          [category]="category"
          [records]="categories"
          [wording]="wording"
          (ordered)="move(category, $event)"
        >
          <mat-form-field class="short">
            <mat-label>Order</mat-label>
            <input matInput qzReadableNumber type="number" [formControl]="row.form.controls.list_order" />
          </mat-form-field>
        </qz-stat-category-form>
      }
    </section>
  `,
})
export class TeamStatCategories {
  private readonly requests = inject(TeamStatRepository).categories(inject(TeamStore).token);
  private readonly injector = inject(Injector);
  /** The orders in the rows' fields, saved or not, by the categories' ids. */
  private readonly typedOrders = signal<Record<number, number | undefined>>({});

  protected readonly defaults = teamStatCategoryDefaults;
  protected readonly other = other;
  protected readonly wording = wording;
  protected readonly categories = new StatRecords(
    readList(() => this.requests.all()),
    this.requests,
    reports,
  );
  /**
   * Copies the list first, because sort works in place and would change the array that the list
   * holds. With stored orders 1, 2 and 3, typing 0 in the last row puts it first. Categories with
   * equal orders, or with none, keep the sequence in which they were read.
   */
  protected readonly inOrder = computed(() =>
    [...this.categories.list.value()].sort((one, next) => this.placeOf(one) - this.placeOf(next)),
  );

  /**
   * Stands outside the form below, whose validity alone decides whether the entry is complete.
   */
  protected readonly choice = new FormControl<Default | null>(null, Validators.required);
  protected readonly form = categoryForm();
  /**
   * An entry here consists of the choice and the form, so both are read, put back and cleared
   * together.
   */
  protected readonly additions = new Additions({
    values: () => ({ choice: this.choice.value, category: this.form.getRawValue() }),
    // Puts an entry back. The choice has to come along, or the fields of an entry made with Other
    // would stay hidden.
    fill: ({ choice, category }) => {
      this.choice.reset(choice);
      this.form.reset(category);
      // The reset leaves the form pristine, although the entry put back is input that is not
      // stored yet.
      this.form.markAsDirty();
    },
    clear: () => {
      this.choice.reset();
      this.form.reset();
    },
    // Taken from the form, so a category entered by hand goes by the name that was typed and not
    // by Other.
    nameOf: ({ category }) => category.name.trim(),
    send: ({ category }) => this.categories.add(newCategory(category)),
  });

  protected choose(chosen: Default): void {
    // Wins fills in the name Wins, the abbreviation W and type 0. Other empties the form instead,
    // so that its own name does not end up in the field. Either way, what was typed before is
    // dropped.
    this.form.reset(chosen === other ? {} : chosen);
  }

  /** Moves a row to its new place, but not while its field is empty: that would take the caret out of it. */
  protected move(category: StatCategory, order: StatCategory['list_order']): void {
    // An empty field gives null and is skipped. So is an order that the row already has, as when
    // the row opens and its form reports the stored order; without this check, opening a row would
    // count as typing.
    if (typeof order !== 'number' || order === this.placeOf(category)) return;
    // Has to be read before the orders change, because an element loses the focus when its row is
    // moved in the document.
    const field = document.activeElement as HTMLElement | null;
    // A new object is needed: a signal compares by identity and would not notice a change inside
    // the old one.
    this.typedOrders.update((orders) => ({ ...orders, [category.id]: order }));
    // The rows have been moved by the time this runs. The injector is passed because an event
    // handler runs outside an injection context.
    afterNextRender(() => field?.focus(), { injector: this.injector });
  }

  private placeOf(category: StatCategory): number {
    // A typed order of 0 counts, since ?? passes over just null and undefined. With a stored order
    // of 3, typing 0 gives 0 and typing nothing gives 3; with neither, the category goes last.
    return this.typedOrders()[category.id] ?? placeOf(category);
  }
}
