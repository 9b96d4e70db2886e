import { inject } from '@angular/core';
import { StateService } from '@uirouter/angular';
import { native } from './native-layer';

const MESSAGE = 'Vantreo Zave currently needs a working network connection in order to function.';

const isOffline = () => native.navigator.connection.type === 'none';

/** An alert stands in the way while there is no network; closing it once that is back loads the screen anew. */
export function initOfflineSupport(): void {
  const states = inject(StateService);
  let isAlertOpen = false;

  function alertIfOffline(): void {
    if (isAlertOpen || !isOffline()) return;
    isAlertOpen = true;
    native.navigator.notification.alert(MESSAGE, tryAgain, 'No Network', 'Try Again');
  }

  function tryAgain(): void {
    isAlertOpen = false;
    if (isOffline()) alertIfOffline();
    else if (states.current.name) states.reload();
    else location.reload(); // Not even the first screen could be opened.
  }

  document.addEventListener('offline', alertIfOffline);
  // A phone that starts without a network may have said so before anybody listened.
  alertIfOffline();
}
