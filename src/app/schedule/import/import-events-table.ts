import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { SortBy } from '../../core/tables/sort-by';
import { TablePager } from '../../core/tables/table-pager';
import { TableView } from '../../core/tables/table-view';
import { ShownEvent, placeAndTimeColumns, titleColumn } from './event-columns';

/** Events to look over, each at the time of its own place. */
@Component({
  selector: 'qz-import-events-table',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SortBy, TablePager],
  host: { class: 'stack' },
  template: `
    <div class="scrolls">
      <table #rows class="table stacks" aria-label="Events">
        <thead [class.wide-only]="events().length < 2">
          <tr>
            @for (column of columns(); track column) {
              <th [qzSortBy]="table()" [column]="column.title">{{ column.title }}</th>
            }
          </tr>
        </thead>
        <tbody>
          @for (event of table().shown(); track event) {
            <tr>
              @for (column of columns(); track column) {
                @let text = column.text(event);
                <td [attr.data-label]="$first ? null : column.title" [class.wide-only]="!text">{{ text }}</td>
              }
            </tr>
          }
        </tbody>
      </table>
    </div>
    <qz-table-pager unit="Events" [table]="table()" [choices]="[15, 25, 50]" [rows]="rows" />
  `,
  styles: `
    th {
      white-space: nowrap;
    }

    /* Stacked rows have no columns for the heads to stand over. */
    @media (max-width: 599px) {
      .table.stacks > thead > tr {
        gap: 6px;
        padding-bottom: 12px;

        &::before {
          color: var(--mat-sys-on-surface-variant);
          content: 'Sort by';
        }

        > th {
          padding-inline: 10px 2px;
          border-radius: 8px;
          background: var(--mat-sys-surface-container-low);
          font: var(--mat-sys-label-medium);
        }

        > [aria-sort$='ending'] {
          padding-inline-end: 6px;
          background: var(--mat-sys-secondary-container);
        }
      }
    }
  `,
})
export class ImportEventsTable {
  readonly events = input.required<readonly ShownEvent[]>();
  readonly columns = input([titleColumn, ...placeAndTimeColumns]);

  protected readonly table = computed(
    () =>
      new TableView<ShownEvent>({
        rows: this.events,
        sorting: { column: 'Start Time', isDescending: false },
        sortValues: Object.fromEntries(this.columns().map(({ title, text, order }) => [title, order ?? text])),
        pageLength: 15,
      }),
  );
}
