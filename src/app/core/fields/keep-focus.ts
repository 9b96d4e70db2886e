import { ElementRef, afterRenderEffect, computed, inject } from '@angular/core';
import { isFocusLost, isStillAt } from './lost-focus';

/**
 * For a component whose buttons change with its mode, such as "Edit" and "Save". If the focused button has gone, this
 * focuses what the selector names for the new mode.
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
