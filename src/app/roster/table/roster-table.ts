/*
 * Shows members in a table that can be sorted, searched and paged, with as many columns as its
 * measured width allows. The width splits the columns into those in the rows and those listed
 * below an opened row; header, rows and grid widths all follow from that split. One `TableView`
 * holds the state that the search box, the column headers and the pager change, and gives back the
 * rows to show. Focus events tell it which member is in use.
 */
import { ChangeDetectionStrategy, Component, DOCUMENT, computed, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject, debounceTime } from 'rxjs';
import { injectElementWidth } from '../../core/layout/element-size';
import { Loading } from '../../core/loading/loading';
import { Progress } from '../../core/loading/read';
import { SortBy } from '../../core/tables/sort-by';
import { TablePager } from '../../core/tables/table-pager';
import { TableSearch } from '../../core/tables/table-search';
import { TableView } from '../../core/tables/table-view';
import { TeamStore } from '../../team/team-store';
import { RosterMember } from '../roster-member';
import { moreColumn, rosterColumns, searchText } from './roster-columns';
import { RosterRow } from './roster-row';

/** How long rows wait before they move after someone has left one, so that the next press hits what it aimed at. */
const MOVING_DELAY = 300;

@Component({
  selector: 'qz-roster-table',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Loading, RosterRow, SortBy, TablePager, TableSearch],
  template: `
    <div class="top">
      <div class="title"><ng-content /></div>
      <qz-table-search [table]="table" />
    </div>
    <div class="table" role="table" [attr.aria-label]="label()" [style.--columns]="widths()">
      <div role="rowgroup">
        <div role="row" class="head">
          @for (column of inRows(); track column.name) {
            @if (column.order) {
              <div [class]="column.name" [qzSortBy]="table" [column]="column.name">{{ column.title }}</div>
            } @else {
              <div role="columnheader" [class]="column.name">
                <span [class.visually-hidden]="column.name === 'more'">{{ column.title }}</span>
              </div>
            }
          }
        </div>
      </div>
      <div (focusout)="focused.next(null)">
        @for (member of table.shown(); track member.id) {
          <qz-roster-row [member]="member" [columns]="inRows()" [listed]="listed()" (focusin)="use(member)" />
        }
      </div>
    </div>
    <qz-loading [of]="load()" [what]="label()" [isEmpty]="table.found().length === 0">{{
      members().length === 0 ? 'There are none yet.' : 'Nobody matches the search.'
    }}</qz-loading>
    @if (members().length > 0) {
      <qz-table-pager [table]="table" />
    }
  `,
  styleUrl: './roster-table.scss',
})
export class RosterTable {
  readonly members = input.required<readonly RosterMember[]>();
  readonly load = input.required<Progress>();
  readonly label = input.required<string>();

  private readonly document = inject(DOCUMENT);
  private readonly isManager = inject(TeamStore).isManager;

  private readonly width = injectElementWidth();
  /**
   * Players don't get the rating, and as the search reads these columns too, they can't find
   * anyone by it either.
   */
  private readonly columns = computed(() => rosterColumns.filter(({ name }) => name !== 'rating' || this.isManager()));
  /** The columns without room in the rows. */
  protected readonly listed = computed(() => this.columns().filter(({ from }) => from > this.width()));
  /**
   * A column fits if its `from` equals the width exactly. For a player at 800 pixels, just the
   * secondary position is listed, so `more` is added at the end.
   */
  protected readonly inRows = computed(() => {
    const fitting = this.columns().filter(({ from }) => from <= this.width());
    return this.listed().length > 0 ? [...fitting, moreColumn] : fitting;
  });
  /**
   * The grid's column sizes, in the same order as the cells. At 600 pixels this is 'minmax(0,
   * 2.5fr) 76px 48px' for name, jersey and more.
   */
  protected readonly widths = computed(() =>
    this.inRows()
      .map(({ width }) => width)
      .join(' '),
  );

  /**
   * Takes the `members` signal and not its value, so the view follows the input. This initializer
   * reads the field, which must therefore be declared above it.
   */
  protected readonly table = new TableView<RosterMember>({
    rows: this.members,
    sorting: { column: 'name', isDescending: false },
    sortValues: Object.fromEntries(
      rosterColumns.map(({ name, order }) => [name, ({ saver }) => order?.(saver.record())]),
    ),
    // Includes the listed columns, so a search finds the same members at every width.
    searchText: ({ saver }) => searchText(saver.record(), this.columns()),
  });
  /**
   * A member when the focus enters its row, null when it leaves one.
   */
  protected readonly focused = new Subject<RosterMember | null>();

  /**
   * Going from one row to another sends null and then the new member. The pause lets just the last
   * one through, so the rows aren't released in between.
   */
  constructor() {
    this.focused.pipe(debounceTime(MOVING_DELAY), takeUntilDestroyed()).subscribe((member) => {
      // If the window has lost the focus, the person may come back to the same field.
      if (this.document.hasFocus()) this.table.inUse.set(member);
    });
  }

  protected use(member: RosterMember): void {
    // The first member is held at once. If another one is still held, the change waits for the
    // delay: from Bo to Cleo, Bo stays in use until 300 ms after the last focus event.
    if (!this.table.inUse()) this.table.inUse.set(member);
    this.focused.next(member);
  }
}
