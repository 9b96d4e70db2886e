/*
 * Shows the rows that an import refused as a card: the first one as a summary, the others in a
 * virtual scrolling list below it. Both parts are drawn by the same inner template, which gets a
 * row and the columns to print from it. Whether there is a badge, a button and a list depends on
 * the further rows, and whether the list is open depends on a state shared with the parent.
 */
import { ScrollingModule } from '@angular/cdk/scrolling';
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';
import info from 'icons/info.svg';
import keyboardArrowDown from 'icons/keyboard_arrow_down.svg';
import keyboardArrowUp from 'icons/keyboard_arrow_up.svg';
import { Icon } from '../../core/icons/icon';
import { MeasuredRows } from '../../core/loading/measured-rows';
import { CSVHeaderProperties } from '../../schedule/import/csv/csv-columns';
import { RefusedRow } from '../../schedule/import/csv/csv-event-data-service';

/**
 * These names are printed as labels and are also the keys into a row's cells, so they have to
 * match the keys under which the import stores the cells.
 */
const { TITLE, START_DATE, END_DATE } = CSVHeaderProperties;

/** The first row of a file that was refused. The others, which may be thousands, can be opened below it. */
@Component({
  selector: 'qz-refused-rows',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MeasuredRows, NgTemplateOutlet, ScrollingModule],
  host: { class: 'card' },
  template: `
    <!-- eslint-disable-next-line @angular-eslint/template/click-events-have-key-events -- its button takes the keys -->
    <div class="line summary" role="alert" (click)="collapsed.set(!collapsed())">
      <ng-container *ngTemplateOutlet="line; context: { row: rows()[0], columns: firstColumns }" />
      @if (further().length > 0) {
        <span class="badge out">+{{ further().length }}</span>
        <button class="plain-icon" type="button" aria-label="More" [attr.aria-expanded]="!collapsed()">
          <mat-icon [svg]="collapsed() ? icons.keyboardArrowDown : icons.keyboardArrowUp" />
        </button>
      }
    </div>
    @if (further().length > 0 && !collapsed()) {
      <cdk-virtual-scroll-viewport
        tabindex="0"
        role="list"
        aria-label="Further rows that failed"
        [qzMeasuredRows]="lineHeight"
        [style.--all-lines.px]="further().length * lineHeight"
      >
        <div
          *cdkVirtualFor="let row of further(); let index = index"
          class="line"
          role="listitem"
          [attr.data-row]="index"
        >
          <ng-container *ngTemplateOutlet="line; context: { row, columns: furtherColumns }" />
        </div>
      </cdk-virtual-scroll-viewport>
    }

    <ng-template #line let-row="row" let-columns="columns">
      <mat-icon class="reason" [svg]="icons.info" />
      <div class="texts">
        <div class="reason">{{ row.error }}</div>
        @for (column of columns; track column) {
          <span class="cell"
            ><b>{{ column }}:</b> {{ row.cells.get(column) }}
          </span>
        }
      </div>
    </ng-template>
  `,
  styles: `
    :host {
      display: block;
      padding-block: 12px;
    }

    .line {
      display: flex;
      align-items: center;
      gap: 12px;

      > mat-icon {
        flex: none;
      }
    }

    .summary:has(button) {
      cursor: pointer;
    }

    .texts {
      flex: 1;
      overflow-wrap: anywhere;
    }

    .reason {
      color: var(--mat-sys-error);
    }

    .cell {
      display: inline-block;
      margin-inline-end: 8px;
    }

    cdk-virtual-scroll-viewport {
      height: var(--all-lines);
      max-height: 200px;
      margin-top: 8px;

      /* Their reasons take two lines there. */
      @media (max-width: 599px) {
        height: calc(var(--all-lines) * 1.3);
      }

      .line {
        padding-block: 8px;
      }
    }
  `,
})
export class RefusedRows {
  /**
   * Must hold at least one row, since the summary reads the error of rows()[0] without a check.
   */
  readonly rows = input.required<readonly RefusedRow[]>();
  /**
   * A model, so that the parent can set the state and hears of a change. The summary's click
   * handler flips it, and the button inside has no handler of its own: its click, by mouse or by
   * key, bubbles up to the summary. A second handler on the button would flip the state straight
   * back.
   */
  readonly collapsed = model.required<boolean>();

  protected readonly icons = { info, keyboardArrowDown, keyboardArrowUp };
  /**
   * The height in pixels that a further row is reckoned at. It goes to the measured rows and also
   * sizes the viewport: 3 further rows make 168px, while 4 make 224px, which the maximum of 200px
   * cuts off, so the list scrolls.
   */
  protected readonly lineHeight = 56;
  protected readonly firstColumns = [TITLE, START_DATE, END_DATE];
  protected readonly furtherColumns = [TITLE, START_DATE];
  /**
   * With a single row this is empty, and the badge, the button and the list are all left out. With
   * 5 rows it holds 4 and the badge says +4. An index in this list is one lower than in `rows`:
   * data-row 0 is the second refused row.
   */
  protected readonly further = computed(() => this.rows().slice(1));
}
