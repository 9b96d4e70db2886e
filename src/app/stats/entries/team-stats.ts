/*
 * Joins the entry form and the history for a team's own statistics. Both get the same kind object,
 * so a statistic added in the form goes through the same StatRecords that the history lists. The
 * category select lives here and is projected into the form, which sees it only through `choices`.
 * An optional event narrows the list, and it also dates new statistics and marks what is reported
 * to analytics.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatSelectModule } from '@angular/material/select';
import { map } from 'rxjs';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { FormFields } from '../../core/fields/form-fields';
import { readList } from '../../core/loading/read';
import { TeamStore } from '../../team/team-store';
import { StatRecords } from '../stat-records';
import { TeamStat, TeamStatRepository } from '../team-stat-repository';
import { readStats } from './read-stats';
import { StatChoices, StatEntry } from './stat-entry';
import { StatHistory } from './stat-history';
import { StatEvent, StatKind, StatWording, categoryColumn, statProperties } from './stat-kind';

const wording: StatWording = {
  addTitle: 'Add Team Statistic',
  instruction: 'Select a category, add the value, and the select the date.',
  dateLabel: 'Enter date',
  addLabel: 'Add Team Stat',
  noCategories:
    'It looks like you have no team categories added. You need some categories to be able to add team statistics.',
  historyTitle: 'Team Statistic History',
  subject: 'team statistics',
  valuePlaceholder: 'Team Stat Value',
  rowName: 'Team Stats',
};

/** A team's own statistics: on their page, or those of one event in its report. */
@Component({
  selector: 'qz-team-stats',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, MatSelectModule, ReactiveFormsModule, StatEntry, StatHistory],
  host: { class: 'stack' },
  template: `
    <qz-stat-entry [kind]="kind" [event]="event()" [choices]="choices">
      <mat-form-field class="long">
        <mat-label>Category</mat-label>
        <mat-select [formControl]="category">
          @for (one of categories.value(); track one.id) {
            <mat-option [value]="one.id">{{ one.name }}</mat-option>
          }
        </mat-select>
        <mat-error>A category is required</mat-error>
      </mat-form-field>
    </qz-stat-entry>
    <qz-stat-history [kind]="kind" [event]="event()" />
  `,
})
export class TeamStats {
  readonly event = input<StatEvent>();

  private readonly token = inject(TeamStore).token;
  private readonly repository = inject(TeamStatRepository);

  /**
   * Must stand before `kind`, whose initializer uses it, as it does the repository and the token.
   */
  protected readonly categories = readList(() => this.repository.categories(this.token).all());
  /**
   * Holds only the id. The name is looked up in the categories when it is needed.
   */
  protected readonly category = new FormControl<number | null>(null, Validators.required);
  /**
   * Choosing the category with id 4 makes `chosen` { category: { id: 4 } }. Before the first
   * change it is undefined, since toSignal() starts that way.
   */
  protected readonly choices: StatChoices<TeamStat> = {
    control: this.category,
    chosen: toSignal(this.category.valueChanges.pipe(map((id) => (id === null ? undefined : { category: { id } })))),
    // The reset emits null, which turns `chosen` back to undefined and so makes the form
    // incomplete.
    clear: () => this.category.reset(),
  };

  /**
   * Created once, so the history keeps its table and edits. The event is handed to readStats() as
   * a signal, not as a value, because inputs aren't set yet while fields are initialized. A row
   * that takes a new category gets the whole object, unlike the form, which sends just the id.
   */
  protected readonly kind: StatKind<TeamStat> = {
    wording,
    categoryEditor: 'team.stats.teamStatCategories',
    noValue: undefined,
    categories: this.categories,
    columns: [categoryColumn(this.categories, (category): Partial<TeamStat> => ({ category }))],
    stats: new StatRecords(readStats(this.repository, this.event), this.repository.stats(this.token), {
      created: { event: AnalyticsEvents.teamStatCreated, toast: 'New Team Statistic created successfully!' },
      updated: { event: AnalyticsEvents.teamStatUpdated, toast: 'Team Statistic saved successfully!' },
      removed: { event: AnalyticsEvents.teamStatRemoved, toast: 'Team Statistic removed successfully!' },
      // Reads the event when the properties are asked for, not when the kind is created.
      properties: (stat) => statProperties(stat, this.event()),
    }),
  };
}
