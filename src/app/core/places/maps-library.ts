/*
 * Adds the service's script to the page on the first `load` and then imports the named part.
 * Callers share one promise for the script, so parts requested together, as in `MapView`, need
 * only one script element.
 */
import { DOCUMENT, Injectable, inject } from '@angular/core';
import { injectSettings } from '../settings/settings';

const READY = 'qzMapsReady';

export type MapsLibraries = google.maps.ImportLibraryMap;

/** The maps service's client library. Each part is loaded when something first needs it. */
@Injectable({ providedIn: 'root' })
export class MapsLibrary {
  private readonly document = inject(DOCUMENT);
  private readonly settings = injectSettings();
  private loading?: Promise<void>;

  async load<L extends keyof MapsLibraries>(name: L): Promise<MapsLibraries[L]> {
    // A failure clears the promise before it is passed on, so the next call tries again instead of
    // getting the old error.
    this.loading ??= this.fetch().catch((failure: unknown) => {
      this.loading = undefined;
      throw failure;
    });
    await this.loading;
    return google.maps.importLibrary(name);
  }

  private fetch(): Promise<void> {
    const options = new URLSearchParams({
      key: this.settings.googleBrowserApiKey,
      v: 'quarterly',
      loading: 'async',
      callback: READY,
    });
    const script = this.document.createElement('script');
    script.src = `${this.settings.mapsURL}/maps/api/js?${options}`;
    return new Promise((resolve, reject) => {
      // The script calls this global function by name when it is ready, so it must exist before
      // the script is appended.
      Object.assign(globalThis, { [READY]: resolve });
      script.onerror = () => {
        script.remove();
        reject(new Error('The maps could not be loaded.'));
      };
      this.document.head.append(script);
    });
  }
}
