import { native } from './native-layer';

/** Android's Back does what it does in the phone's browser. Without a listener it would leave the app from any screen. */
export function initBackButtonSupport(): void {
  document.addEventListener('backbutton', () => {
    if (native.navigation.canGoBack) history.back();
    else native.navigator.app.exitApp();
  });
}
