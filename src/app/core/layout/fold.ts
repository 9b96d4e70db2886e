/*
 * Lets a grid row grow from 0fr to 1fr, so that the styles can animate to the content's own height
 * without measuring it. The parent alone decides through `isOpen`; the class, `inert` and
 * `wasOpened` follow from it.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, TemplateRef, contentChild, input, linkedSignal } from '@angular/core';

/** Opens and closes its <ng-template>. That is created when it first opens, and then keeps what was typed there. */
@Component({
  selector: 'qz-fold',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgTemplateOutlet],
  host: { '[class.open]': 'isOpen()', '[inert]': '!isOpen()' },
  template: `
    <div class="window">
      <div class="content"><ng-container [ngTemplateOutlet]="wasOpened() ? content() : null" /></div>
    </div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template: 0fr / minmax(0, 1fr);
      visibility: hidden;

      @media (prefers-reduced-motion: no-preference) {
        transition:
          grid-template-rows 200ms,
          visibility 200ms;
      }
    }

    :host(.open) {
      grid-template-rows: 1fr;
      visibility: inherit;
      /* Its fields can take the focus at once. */
      transition-property: grid-template-rows;
    }

    .window {
      overflow: hidden;
    }

    .content {
      padding-top: 16px;
    }
  `,
})
export class Fold {
  readonly isOpen = input.required<boolean>();

  /**
   * Reading this without an <ng-template> inside the element is an error, which shows only when it
   * first opens.
   */
  protected readonly content = contentChild.required(TemplateRef);
  protected readonly wasOpened = linkedSignal<boolean, boolean>({
    source: this.isOpen,
    // Once true, it stays true: closed at first gives false, opening gives true, and closing again
    // finds the earlier true.
    computation: (isOpen, before) => isOpen || Boolean(before?.value),
  });
}
