import { DestroyRef, Signal, inject, signal } from '@angular/core';
import { TransitionService, UIRouterGlobals } from '@uirouter/angular';

/** Follows the name of the state whose page is shown; empty before the first one. */
export function injectCurrentState(): Signal<string> {
  const name = signal(inject(UIRouterGlobals).current.name ?? '');
  const unwatch = inject(TransitionService).onSuccess({}, (move) => name.set(move.to().name ?? ''));
  inject(DestroyRef).onDestroy(() => unwatch());
  return name.asReadonly();
}
