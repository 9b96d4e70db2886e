import { ElementRef, afterRenderEffect, computed, inject } from '@angular/core';
import { isFocusLost, isStillAt } from './lost-focus';

/** For a component whose buttons change: if the focused one has gone, the element of `selector` gets the focus. */
export function keepFocus(selector: () => string | undefined): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const wanted = computed(selector);
  let wasUsed = false;
  host.addEventListener('focusin', () => (wasUsed = true));
  afterRenderEffect(() => {
    const next = wanted();
    if (!next || !wasUsed || !isFocusLost() || !isStillAt(host)) return;
    host.querySelector<HTMLElement>(next)?.focus({ preventScroll: true });
  });
}
