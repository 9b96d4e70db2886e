import { inject } from '@angular/core';
import { Observable, shareReplay } from 'rxjs';
import { SETTINGS } from '../settings/settings';
import { outside } from './request-options';
import { Server } from './server';

/** One of the lists that lie beside the content: read once, and again only after a failure. */
export function staticList<T>(name: 'countries' | 'timezones' | 'sports'): Observable<T[]> {
  const address = `${inject(SETTINGS).cdnBaseURL}/../static/${name}.json`;
  return inject(Server)
    .get(address, { context: outside() })
    .list<T>()
    .pipe(shareReplay({ bufferSize: 1, refCount: true }));
}
