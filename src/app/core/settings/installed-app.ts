import { Injectable } from '@angular/core';

/** The app that this page runs in: none on the web. The phone app puts itself in this one's place. */
@Injectable({ providedIn: 'root' })
export class InstalledApp {
  async version(): Promise<string | undefined> {
    return undefined;
  }
}
