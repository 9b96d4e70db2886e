/*
 * Shows the listed events as a table in the order of their days, or a hint when there are none. It
 * changes nothing itself: a removal is passed up together with its row, and the owner hands down a
 * shorter list.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { inPortions } from '../../../core/loading/in-portions';
import { ListedEvent } from './calendar-import';
import { ImporterEventRow } from './importer-event-row';

@Component({
  selector: 'qz-importer-event-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ImporterEventRow],
  template: `
    @if (rows().length > 0) {
      <div class="table" role="table" aria-label="Events">
        <div class="head wide-only" role="row">
          @for (title of titles; track title) {
            <span role="columnheader">{{ title }}</span>
          }
        </div>
        @for (row of shown(); track row) {
          <qz-importer-event-row [event]="row.event" (removed)="removed.emit(row)" />
        }
      </div>
    } @else {
      <p class="hint">No future events available for import</p>
    }
  `,
  styles: `
    .table {
      --columns: 88px 76px repeat(3, minmax(0, 1fr)) 96px;
    }

    .head {
      display: grid;
      grid-template-columns: var(--columns);
      gap: 0 16px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);

      > :last-child {
        text-align: end;
      }
    }

    p {
      margin: 0;
    }
  `,
})
export class ImporterEventList {
  readonly rows = input.required<ListedEvent[]>();
  readonly removed = output<ListedEvent>();

  /**
   * The six titles match the six grid columns of the styles: two fixed, three flexible and one
   * fixed.
   */
  protected readonly titles = ['Date', 'Time', 'Title', 'Description', 'Location', 'Action'];
  /**
   * Sorting works in place, so it is done on a copy to leave the owner's array in its order. Rows
   * with day 0 come first, and rows of the same day keep the order they arrived in.
   */
  protected readonly shown = inPortions(computed(() => [...this.rows()].sort((a, b) => a.day - b.day)));
}
