/*
 * Lists media items or practice plans as buttons and tells the parent which one was pressed. The
 * items pass through inPortions, and what comes out of it is drawn as rows, in the form that the
 * kind asks for. The parent says which item is open; that row is marked for assistive technology
 * and scrolled into view. With no items the whole element is hidden.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  TemplateRef,
  afterRenderEffect,
  computed,
  contentChild,
  input,
  output,
  viewChildren,
} from '@angular/core';
import { inPortions } from '../../core/loading/in-portions';
import { ItemKind, LibraryItem } from '../library-item';
import { TrainoraMediaListItem } from './trainora-media-list-item';
import { TrainoraPracticePlanListItem } from './trainora-practice-plan-list-item';

/** A list of media items or plans to pick from. A template in its content is shown at the end of each row. */
@Component({
  selector: 'qz-entries',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgTemplateOutlet, TrainoraMediaListItem, TrainoraPracticePlanListItem],
  host: { '[hidden]': 'items().length === 0' },
  template: `
    <ul>
      @for (item of shown(); track item) {
        <li>
          <button
            #entry
            type="button"
            class="entry"
            [attr.aria-current]="item === current() || null"
            [attr.aria-disabled]="isDimmed() || null"
            (click)="picked.emit(item)"
          >
            @if (kind() === 'mediaItem') {
              <qz-trainora-media-list-item [item]="item" />
            } @else {
              <qz-trainora-practice-plan-list-item [plan]="item" />
            }
          </button>
          <ng-container *ngTemplateOutlet="rowEnd(); context: { $implicit: item }" />
        </li>
      }
    </ul>
  `,
  styleUrls: ['./rows.scss', './pressable.scss'],
  styles: `
    :host(:not([hidden])) {
      display: block;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
    }
  `,
})
export class Entries {
  readonly kind = input.required<ItemKind>();
  readonly items = input.required<LibraryItem[]>();
  /** The item that is open. */
  readonly current = input<LibraryItem>();
  /** The items look disabled, but can still be pressed. */
  readonly isDimmed = input(false);
  /**
   * Also emitted while the items are dimmed, because that sets aria-disabled and not the button's
   * own `disabled`. A parent that dims them has to decide what a press then means.
   */
  readonly picked = output<LibraryItem>();

  protected readonly shown = inPortions(this.items, 15);
  /**
   * The template gets its row's item as the implicit value, so a bare let-item receives it. It is
   * placed beside the row's button and not inside, so it can hold buttons of its own. Without a
   * template nothing is added.
   */
  protected readonly rowEnd = contentChild(TemplateRef);
  private readonly entries = viewChildren<ElementRef<HTMLElement>>('entry');
  /**
   * The buttons stand in the order of `shown`, so an index there is also the index of the button;
   * one from `items` might point to a row that isn't drawn. Items are compared by identity, so
   * `current` has to be the same object as in the list, not a copy. If it isn't found, the index
   * is -1 and the result undefined.
   */
  private readonly currentEntry = computed(
    () => this.entries()[this.shown().findIndex((one) => one === this.current())],
  );

  constructor() {
    // Waits for the rendering, since the button has to be on the page to be scrolled to. It runs
    // again when the open item's button changes, which includes a row that is drawn later. With
    // `nearest` a row in full view doesn't move.
    afterRenderEffect(() => this.currentEntry()?.nativeElement.scrollIntoView({ block: 'nearest' }));
  }
}
