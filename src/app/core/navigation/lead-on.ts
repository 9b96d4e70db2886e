import { DestroyRef, inject } from '@angular/core';
import { StateService, UIRouterGlobals } from '@uirouter/angular';

/** Ends when no move to another page is under way any more. */
export async function arrival(globals: UIRouterGlobals): Promise<void> {
  while (globals.transition) await Promise.allSettled([globals.transition.promise]);
}

/** Opens another page after an answer, and after any move under way, if the caller's screen is still there then. */
export function injectLeadOn(): (...target: Parameters<StateService['go']>) => Promise<void> {
  const states = inject(StateService);
  const globals = inject(UIRouterGlobals);
  const screen = inject(DestroyRef);
  return async (...target) => {
    if (globals.transition) await arrival(globals);
    if (!screen.destroyed) await Promise.allSettled([states.go(...target)]);
  };
}
