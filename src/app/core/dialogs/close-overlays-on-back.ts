import { Injector, inject } from '@angular/core';
import { TransitionService } from '@uirouter/angular';
import { readSettings } from '../settings/settings';

/**
 * On phones and tablets, which have no Escape key, Back closes whatever lies over the page. On computers it closes only
 * dialogs and side panels. The sign-in has nothing to close, so it doesn't wait for this code.
 */
export function closeOverlaysOnBack(): void {
  if (!readSettings(document).isMobile && !matchMedia('(pointer: coarse)').matches) return;
  const injector = inject(Injector);
  const load = (): void => {
    import('./overlay-steps').then((m) => m.claimStepForEachOverlay(injector)).catch(() => undefined);
  };
  inject(TransitionService).onStart({ to: (state) => state?.name !== 'login' }, load, { invokeLimit: 1 });
}
