import { OverlayKeyboardDispatcher } from '@angular/cdk/overlay';
import { Injector } from '@angular/core';
import { take } from 'rxjs';
import { BackSteps } from '../navigation/back-steps';

/** Dialogs claim a step themselves, and notices go by themselves. */
const OTHERS = 'mat-dialog-container, mat-snack-bar-container, mat-tooltip-component';

/** Has Back close every menu, list and picker that opens over a page from now on. */
export function claimStepForEachOverlay(injector: Injector): void {
  const backSteps = injector.get(BackSteps);
  // It hears of each overlay, to give the keys to the topmost one.
  const dispatcher = injector.get(OverlayKeyboardDispatcher);
  const add = dispatcher.add.bind(dispatcher);
  dispatcher.add = (overlay) => {
    add(overlay);
    const pane = overlay.overlayElement;
    if (pane.querySelector(OTHERS)) return;
    const close = (): void => {
      const isSeen = getComputedStyle(pane.firstElementChild ?? pane).visibility === 'visible';
      overlay.detach();
      // A field's suggestions wait unseen from the moment it has the focus.
      if (!isSeen) history.back();
    };
    overlay.detachments().pipe(take(1)).subscribe(backSteps.claim(close));
  };
}
