import { ChangeDetectionStrategy, Component, ElementRef, computed, inject, input } from '@angular/core';
import { LoadFailed } from '../../core/loading/load-failed';
import { injectElementWidth } from '../../core/tables/element-width';
import { SortBy } from '../../core/tables/sort-by';
import { TablePager } from '../../core/tables/table-pager';
import { TableSearch } from '../../core/tables/table-search';
import { TableView } from '../../core/tables/table-view';
import { TeamStore } from '../../team/team-store';
import { RosterMember } from '../roster-member';
import { rosterColumns, searchText, sortValues } from './roster-columns';
import { RosterRow } from './roster-row';

/** What the table needs to know of the request that its members come from. */
interface Load {
  isLoading: () => boolean;
  error: () => unknown;
  reload: () => void;
}

@Component({
  selector: 'qz-roster-table',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoadFailed, RosterRow, SortBy, TablePager, TableSearch],
  template: `
    <qz-table-search [table]="table" />
    <div role="table" [attr.aria-label]="label()" [style.--columns]="template()">
      <div role="rowgroup">
        <div role="row" class="head">
          @for (column of visible(); track column.name) {
            <div role="columnheader" [class]="column.name" [attr.aria-sort]="table.ariaSort(column.name)">
              @if (column.name === 'actions') {
                {{ column.title }}
              } @else {
                <qz-sort-by [table]="table" [column]="column.name">{{ column.title }}</qz-sort-by>
              }
            </div>
          }
        </div>
      </div>
      <div class="rows" (focusin)="table.isHeld.set(true)" (focusout)="hold($event)">
        @for (member of table.shown(); track member.id) {
          <qz-roster-row [member]="member" [columns]="columns()" [width]="width()" />
        }
      </div>
    </div>
    @if (load().error()) {
      <qz-load-failed [what]="label()" (again)="load().reload()" />
    } @else if (load().isLoading()) {
      <p class="hint">Loading...</p>
    } @else if (table.found().length === 0) {
      <p class="hint">{{ members().length === 0 ? 'There are none.' : 'Nobody matches the search.' }}</p>
    }
    <qz-table-pager [table]="table" />
  `,
  styleUrl: './roster-table.scss',
})
export class RosterTable {
  readonly members = input.required<readonly RosterMember[]>();
  readonly load = input.required<Load>();
  readonly label = input.required<string>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly isManager = inject(TeamStore).isManager;

  protected readonly width = injectElementWidth();
  protected readonly columns = computed(() =>
    rosterColumns.filter(({ name }) => name !== 'rating' || this.isManager()),
  );
  protected readonly visible = computed(() => this.columns().filter(({ from }) => from <= this.width()));
  protected readonly template = computed(() =>
    this.visible()
      .map(({ width }) => width)
      .join(' '),
  );

  protected readonly table = new TableView<RosterMember>({
    rows: this.members,
    sorting: { column: 'name', isDescending: false },
    sortValues: Object.fromEntries(
      Object.entries(sortValues).map(([name, value]) => [name, ({ saver }) => value(saver.record())]),
    ),
    searchText: ({ saver }) => searchText(saver.record()),
  });

  /** Whoever moves on within the rows, or only looks at another window, still works in them. */
  protected hold({ relatedTarget }: FocusEvent): void {
    const next = (relatedTarget as Element | null) ?? document.activeElement;
    this.table.isHeld.set(this.element.querySelector('.rows')?.contains(next) ?? false);
  }
}
