import { Injectable } from '@angular/core';
import { canOpen } from './can-open';

/** Opens addresses outside the application. The phone app puts its own browser in this one's place. */
@Injectable({ providedIn: 'root' })
export class WindowOpener {
  open(address: string): void {
    if (address && canOpen(address, location.href)) window.open(address, '_blank', 'noopener');
  }

  /** For the web only. It can't use "noopener": with that, browsers don't tell whether they blocked the window. */
  openUnlessBlocked(address: string, blocked: () => void): void {
    if (!canOpen(address, location.href)) return;
    const opened = window.open(address, '_blank');
    if (opened) opened.opener = null;
    else blocked();
  }
}
