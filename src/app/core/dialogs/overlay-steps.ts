import { OverlayKeyboardDispatcher } from '@angular/cdk/overlay';
import { Injector } from '@angular/core';
import { take } from 'rxjs';
import { BackSteps } from '../navigation/back-steps';

/** Not for these: dialogs claim a step themselves, and notices close by themselves. */
const OTHERS = 'mat-dialog-container, mat-snack-bar-container, mat-tooltip-component';

/** Has Back close every menu, list and picker that opens over a page from now on. */
export function claimStepForEachOverlay(injector: Injector): void {
  const backSteps = injector.get(BackSteps);
  // Every overlay registers with the dispatcher, which gives the keys to the topmost one.
  const dispatcher = injector.get(OverlayKeyboardDispatcher);
  const add = dispatcher.add.bind(dispatcher);
  dispatcher.add = (overlay) => {
    add(overlay);
    const pane = overlay.overlayElement;
    if (pane.querySelector(OTHERS)) return;
    const close = (): void => {
      const isSeen = getComputedStyle(pane.firstElementChild ?? pane).visibility === 'visible';
      overlay.detach();
      // A field's empty list of suggestions is open but can't be seen: Back then leaves the page as well.
      if (!isSeen) history.back();
    };
    overlay.detachments().pipe(take(1)).subscribe(backSteps.claim(close));
  };
}
