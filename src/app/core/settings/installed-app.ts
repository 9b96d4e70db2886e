import { Injectable } from '@angular/core';

/** The phone app that this page runs in. On the web there is none; the phone app replaces this class. */
@Injectable({ providedIn: 'root' })
export class InstalledApp {
  async version(): Promise<string | undefined> {
    return undefined;
  }
}
