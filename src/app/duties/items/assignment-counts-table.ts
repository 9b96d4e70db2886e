/*
 * Shows the history of one item as a table that can be searched, sorted and paged. The chosen
 * season decides what is asked of the service; the counts that come back are turned into plain
 * rows, and the table view works on those rows without another request. The component doesn't
 * close itself: "Back" only tells the parent.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { Loading } from '../../core/loading/loading';
import { read } from '../../core/loading/read';
import { SortBy } from '../../core/tables/sort-by';
import { TablePager } from '../../core/tables/table-pager';
import { TableSearch } from '../../core/tables/table-search';
import { TableView } from '../../core/tables/table-view';
import { AssignmentCount, Duty, DutyRepository } from '../../team/duty-repository';
import { SeasonSelect } from '../../team/seasons/season-select';
import { TeamStore } from '../../team/team-store';

/**
 * Evens out what the service sends, so that sorting and searching meet no gaps. A count of '3'
 * becomes 3, while null, a missing value or text that isn't a number becomes 0. A missing name
 * becomes empty text, for which the template shows N/A.
 */
const counted = ({ membership_name, brought_count, forgot_count }: AssignmentCount) => ({
  name: membership_name ?? '',
  brought: Number(brought_count) || 0,
  forgot: Number(forgot_count) || 0,
});

/** How often each member has brought an item and forgotten it, for all time or for a season. */
@Component({
  selector: 'qz-team-refreshments-gear-item-assignment-counts-table',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Loading, MatButton, SeasonSelect, SortBy, TablePager, TableSearch],
  host: { class: 'stack' },
  template: `
    <div class="heading">
      <h2>{{ item().name }}</h2>
      <button matButton="tonal" type="button" (click)="back.emit()">Back</button>
    </div>
    <qz-season-select [(season)]="season">Select Season:</qz-season-select>
    <qz-table-search [table]="table" />
    <table class="table" aria-label="History">
      <thead>
        <tr>
          <th [qzSortBy]="table" column="name">Name</th>
          <th [qzSortBy]="table" column="brought" first="descending" class="number">Brought</th>
          <th [qzSortBy]="table" column="forgot" first="descending" class="number">Forgot</th>
        </tr>
      </thead>
      <tbody>
        @for (count of table.shown(); track $index) {
          <tr>
            <th scope="row">{{ count.name || 'N/A' }}</th>
            <td class="number">
              <span class="badge in">{{ count.brought }}</span>
            </td>
            <td class="number">
              <span class="badge out">{{ count.forgot }}</span>
            </td>
          </tr>
        }
      </tbody>
    </table>
    <qz-loading [of]="counts" what="The history" [isEmpty]="table.found().length === 0">No players found.</qz-loading>
    @if (counts.isKnown()) {
      <qz-table-pager [table]="table" unit="Players" />
    }
  `,
  styles: `
    tbody th {
      overflow-wrap: anywhere;
    }

    .number {
      width: 1%;
      padding-inline-end: 0;
    }
  `,
})
export class TeamRefreshmentsGearItemAssignmentCountsTable {
  readonly item = input.required<Duty>();
  readonly back = output();

  private readonly token = inject(TeamStore).token;
  private readonly repository = inject(DutyRepository);

  /**
   * Undefined stands for all time, and is what the table starts with.
   */
  protected readonly season = signal<number | undefined>(undefined);
  protected readonly counts = read({
    // The season is wrapped in an object, so the params are defined even when no season is chosen
    // and the counts for all time can be asked for.
    params: () => ({ season: this.season() }),
    stream: ({ params: { season } }) => this.repository.assignmentCounts(this.token, this.item().id, season),
    defaultValue: [],
  });
  /**
   * Rows are computed from the counts, so a new season flows into the same table view. The sort
   * values for both counts stay numbers: as text, '10' would come before '9'.
   */
  protected readonly table = new TableView({
    rows: computed(() => this.counts.value().map(counted)),
    sorting: { column: 'name', isDescending: false },
    sortValues: { name: (row) => row.name, brought: (row) => row.brought, forgot: (row) => row.forgot },
    // Counts can be searched as well as names. A member without a name who brought 2 and forgot 1
    // has the text ' 2 1', without the N/A that the table displays.
    searchText: ({ name, brought, forgot }) => `${name} ${brought} ${forgot}`,
  });
}
