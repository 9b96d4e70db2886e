import { Injectable, inject } from '@angular/core';
import { WindowOpener } from './window-opener';

/** Has the device subscribe to a calendar feed. The phone app puts its own way in this one's place. */
@Injectable({ providedIn: 'root' })
export class ICalLauncher {
  private readonly opener = inject(WindowOpener);

  async launch(address: string): Promise<void> {
    this.opener.open(address);
  }
}
