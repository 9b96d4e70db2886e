/*
 * Loads the members' counts and puts them into one `TableView`, which the search box, the sortable
 * headings, the rows and the pager share. The season select writes to `season`, `counts` takes
 * that as its parameter, and the table draws its rows from `counts`. Each row goes through
 * `counted` on the way, so sorting, searching and the badges work with the same numbers.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { map } from 'rxjs';
import { Loading } from '../../core/loading/loading';
import { read } from '../../core/loading/read';
import { SortBy } from '../../core/tables/sort-by';
import { TablePager } from '../../core/tables/table-pager';
import { TableSearch } from '../../core/tables/table-search';
import { TableView } from '../../core/tables/table-view';
import { TableMembershipName } from '../../roster/table-membership-name';
import { AttendanceCountsRow, MembershipRepository } from '../../team/members/membership-repository';
import { SeasonSelect } from '../../team/seasons/season-select';
import { TeamStore } from '../../team/team-store';

/** The service sends a count as a number, as its digits, or not at all. */
const counted = (row: AttendanceCountsRow): AttendanceCountsRow => ({
  ...row,
  in_count: Number(row.in_count) || 0,
  out_count: Number(row.out_count) || 0,
});

/** How often each member has been in and out, for all time or for a season. */
@Component({
  selector: 'qz-attendance-counts-table',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Loading, SeasonSelect, SortBy, TableMembershipName, TablePager, TableSearch],
  host: { class: 'card stack' },
  template: `
    <div class="heading">
      <qz-table-search [table]="table" />
      <qz-season-select [(season)]="season">Select Season:</qz-season-select>
    </div>
    <table id="attendance-counts-table" class="table" aria-label="Attendances">
      <thead>
        <tr>
          <th [qzSortBy]="table" column="name">Name</th>
          <th [qzSortBy]="table" column="in" first="descending" class="number">In</th>
          <th [qzSortBy]="table" column="out" first="descending" class="number">Out</th>
        </tr>
      </thead>
      <tbody>
        @for (row of table.shown(); track $index) {
          <tr>
            <th scope="row"><qz-table-membership-name [membership]="row" /></th>
            <td class="number">
              <span class="badge in">{{ row.in_count }}</span>
            </td>
            <td class="number">
              <span class="badge out">{{ row.out_count }}</span>
            </td>
          </tr>
        }
      </tbody>
    </table>
    <qz-loading [of]="counts" what="The attendances" [isEmpty]="table.found().length === 0"
      >No players found.</qz-loading
    >
    @if (counts.isKnown()) {
      <qz-table-pager [table]="table" unit="Players" />
    }
  `,
  styles: `
    .number {
      width: 15%;
    }
  `,
})
export class AttendanceCountsTable {
  private readonly team = inject(TeamStore);
  private readonly repository = inject(MembershipRepository);

  /**
   * Stays undefined until a season is chosen, and is passed to the repository like that, for the
   * counts of all time.
   */
  protected readonly season = signal<number | undefined>(undefined);
  protected readonly counts = read({
    params: () => ({ season: this.season() }),
    // The counts are made numbers here, before the table sees them: '12' becomes 12, and a missing
    // one becomes NaN and then 0. Compared as text, '9' would come after '12'.
    stream: ({ params }) =>
      this.repository.attendanceCounts(this.team.token, params.season).pipe(map((rows) => rows.map(counted))),
    defaultValue: [],
  });
  /**
   * Must stay below `counts`, because fields are initialised in order and this one reads
   * `this.counts.value` at once. The value is handed over uncalled, so that the table gets the
   * source of the rows and not the rows of one moment. The keys of `sortValues` are the `column`
   * names in the template: a new sortable column needs both.
   */
  protected readonly table = new TableView({
    rows: this.counts.value,
    sorting: { column: 'name', isDescending: false },
    sortValues: { name: (row) => row.player_name, in: (row) => row.in_count, out: (row) => row.out_count },
    // The counts can be searched for too: Sam with 12 in and 3 out gives 'Sam 12 3'. The fallback
    // keeps the word "null" or "undefined" out of the text of a member without a name.
    searchText: ({ player_name, in_count, out_count }) => `${player_name ?? ''} ${in_count} ${out_count}`,
  });
}
