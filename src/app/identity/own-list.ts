import { inject } from '@angular/core';
import { Observable, from, of, switchMap } from 'rxjs';
import { Read, readList } from '../core/loading/read';
import { CurrentUser } from './current-user';

/** A list that belongs to the signed-in person. For visitors it is empty, and the service isn't asked. */
export function ownList<T>(list: () => Observable<T[]>): Read<T[]> {
  const user = inject(CurrentUser);
  return readList(() => from(user.isAuthenticated()).pipe(switchMap((isSignedIn) => (isSignedIn ? list() : of([])))));
}
