import { DestroyRef, inject } from '@angular/core';
import { StateService, UIRouterGlobals } from '@uirouter/angular';

/** Ends once nobody is on the way to a page, or has given up getting there. */
export async function arrival(globals: UIRouterGlobals): Promise<void> {
  while (globals.transition) await Promise.allSettled([globals.transition.promise]);
}

/**
 * For answers that open a page: they never take anyone from the way to another one, only who is still here after it. The
 * returned function ends with the move, however that ends.
 */
export function injectLeadOn(): (...target: Parameters<StateService['go']>) => Promise<void> {
  const states = inject(StateService);
  const globals = inject(UIRouterGlobals);
  const screen = inject(DestroyRef);
  return async (...target) => {
    if (globals.transition) await arrival(globals);
    if (!screen.destroyed) await Promise.allSettled([states.go(...target)]);
  };
}
