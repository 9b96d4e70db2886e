import { Injectable } from '@angular/core';

const SCRIPT = ['javascript:', 'data:', 'vbscript:', 'blob:'];

/** Opens addresses outside the application. The phone app puts its own browser in this one's place. */
@Injectable({ providedIn: 'root' })
export class WindowOpener {
  open(address: string): void {
    if (!address || !URL.canParse(address, location.href)) return;
    if (SCRIPT.includes(new URL(address, location.href).protocol)) return;
    window.open(address, '_blank', 'noopener');
  }
}
