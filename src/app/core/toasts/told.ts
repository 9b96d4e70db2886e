import { inject } from '@angular/core';
import { EMPTY, MonoTypeOperatorFunction, catchError, pipe, tap } from 'rxjs';
import { hasMessage, mayBeDone } from '../requests/failure';
import { ToastService } from './toast-service';

/** Tells in fixed words how a save ended, also to someone who has left. After a failure it emits nothing. */
export function injectTold(): <T>(success: string, failure: string) => MonoTypeOperatorFunction<T> {
  const toasts = inject(ToastService);
  return (success, failure) =>
    pipe(
      tap(() => toasts.toast(success)),
      catchError((reason: unknown) => {
        // Most fixed words ask for another try, which may do it twice after a lost answer.
        if (mayBeDone(reason) && !hasMessage(reason)) toasts.failure(reason);
        else toasts.toast(failure);
        return EMPTY;
      }),
    );
}
