/*
 * Makes a column's head into a button that sorts a table and shows the current order. It keeps no
 * order itself: a press hands the column and its first direction to the `TableView`, and the
 * view's answer flows back through `order` into `aria-sort`, the colour and the arrow. Heads that
 * share one view therefore can't disagree with it.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import arrowUpward from 'icons/arrow_upward.svg';
import { Icon } from '../icons/icon';
import { Direction, TableView } from './table-view';

/** A column's head that sorts by it: <th [qzSortBy]="players" column="goals" first="descending">Goals</th> */
@Component({
  selector: '[qzSortBy]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'sortable', role: 'columnheader', '[attr.aria-sort]': 'order()' },
  imports: [Icon],
  template: `
    <button type="button" class="plain-button" [class.sorted]="order()" (click)="qzSortBy().sortBy(column(), first())">
      <ng-content />
      <mat-icon [svg]="icons.arrowUpward" [class.descending]="order() === 'descending'" />
    </button>
  `,
  styles: `
    button {
      display: inline-flex;
      align-items: center;
      gap: 4px;
      min-height: 32px;
    }

    /* Over figures the title ends where they do. */
    :host(.number) button {
      flex-direction: row-reverse;
      text-align: end;
    }

    .sorted {
      color: var(--mat-sys-on-surface);
    }

    mat-icon {
      flex: none;
      width: 16px;
      height: 16px;
      opacity: 0;
      transition: transform 150ms;
    }

    .sorted mat-icon,
    button:hover mat-icon,
    button:focus-visible mat-icon {
      opacity: 1;
    }

    .descending {
      transform: rotate(180deg);
    }

    /* On the narrowest phones, the rows need the room that is kept for the arrow. */
    @media (max-width: 359px) {
      button:not(.sorted) mat-icon {
        display: none;
      }
    }
  `,
})
export class SortBy<T extends object> {
  readonly qzSortBy = input.required<TableView<T>>();
  /**
   * The same name goes into `sortBy` and `ariaSort`, so the view can tell which head is meant.
   */
  readonly column = input.required<string>();
  /** The order after the first press on this column. */
  readonly first = input<Direction>('ascending');

  protected readonly icons = { arrowUpward };
  /**
   * 'descending' turns the upward arrow round. Without a value the arrow is transparent until the
   * button is hovered or focused, yet keeps its room, so titles don't shift; only narrow screens
   * give that room up.
   */
  protected readonly order = computed(() => this.qzSortBy().ariaSort(this.column()));
}
