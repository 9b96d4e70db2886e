import { inject } from '@angular/core';
import { StateService } from '@uirouter/angular';
import { native } from './native-layer';

const MESSAGE = 'Vantreo Zave currently needs a working network connection in order to function.';

/** All that can be asked for again beside what the person has entered, but for what needs the whole page anew. */
const RETRIES = ':not(qz-root, qz-part-failed) > qz-load-failed button';

const SEARCHES = '[role=search], [role=searchbox], [type=search]';

const isOffline = () => native.navigator.connection.type === 'none';

/**
 * An alert stands in the way while there is no network. Closing it once that is back loads the screen anew; where this
 * would lose what was entered, only what could not be loaded.
 */
export function initOfflineSupport(): void {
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
    // Not even the first screen could be opened.
    if (!states.current.name) return location.reload();
    if (!holdsEntries()) return void states.reload();
    for (const button of document.querySelectorAll<HTMLElement>(RETRIES)) button.click();
  }

  document.addEventListener('offline', alertIfOffline);
  // A phone that starts without a network may have said so before anybody listened.
  alertIfOffline();
}

/** Tells whether the screen has something entered that isn't stored. What was searched for needn't be. */
function watchEntries(): () => boolean {
  const typed = new WeakSet<Element>();
  document.addEventListener('input', ({ target }) => target instanceof Element && typed.add(target));
  return () => {
    // Most fields say so themselves. Any other counts from the first letter until it is empty.
    const changed = document.querySelectorAll('.ng-dirty');
    const fields = [...document.querySelectorAll<HTMLInputElement>(':is(input, textarea):not(.ng-pristine)')];
    const entered = [...changed, ...fields.filter((field) => typed.has(field) && field.value)];
    return entered.some((element) => !element.closest(SEARCHES));
  };
}
