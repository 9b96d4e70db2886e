import { Injectable } from '@angular/core';
import { canOpen } from './can-open';

/** Opens addresses outside the application. The phone app puts its own browser in this one's place. */
@Injectable({ providedIn: 'root' })
export class WindowOpener {
  open(address: string): void {
    if (address && canOpen(address, location.href)) window.open(address, '_blank', 'noopener');
  }
}
