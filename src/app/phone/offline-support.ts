import { inject } from '@angular/core';
import { StateService } from '@uirouter/angular';
import { of } from 'rxjs';
import { HttpPendingRequestsService } from '../core/pipeline/pending-requests';
import { native } from './native-layer';

const MESSAGE = 'Vantreo Zave currently needs a working network connection in order to function.';

/** The "Try again" buttons, except those that load the whole page again. */
const RETRIES = ':not(qz-root, qz-part-failed) > qz-load-failed button';

const SEARCHES = '[role=search], [role=searchbox], [type=search]';

const isOffline = () => native.navigator.connection.type === 'none';

/**
 * Shows an alert while there is no network. When it is closed and the network is back, the screen loads again. If
 * something was typed there, only what failed to load does.
 */
export function initOfflineSupport(): void {
  const pending = inject(HttpPendingRequestsService);
  const states = inject(StateService);
  const holdsEntries = watchEntries();
  let isAlertOpen = false;

  function alertIfOffline(): void {
    if (isAlertOpen || !isOffline()) return;
    isAlertOpen = true;
    native.navigator.notification.alert(MESSAGE, tryAgain, 'No Network', 'Try Again');
  }

  function tryAgain(): void {
    isAlertOpen = false;
    if (isOffline()) return alertIfOffline();
    // The first screen hasn't opened yet.
    if (!states.current.name) return location.reload();
    // A save under way may still be refused. Its form then comes back with what was typed.
    pending.afterWrites(of(undefined)).subscribe(loadAgain);
  }

  function loadAgain(): void {
    if (!holdsEntries()) return void states.reload();
    for (const button of document.querySelectorAll<HTMLElement>(RETRIES)) button.click();
  }

  document.addEventListener('offline', alertIfOffline);
  // The phone may have reported a missing network before this listened.
  alertIfOffline();
}

/** Returns a function that tells whether something was typed that isn't stored. Searches don't count. */
function watchEntries(): () => boolean {
  const typed = new WeakSet<Element>();
  document.addEventListener('input', ({ target }) => target instanceof Element && typed.add(target));
  return () => {
    // This class is Angular's, and our own for whatever else isn't stored. Other fields count if someone has typed
    // there and they aren't empty.
    const changed = document.querySelectorAll('.ng-dirty');
    const fields = [...document.querySelectorAll<HTMLInputElement>(':is(input, textarea):not(.ng-pristine)')];
    const entered = [...changed, ...fields.filter((field) => typed.has(field) && field.value)];
    return entered.some((element) => !element.closest(SEARCHES));
  };
}
