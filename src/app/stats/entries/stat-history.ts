/*
 * Shows the recorded statistics as a table that can be searched, sorted and paged, with one tbody
 * per statistic. The rows come from the kind's list through statTable(), and each drawn row gets
 * its edit from a map kept here. That map is what lets an unfinished edit outlive its row when the
 * page turns. Until the first row arrives only the loading state is shown; afterwards the section
 * stays, even when it becomes empty.
 */
import {
  ChangeDetectionStrategy,
  Component,
  Injector,
  computed,
  inject,
  input,
  linkedSignal,
  runInInjectionContext,
} from '@angular/core';
import history from 'icons/history.svg';
import { Icon } from '../../core/icons/icon';
import { Loading } from '../../core/loading/loading';
import { SortBy } from '../../core/tables/sort-by';
import { TablePager } from '../../core/tables/table-pager';
import { TableSearch } from '../../core/tables/table-search';
import { injectStatsZone } from '../stat-dates';
import { TeamStat } from '../team-stat-repository';
import { RowEdit } from './row-edit';
import { StatEvent, StatKind } from './stat-kind';
import { StatRow } from './stat-row';
import { statTable } from './stat-table';

/** The list of recorded statistics. Each can be edited or deleted in its row. */
@Component({
  selector: 'qz-stat-history',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, Loading, SortBy, StatRow, TablePager, TableSearch],
  host: { class: 'contents' },
  template: `
    @if (hasHadRows()) {
      @let wording = kind().wording;
      <section class="card stack" [attr.aria-label]="wording.historyTitle">
        <h2 class="with-icon"><mat-icon [svg]="icons.history" />{{ wording.historyTitle }}</h2>
        <p class="hint">
          These are the values calculating your <strong>{{ event() ? 'EVENT' : 'ALL TIME' }}</strong>
          {{ wording.subject }}.
        </p>
        <qz-table-search [table]="table()" />
        <table class="table stacks" [attr.aria-label]="wording.historyTitle">
          <thead>
            <tr>
              @for (column of kind().columns; track column.title) {
                <th [qzSortBy]="table()" [column]="column.title">{{ column.title }}</th>
              }
              <th [qzSortBy]="table()" column="value" class="value">Value</th>
              <th [qzSortBy]="table()" column="date" class="date">Event/Date</th>
              <th class="action">Action</th>
            </tr>
          </thead>
          @for (stat of table().shown(); track stat.id) {
            <tbody [qzStatRow]="stat" [edit]="editOf(stat)" [kind]="kind()" [zone]="zone()"></tbody>
          }
        </table>
        <qz-loading [of]="list()" what="The statistics" [isEmpty]="table().found().length === 0"
          >No statistics found.</qz-loading
        >
        @if (list().isKnown()) {
          <qz-table-pager [table]="table()" unit="Stats" [rowName]="wording.rowName" />
        }
      </section>
    } @else {
      <qz-loading [of]="list()" what="The statistics" />
    }
  `,
  styleUrl: '../../core/tables/sort-chips.scss',
  styles: `
    /* No column moves when a row is edited, and none is measured. */
    table {
      table-layout: fixed;
    }

    .value {
      width: 10%;
    }

    .date {
      width: 24%;
    }

    .action {
      width: 96px;
    }
  `,
})
export class StatHistory<T extends TeamStat> {
  readonly kind = input.required<StatKind<T>>();
  /**
   * Only changes the wording of the hint. Which statistics are listed is settled by the kind's
   * list.
   */
  readonly event = input<StatEvent>();

  /**
   * Kept because editOf() is called from the template, after construction, when there is no
   * injection context to create an edit in.
   */
  private readonly injector = inject(Injector);
  /**
   * By the statistic's id, not its position, since sorting, searching and deleting move rows.
   * Entries stay as long as this component does.
   */
  private readonly edits = new Map<number, RowEdit<T>>();

  protected readonly icons = { history };
  protected readonly zone = injectStatsZone();
  protected readonly list = computed(() => this.kind().stats.list);
  /**
   * Built anew only for another kind or zone. Changed rows reach the existing table through the
   * list's signal, which statTable() passes on without reading it.
   */
  protected readonly table = computed(() => statTable(this.kind(), this.zone()));
  /**
   * Once true, it stays true. The first run has no `before`, so an empty list gives false; after
   * the last of some rows is deleted the source is false, but the value before was true and is
   * kept.
   */
  protected readonly hasHadRows = linkedSignal<boolean, boolean>({
    source: () => this.list().value().length > 0,
    computation: (hasRows, before) => hasRows || Boolean(before?.value),
  });

  /**
   * Must return the same object for the same id at each drawing, or what was entered would be
   * lost. A new edit keeps the kind that was current when it was created.
   */
  protected editOf({ id }: T): RowEdit<T> {
    const edit = this.edits.get(id) ?? runInInjectionContext(this.injector, () => new RowEdit(this.kind()));
    this.edits.set(id, edit);
    return edit;
  }
}
