import { ElementRef, afterRenderEffect, computed, inject } from '@angular/core';
import { isFocusLost, isStillAt } from './lost-focus';

/**
 * For a component whose buttons give way to others as it changes its mode. When that has left the keyboard nowhere, it
 * goes on at what the selector names for the new mode.
 */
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
