/*
 * Shows how one member has answered the team's events, in a table that can be sorted and paged.
 * The dialog receives the roster member and starts two separate reads, one for the membership and
 * one for the answers. The title falls back to the roster's name while the first has no name to
 * give. The answers feed the table view, which sorts and cuts them into pages on the client, and
 * the pager appears when there are rows to page through.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialogModule } from '@angular/material/dialog';
import { FormatDateTime } from '../../../core/dates/date-pipes';
import { Dialog } from '../../../core/dialogs/dialog';
import { DialogBar } from '../../../core/dialogs/dialog-bar';
import { Loading } from '../../../core/loading/loading';
import { read, readList } from '../../../core/loading/read';
import { SortBy } from '../../../core/tables/sort-by';
import { TablePager } from '../../../core/tables/table-pager';
import { TableView } from '../../../core/tables/table-view';
import { MembershipAttendanceHistoryRow, MembershipRepository } from '../../../team/members/membership-repository';
import { RosterMember } from '../../roster-member';

/**
 * Anything but true counts as out: false, null and undefined all show OUT. The same function sorts
 * the status column, so the order agrees with the badges.
 */
const isIn = ({ is_attending }: MembershipAttendanceHistoryRow): boolean => is_attending === true;

/** What a member has answered for the team's events. */
@Component({
  selector: 'qz-attendance-history',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DialogBar, FormatDateTime, Loading, MatDialogModule, SortBy, TablePager],
  template: `
    <qz-dialog-bar>{{ member.value()?.player_name || data.name() }}'s History</qz-dialog-bar>
    <mat-dialog-content>
      <table class="table">
        <thead>
          <tr>
            @for (column of columns; track column.key) {
              <th [qzSortBy]="table" [column]="column.key">{{ column.title }}</th>
            }
          </tr>
        </thead>
        <tbody>
          @for (row of table.shown(); track row) {
            <tr>
              <th scope="row">{{ row.event?.title }}</th>
              <td>{{ row.position_name }}</td>
              <td>
                @if (isIn(row)) {
                  <span class="badge in">IN</span>
                } @else {
                  <span class="badge out">OUT</span>
                }
              </td>
              <td class="tight">{{ row.event?.date | qzFormatDateTime: 'MMM d, yyyy' }}</td>
            </tr>
          }
        </tbody>
      </table>
      <qz-loading [of]="history" what="The history" [isEmpty]="history.value().length === 0"
        >No attendance history.</qz-loading
      >
      @if (table.found().length > 0) {
        <qz-table-pager [table]="table" [choices]="[15, 25, 50, 100]" />
      }
    </mat-dialog-content>
  `,
  styles: `
    tbody > tr > :not(.tight) {
      overflow-wrap: anywhere;
    }

    qz-table-pager {
      margin-top: 16px;
    }
  `,
})
export class AttendanceHistory extends Dialog<RosterMember> {
  private readonly repository = inject(MembershipRepository);

  /**
   * Exposes the function above to the template, which can't see names outside the class.
   */
  protected readonly isIn = isIn;
  /** Until this is loaded, the dialog shows the name from the roster. */
  protected readonly member = read({ stream: () => this.repository.get(this.data.team, this.data.id) });
  /**
   * Separate from the member's read, so a failure of one doesn't keep the other from showing.
   */
  protected readonly history = readList(() => this.repository.attendances(this.data.team, this.data.id));
  /**
   * Each key must have an entry of the same name in the sort values below, as the headers sort by
   * these keys. The order here is the order of the columns and must match the cells in the
   * template.
   */
  protected readonly columns = [
    { key: 'title', title: 'Event' },
    { key: 'position', title: 'Position' },
    { key: 'answer', title: 'Status' },
    { key: 'date', title: 'Date' },
  ];
  /**
   * Stands after the history because it takes that list's signal while fields are initialised.
   * Passing the signal and not its current value lets rows appear once they are loaded. The newest
   * events come first, and the page length of 15 is one of the pager's choices.
   */
  protected readonly table = new TableView<MembershipAttendanceHistoryRow>({
    rows: this.history.value,
    pageLength: 15,
    sorting: { column: 'date', isDescending: true },
    sortValues: {
      // An answer without an event sorts as an empty title, ahead of the named ones in ascending
      // order.
      title: ({ event }) => event?.title ?? '',
      position: ({ position_name }) => position_name ?? '',
      answer: isIn,
      // An absent or unreadable date parses to NaN, which has no place in an order, so it becomes
      // 0, the start of 1970. In the initial descending order such rows come after those with
      // later dates.
      date: ({ event }) => Date.parse(event?.date ?? '') || 0,
    },
  });
}
