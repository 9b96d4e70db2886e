import { Component, computed, input } from '@angular/core';
import arrowUpward from 'icons/arrow_upward.svg';
import { Icon } from '../icons/icon';
import { TableView } from './table-view';

/** A column's title that sorts by it: <qz-sort-by [table]="players" column="name">Name</qz-sort-by> */
@Component({
  selector: 'qz-sort-by',
  imports: [Icon],
  template: `
    <button type="button" [class.sorted]="order()" (click)="table().sortBy(column())">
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
      padding: 0;
      border: 0;
      background: none;
      color: inherit;
      font: inherit;
      text-align: start;
      cursor: pointer;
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
  `,
})
export class SortBy<T> {
  readonly table = input.required<TableView<T>>();
  readonly column = input.required<string>();

  protected readonly icons = { arrowUpward };
  protected readonly order = computed(() => this.table().ariaSort(this.column()));
}
