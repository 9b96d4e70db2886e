/*
 * Shows events in a table that can be sorted and paged, for the importers to present what they are
 * about to add. The columns decide both the cells and the sort values, and `TableView` gives the
 * rows of the current page.
 */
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
      <table class="table stacks" aria-label="Events">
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
                @if ($first) {
                  <th scope="row">{{ text }}</th>
                } @else {
                  <td [attr.data-label]="column.title" [class.wide-only]="!text">{{ text }}</td>
                }
              }
            </tr>
          }
        </tbody>
      </table>
    </div>
    <qz-table-pager unit="Events" [table]="table()" [choices]="[15, 25, 50]" />
  `,
  styleUrl: '../../core/tables/sort-chips.scss',
  styles: `
    .sortable {
      white-space: nowrap;
    }
  `,
})
export class ImportEventsTable {
  readonly events = input.required<readonly ShownEvent[]>();
  /**
   * The first column becomes the header of each row. Other columns passed in need distinct titles,
   * since sorting finds them by title, and one called "Start Time" for the initial order.
   */
  readonly columns = input([titleColumn, ...placeAndTimeColumns]);

  /**
   * The events are handed over as a signal and the columns are read here, so other columns make a
   * new table with its sorting back at the start. Times sort by `order`, in milliseconds; by their
   * text, "Apr 2nd" would come before "Jan 5th".
   */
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
