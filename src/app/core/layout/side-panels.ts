import { Injectable, computed, signal } from '@angular/core';

/** The panels that slide over the page, and whether they are open. */
@Injectable({ providedIn: 'root' })
export class SidePanels {
  /** The menus of the person and of their team. */
  readonly left = signal(false);
  /** Content beside a page, such as the list from which something is attached to an event. */
  readonly right = signal(false);
  readonly coverPage = computed(() => this.left() || this.right());
}
