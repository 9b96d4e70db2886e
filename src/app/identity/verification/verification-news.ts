import { DOCUMENT, Injectable, inject } from '@angular/core';
import { EMPTY, Observable, catchError, exhaustMap, filter, fromEvent, merge } from 'rxjs';
import { CurrentUser } from '../current-user';
import { User } from '../user';

/** Checks whether the person has verified their address meanwhile, as the link in their e-mail opens another tab. */
@Injectable({ providedIn: 'root' })
export class VerificationNews {
  private readonly me = inject(CurrentUser);

  constructor() {
    const page = inject(DOCUMENT);
    // `focus`, because a window beside others is never hidden.
    merge(fromEvent(page, 'visibilitychange'), fromEvent(window, 'focus'))
      .pipe(
        filter(() => page.visibilityState === 'visible'),
        exhaustMap(() => this.read()),
      )
      .subscribe();
  }

  read(): Observable<User> {
    if (!this.me.isSignedIn() || this.me.user().is_activated) return EMPTY;
    return this.me.reload().pipe(catchError(() => EMPTY));
  }
}
