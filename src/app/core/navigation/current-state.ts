import { DestroyRef, Signal, inject, signal } from '@angular/core';
import { RawParams, TransitionService, UIRouterGlobals } from '@uirouter/angular';

/** Follows the name of the state whose page is shown; empty before the first one. */
export function injectCurrentState(): Signal<string> {
  const name = signal(inject(UIRouterGlobals).current.name ?? '');
  const unwatch = inject(TransitionService).onSuccess({}, (move) => name.set(move.to().name ?? ''));
  inject(DestroyRef).onDestroy(() => unwatch());
  return name.asReadonly();
}

/** Follows the parameters of the page that is shown. Until the next page opens, it gives `first`. */
export function injectCurrentParams(first: RawParams = inject(UIRouterGlobals).params): Signal<RawParams> {
  const params = signal({ ...first });
  const unwatch = inject(TransitionService).onSuccess({}, (move) => params.set(move.params()));
  inject(DestroyRef).onDestroy(() => unwatch());
  return params.asReadonly();
}
