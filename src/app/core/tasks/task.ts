import { DestroyRef, Signal, WritableSignal, inject, signal } from '@angular/core';
import { ObservableInput, defer, finalize } from 'rxjs';
import { Failed } from '../requests/failure';
import { toldFailure } from '../requests/told-failure';
import { ToastService } from '../toasts/toast-service';

export interface Task<A extends unknown[]> {
  readonly running: Signal<boolean>;
  run(...args: A): void;
}

export interface FormTask<A extends unknown[]> extends Task<A> {
  /** Why the last run failed, for `qz-failure-list`; the next run forgets it. */
  readonly failure: WritableSignal<Failed | null>;
}

interface Outcomes<T> {
  done?: (result: T) => void;
  failed?: (failure: unknown) => void;
}

/**
 * Work that a person starts on a screen, one run at a time. It runs to its end even if they leave;
 * `done` and `failed` act on the screen, so only while it is there. Any other failure becomes a toast.
 */
export function task<A extends unknown[], T>(
  work: (...args: A) => ObservableInput<T>,
  { done, failed }: Outcomes<T> = {},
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

/** A task whose screen has a place for its failure. Where that isn't in sight, the failure becomes a toast. */
export function formTask<A extends unknown[], T>(
  work: (...args: A) => ObservableInput<T>,
  { done, failed, notice }: Outcomes<T> & { notice?: (failure: unknown) => string } = {},
): FormTask<A> {
  const failure = toldFailure(notice);
  const start = (...args: A) => {
    failure.set(null);
    return work(...args);
  };
  const hold = (reason: unknown) => {
    failed?.(reason);
    failure.set({ reason });
  };
  return { ...task(start, { done, failed: hold }), failure };
}
