import { inject } from '@angular/core';
import { WindowOpener } from '../core/links/window-opener';

/**
 * Opens links that lead out of the app in the phone's browser. The web view has no second window: it would show such a
 * page in place of the app, with no way back.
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
