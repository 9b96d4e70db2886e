import { DestroyRef, WritableSignal, inject, signal } from '@angular/core';
import { TransitionService } from '@uirouter/angular';

/** Whether a part of a menu is open; it closes as soon as the person goes on to another page. */
export function openUntilNextMove(): WritableSignal<boolean> {
  const isOpen = signal(false);
  const unwatch = inject(TransitionService).onStart({}, () => isOpen.set(false));
  inject(DestroyRef).onDestroy(() => unwatch());
  return isOpen;
}
