/*
 * Covers its content with a busy sign and gives the focus back afterwards. Content and sign share
 * one grid cell, and the hidden content keeps its space, so the card doesn't collapse. One effect
 * notes the focused element when `busy` turns on; the other returns to it when `busy` is off
 * again.
 */
import { ChangeDetectionStrategy, Component, afterRenderEffect, effect, inject, DOCUMENT, input } from '@angular/core';
import { isStillAt } from '../../core/fields/lost-focus';
import { Busy } from '../../core/loading/busy';

/** The card around sign-in and registration. While it is busy, its content is hidden but keeps what was typed. */
@Component({
  selector: 'qz-entrance-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy],
  host: { class: 'card' },
  template: `
    <div class="stack" [class.away]="busy()"><ng-content /></div>
    @if (busy()) {
      <qz-busy label="Please wait" />
    }
  `,
  styles: `
    :host {
      display: grid;
      width: min(440px, 100%);
    }

    :host > * {
      grid-area: 1 / 1;
    }

    .stack {
      min-width: 0;
    }

    .away {
      visibility: hidden;
    }

    qz-busy {
      --busy-size: 48px;

      place-self: center;
    }
  `,
})
export class EntranceCard {
  readonly busy = input(false);

  constructor() {
    const page = inject(DOCUMENT);
    let left: Element | null = null;
    effect(() => {
      if (this.busy()) left = page.activeElement;
    });
    // Runs after rendering, because an element can't take the focus while `.away` still hides it.
    // `left` is null until the card was busy once, so nothing is focused at first.
    afterRenderEffect(() => {
      if (!this.busy() && left instanceof HTMLElement && isStillAt(left)) left.focus({ preventScroll: true });
    });
  }
}
