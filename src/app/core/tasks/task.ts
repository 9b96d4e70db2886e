import { DestroyRef, Signal, inject, signal } from '@angular/core';
import { ObservableInput, defer, finalize } from 'rxjs';
import { ToldFailure, toldFailure } from '../requests/told-failure';
import { ToastService } from '../toasts/toast-service';

export interface Task<A extends unknown[]> {
  readonly running: Signal<boolean>;
  run(...args: A): void;
}

export interface FormTask<A extends unknown[]> extends Task<A> {
  /** Why the last run failed, for `qz-failure-list`; the next run forgets it. */
  readonly failure: ToldFailure;
}

interface Outcomes<T> {
  done?: (result: T) => void;
  failed?: (failure: unknown) => void;
  /** The toast's text after a failure. It should name what failed, as the person may be on another page. */
  notice?: (failure: unknown) => string;
}

/**
 * Work that a person starts on a screen, one run at a time. It runs to its end even if they leave;
 * `done` and `failed` act on the screen, so only while it is there. Any other failure becomes a toast.
 */
export function task<A extends unknown[], T>(
  work: (...args: A) => ObservableInput<T>,
  { done, failed, notice }: Outcomes<T> = {},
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
          error: (failure: unknown) => {
            if (failed && !screen.destroyed) failed(failure);
            else if (notice) toasts.toast(notice(failure));
            else toasts.failure(failure);
          },
        });
    },
  };
}

/** A task whose screen has a place for its failure. Where that isn't in sight, the failure becomes a toast. */
export function formTask<A extends unknown[], T>(
  work: (...args: A) => ObservableInput<T>,
  { done, failed, notice }: Outcomes<T> = {},
): FormTask<A> {
  const failure = toldFailure(notice);
  const start = (...args: A) => {
    failure.clear();
    return work(...args);
  };
  const hold = (reason: unknown) => {
    failed?.(reason);
    failure.tell(reason);
  };
  return { ...task(start, { done, failed: hold, notice }), failure };
}
