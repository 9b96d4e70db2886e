/*
 * Shows below a table which rows are in view, and lets people choose another page or page length.
 * The component keeps no page of its own: its buttons and its select write to the `TableView` that
 * it is given, and the texts and page numbers are computed from that view's signals. Only `room`
 * is state of the pager itself: turning a page sets it, and a change of `last` brings it back to
 * 0.
 */
import { ChangeDetectionStrategy, Component, ElementRef, computed, inject, input, linkedSignal } from '@angular/core';
import { MatButtonModule } from '@angular/material/button';
import chevronLeft from 'icons/chevron_left.svg';
import chevronRight from 'icons/chevron_right.svg';
import { Icon } from '../icons/icon';
import { injectDrawAround } from '../layout/draw-around';
import { TableView } from './table-view';

/** Below a table: which rows it shows, how many at a time, and the way to the others. */
@Component({
  selector: 'qz-table-pager',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[style.padding-top.px]': 'room()' },
  imports: [Icon, MatButtonModule],
  template: `
    <span role="status"
      >Showing {{ first() }} to {{ last() }} of {{ table().found().length }} {{ rowName() ?? unit() }}</span
    >
    <label>
      Show
      <select class="plain-field" #length (change)="table().setPageLength(+length.value)">
        @for (choice of choices(); track choice) {
          <option [value]="choice" [selected]="choice === table().pageLength()">{{ choice }}</option>
        }
      </select>
      {{ unit() }}
    </label>
    @if (table().pageCount() > 1) {
      <nav aria-label="Pages">
        @for (page of pages(); track page) {
          @if ($index > 0 && page - pages()[$index - 1] > 1) {
            <span aria-hidden="true">…</span>
          }
          <button
            class="page-number"
            type="button"
            [attr.aria-label]="'Page ' + (page + 1)"
            [attr.aria-current]="page === table().page() ? 'page' : null"
            (click)="turnTo(page)"
          >
            {{ page + 1 }}
          </button>
        }
        @for (turn of turns; track turn.name) {
          <button
            matIconButton
            disabledInteractive
            [attr.aria-label]="turn.name"
            [disabled]="!pages().includes(table().page() + turn.by)"
            (click)="turnTo(table().page() + turn.by)"
          >
            <mat-icon [svg]="turn.icon" />
          </button>
        }
      </nav>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 8px 24px;
      color: var(--mat-sys-on-surface-variant);
    }

    label {
      display: flex;
      align-items: center;
      gap: 8px;
    }

    nav {
      display: flex;
      align-items: center;
      margin-inline-start: auto;
    }

    .page-number {
      min-width: 36px;
      height: 36px;
      border: 0;
      border-radius: 18px;
      background: none;
      color: inherit;
      font: inherit;
      cursor: pointer;

      &:hover {
        background: var(--mat-sys-surface-container);
      }

      &[aria-current] {
        background: var(--mat-sys-secondary-container);
        color: var(--mat-sys-on-secondary-container);
        font-weight: 600;
      }
    }
  `,
})
export class TablePager<T extends object> {
  readonly table = input.required<TableView<T>>();
  /** What the rows are, for the texts: "Players". */
  readonly unit = input('');
  /** A longer word for the rows, for the line that counts them. */
  readonly rowName = input<string>();
  /**
   * An option is marked as selected only if it equals the table's page length, so that length has
   * to be among these, as the view's default of 25 is.
   */
  readonly choices = input([10, 25, 50, 100]);

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly drawAround = injectDrawAround();

  /**
   * `by` is added to the current page. A turn is disabled when its target is not in `pages`, which
   * works because `pages` holds both neighbours of the current page wherever they exist.
   */
  protected readonly turns = [
    { name: 'Previous', by: -1, icon: chevronLeft },
    { name: 'Next', by: 1, icon: chevronRight },
  ];
  /**
   * Pages count from 0 and rows from 1, so page 2 with 25 rows a page starts at 2 * 25 + 1 = 51.
   */
  protected readonly first = computed(() =>
    this.table().found().length === 0 ? 0 : this.table().page() * this.table().pageLength() + 1,
  );
  /**
   * Has to stand above `room`, which takes this signal as its source while the fields are being
   * set up. If 10 rows show from row 51 on, the last is 51 - 1 + 10 = 60. With nothing found, the
   * sum is -1, which becomes 0.
   */
  protected readonly last = computed(() => Math.max(0, this.first() - 1 + this.table().shown().length));
  /** What the window can't scroll is left free above the pager, in pixels. */
  protected readonly room = linkedSignal({ source: this.last, computation: () => 0 });
  /** The first and the last page, and those around the one that shows. */
  protected readonly pages = computed(() => {
    const [page, count] = [this.table().page(), this.table().pageCount()];
    // Page 5 of 10 gives 0, 4, 5, 6, 9, and the template puts an ellipsis into each gap. Page 0
    // gives 0, 0, 1, 9 once -1 is dropped.
    const wanted = [0, page - 1, page, page + 1, count - 1].filter((one) => one >= 0 && one < count);
    // The set drops pages named twice, since the template tracks buttons by page. Without the
    // comparison, `sort` would compare as texts and put 10 before 2.
    return [...new Set(wanted)].sort((a, b) => a - b);
  });

  /** The window follows the rows, so that the pager stays under the pointer that presses it again. */
  protected turnTo(page: number): void {
    // The view limits the page to those that exist, so a step beyond either end stays at that end.
    this.table().turnTo(page);
    // The table has to turn first: if that changes `last`, `room()` starts again from 0 here,
    // otherwise the room already left is added to.
    this.room.set(this.drawAround(this.element) + this.room());
  }
}
