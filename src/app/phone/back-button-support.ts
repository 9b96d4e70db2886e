import { effect, inject } from '@angular/core';
import { SidePanels } from '../core/layout/side-panels';

/** Android's Back closes the open menu, as it does in the phone's browser. While nobody listens, it goes back a page. */
export function initBackButtonSupport(): void {
  const isMenuOpen = inject(SidePanels).left;
  const closeMenu = () => isMenuOpen.set(false);
  effect((onCleanup) => {
    if (!isMenuOpen()) return;
    document.addEventListener('backbutton', closeMenu);
    onCleanup(() => document.removeEventListener('backbutton', closeMenu));
  });
}
