import { DestroyRef, Signal, inject, signal } from '@angular/core';
import { ObservableInput, defer, finalize } from 'rxjs';
import { ToastService } from '../toasts/toast-service';

export interface Task<A extends unknown[]> {
  readonly running: Signal<boolean>;
  run(...args: A): void;
}

/**
 * Work that a person starts on a screen, one run at a time. It runs to its end even if they leave;
 * `done` and `failed` act on the screen, so only while it is there. Any other failure becomes a toast.
 */
export function task<A extends unknown[], T>(
  work: (...args: A) => ObservableInput<T>,
  { done, failed }: { done?: (result: T) => void; failed?: (failure: unknown) => void } = {},
): Task<A> {
  const screen = inject(DestroyRef);
  const toasts = inject(ToastService);
  const running = signal(false);
  return {
    running: running.asReadonly(),
    run(...args) {
      if (running()) return;
      running.set(true);
      defer(() => work(...args))
        .pipe(finalize(() => running.set(false)))
        .subscribe({
          next: (result) => screen.destroyed || done?.(result),
          error: (failure: unknown) => (failed && !screen.destroyed ? failed(failure) : toasts.failure(failure)),
        });
    },
  };
}
