import { ResourceRef, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { Observable, from, of, switchMap } from 'rxjs';
import { CurrentUser } from './current-user';

/** What belongs to the signed-in person. Visitors have nothing, and nothing is asked for them. */
export function ownList<T>(read: () => Observable<T[]>): ResourceRef<T[]> {
  const user = inject(CurrentUser);
  return rxResource({
    stream: () => from(user.isAuthenticated()).pipe(switchMap((isSignedIn) => (isSignedIn ? read() : of([])))),
    defaultValue: [],
  });
}
