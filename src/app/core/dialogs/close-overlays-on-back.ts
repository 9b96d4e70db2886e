import { Injector, inject } from '@angular/core';
import { TransitionService } from '@uirouter/angular';
import { readSettings } from '../settings/settings';

/**
 * Thumbs have no Escape key: for them, Back closes whatever lies over the page. Elsewhere it does so with dialogs and
 * side panels only, and leaves the page with all its menus and lists. The sign-in has none, and needn't wait for this.
 */
export function closeOverlaysOnBack(): void {
  if (!readSettings(document).isMobile && !matchMedia('(pointer: coarse)').matches) return;
  const injector = inject(Injector);
  const load = (): void => {
    import('./overlay-steps').then((m) => m.claimStepForEachOverlay(injector)).catch(() => undefined);
  };
  inject(TransitionService).onStart({ to: (state) => state?.name !== 'login' }, load, { invokeLimit: 1 });
}
