import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatButtonModule } from '@angular/material/button';
import { MAT_DIALOG_DATA, MatDialogModule } from '@angular/material/dialog';
import { MatProgressBar } from '@angular/material/progress-bar';
import close from 'icons/close.svg';
import { FormatDateTime } from '../../../core/dates/date-pipes';
import { Icon } from '../../../core/icons/icon';
import { LoadFailed } from '../../../core/loading/load-failed';
import { SortBy } from '../../../core/tables/sort-by';
import { TablePager } from '../../../core/tables/table-pager';
import { TableView } from '../../../core/tables/table-view';
import { MembershipAttendanceHistoryRow, MembershipRepository } from '../../membership-repository';
import { RosterMember } from '../../roster-member';

/** What a member has answered for the team's events. */
@Component({
  selector: 'qz-attendance-history',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormatDateTime, Icon, LoadFailed, MatButtonModule, MatDialogModule, MatProgressBar, SortBy, TablePager],
  template: `
    <div class="dialog-bar">
      <h2 mat-dialog-title>{{ member.name() }}'s History</h2>
      <button matIconButton mat-dialog-close aria-label="Close dialog"><mat-icon [svg]="icons.close" /></button>
    </div>
    <mat-dialog-content>
      @if (history.error()) {
        <qz-load-failed what="The history" (again)="history.reload()" />
      } @else {
        <table>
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
                <td>{{ row.event.title }}</td>
                <td>{{ row.position_name }}</td>
                <td>
                  <span class="answer" [class.in]="row.is_attending">{{ row.is_attending ? 'IN' : 'OUT' }}</span>
                </td>
                <td class="date">{{ row.event.date | qzFormatDateTime: 'MMM d, yyyy' }}</td>
              </tr>
            } @empty {
              <tr>
                <td colspan="4">
                  @if (history.isLoading()) {
                    <mat-progress-bar mode="indeterminate" aria-label="Loading..." />
                  } @else {
                    No attendance history.
                  }
                </td>
              </tr>
            }
          </tbody>
        </table>
        @if (table.found().length > 0) {
          <qz-table-pager [table]="table" [choices]="[15, 25, 50, 100]" />
        }
      }
    </mat-dialog-content>
  `,
  styles: `
    table {
      width: 100%;
      margin-bottom: 16px;
      border-collapse: collapse;
    }

    th {
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-title-small);
      text-align: start;
    }

    th,
    td {
      padding: 8px 8px 8px 0;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
    }

    .date {
      white-space: nowrap;
    }

    .answer {
      padding: 2px 8px;
      border-radius: 8px;
      background: #dd2828;
      color: #fff;
      font: var(--mat-sys-label-medium);
    }

    .in {
      background: #4caf50;
    }
  `,
})
export class AttendanceHistory {
  private readonly repository = inject(MembershipRepository);

  protected readonly icons = { close };
  protected readonly member = inject<RosterMember>(MAT_DIALOG_DATA);
  protected readonly history = rxResource({
    stream: () => this.repository.attendances(this.member.team, this.member.id),
    defaultValue: [],
  });
  protected readonly columns = [
    { key: 'title', title: 'Event' },
    { key: 'position', title: 'Position' },
    { key: 'answer', title: 'Status' },
    { key: 'date', title: 'Date' },
  ];
  protected readonly table = new TableView<MembershipAttendanceHistoryRow>({
    rows: () => (this.history.hasValue() ? this.history.value() : []),
    pageLength: 15,
    sorting: { column: 'date', isDescending: true },
    sortValues: {
      title: ({ event }) => event.title,
      position: ({ position_name }) => position_name ?? '',
      answer: ({ is_attending }) => is_attending === true,
      date: ({ event }) => Date.parse(event.date),
    },
  });
}
