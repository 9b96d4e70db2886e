import { inject } from '@angular/core';
import { Observable, shareReplay } from 'rxjs';
import { outside } from '../pipeline/request-options';
import { injectSettings } from '../settings/settings';
import { Server } from './server';

/** A list from a file of the web site. It is read only once, or again after a failure. */
export function staticList<T>(name: 'countries' | 'timezones' | 'sports'): Observable<T[]> {
  const address = `${injectSettings().cdnBaseURL}/../static/${name}.json`;
  return inject(Server)
    .get(address, { context: outside() })
    .list<T>()
    .pipe(shareReplay({ bufferSize: 1, refCount: true }));
}
