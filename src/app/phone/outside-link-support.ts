import { inject } from '@angular/core';
import { WindowOpener } from '../core/links/window-opener';

/**
 * Has the phone's browser follow every link that leads out of the app. The web view has no second window: it would show
 * the pages of the hosts that the app works with in the app's place, with no way back.
 */
export function initOutsideLinkSupport(): void {
  const opener = inject(WindowOpener);
  document.addEventListener('click', (click) => {
    const link = (click.target as Element).closest('a');
    if (!link || click.defaultPrevented || !leadsOutside(link)) return;
    click.preventDefault();
    opener.open(link.href);
  });
}

const leadsOutside = ({ protocol, origin, target }: HTMLAnchorElement): boolean =>
  /^https?:$/.test(protocol) && (target === '_blank' || origin !== location.origin);
