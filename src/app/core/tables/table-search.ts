/*
 * Passes what someone types on to a `TableView`. Each input event goes into `typed`, is slowed
 * down on its way into `query`, and an effect hands the result to the table, which also goes back
 * to its first page.
 */
import { ChangeDetectionStrategy, Component, effect, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import search from 'icons/search.svg';
import { Subject, throttleTime } from 'rxjs';
import { FormFields } from '../fields/form-fields';
import { Icon } from '../icons/icon';
import { TableView } from './table-view';

/** How often the rows follow someone who types, in milliseconds. */
const PACE = 1000;

@Component({
  selector: 'qz-table-search',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, Icon],
  template: `
    <mat-form-field>
      <mat-label>Search</mat-label>
      <mat-icon matPrefix [svg]="icons.search" />
      <input matInput type="search" autocomplete="off" #field (input)="typed.next(field.value)" />
    </mat-form-field>
  `,
  styles: `
    mat-form-field {
      width: 100%;

      @media (min-width: 600px) {
        max-width: 320px;
      }
    }
  `,
})
export class TableSearch<T extends object> {
  readonly table = input.required<TableView<T>>();

  protected readonly icons = { search };
  protected readonly typed = new Subject<string>();

  /**
   * The first letter passes at once and the last text of each interval at its end: of inputs at 0,
   * 300 and 600 ms, those of 0 and 600 arrive, the latter at 1000 ms.
   */
  private readonly query = toSignal(this.typed.pipe(throttleTime(PACE, undefined, { leading: true, trailing: true })));

  constructor() {
    // Also when the field is given another table: it then searches that one for the same text.
    effect(() => {
      const query = this.query();
      // Undefined until someone types, so a table keeps the query it came with.
      if (query !== undefined) this.table().search(query);
    });
  }
}
