import { inject } from '@angular/core';
import { SidePanels } from '../core/layout/side-panels';
import { native } from './native-layer';

/** Android's Back does what it does in the phone's browser. Without a listener it would leave the app from any screen. */
export function initBackButtonSupport(): void {
  const isMenuOpen = inject(SidePanels).left;
  document.addEventListener('backbutton', () => {
    if (isMenuOpen()) isMenuOpen.set(false);
    else if (native.navigation.canGoBack) history.back();
    else native.navigator.app.exitApp();
  });
}
