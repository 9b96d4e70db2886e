import { native } from './native-layer';

/** Makes Android's Back work as in a browser. Without this listener, it would always leave the app. */
export function initBackButtonSupport(): void {
  document.addEventListener('backbutton', () => {
    if (native.navigation.canGoBack) history.back();
    else native.navigator.app.exitApp();
  });
}
