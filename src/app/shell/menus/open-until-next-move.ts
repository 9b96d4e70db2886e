import { DestroyRef, WritableSignal, inject, signal } from '@angular/core';
import { TransitionService } from '@uirouter/angular';

/** For menus that stay when the page changes: closes them when the person goes to another page. */
export function closeOnMove(close: () => void): void {
  const unwatch = inject(TransitionService).onStart({}, () => close());
  inject(DestroyRef).onDestroy(() => unwatch());
}

/** Whether a part of a menu is open. */
export function openUntilNextMove(): WritableSignal<boolean> {
  const isOpen = signal(false);
  closeOnMove(() => isOpen.set(false));
  return isOpen;
}
