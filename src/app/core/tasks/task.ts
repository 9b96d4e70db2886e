import { DestroyRef, Signal, inject, signal } from '@angular/core';
import { ObservableInput, defer, finalize } from 'rxjs';
import { Failure, failureOf } from '../failures/failure';
import { ToldFailure, toldFailure } from '../telling/told-failure';
import { ToastService } from '../toasts/toast-service';

export interface Task<A extends unknown[]> {
  readonly running: Signal<boolean>;
  run(...args: A): void;
}

export interface FormTask<A extends unknown[]> extends Task<A> {
  /** Why the last run failed, for `qz-failure-list`; the next run forgets it. */
  readonly failure: ToldFailure;
}

/** What the work is about, such as "The fee". People read it when it has failed. */
type Subject<A extends unknown[]> = string | ((...args: A) => string);

interface Outcomes<T> {
  done?: (result: T) => void;
  failed?: (failure: Failure) => void;
  /** Toasts in fixed words, also for someone who has left. */
  says?: { success: string | ((result: T) => string); failure: string };
}

/**
 * Work that a person starts on a screen, one run at a time: task('The fee', 'deleted', () => this.delete())
 * It runs to its end even if they leave; `done` and `failed` act on the screen, so only while it is there. A toast tells
 * of a failure, "The fee could not be deleted.", unless the screen `tells` of it.
 */
export function task<A extends unknown[], T>(
  what: Subject<A>,
  done: string,
  work: (...args: A) => ObservableInput<T>,
  { tells, ...outcomes }: Outcomes<T> & { tells?: (failure: Failure) => void } = {},
): Task<A> {
  const toasts = inject(ToastService);
  const screen = inject(DestroyRef);
  return runs(what, done, work, outcomes, (failure, subject) => {
    if (tells && !screen.destroyed) tells(failure);
    else toasts.failure(subject, done, failure);
  });
}

/** A task whose screen shows its failure in a `qz-failure-list`. A toast tells of it only if nobody can see that. */
export function formTask<A extends unknown[], T>(
  what: Subject<A>,
  done: string,
  work: (...args: A) => ObservableInput<T>,
  outcomes: Outcomes<T> = {},
  /** For tasks that share one list. */
  failure = toldFailure(),
): FormTask<A> {
  const start = (...args: A) => {
    failure.clear();
    return work(...args);
  };
  const failed = (reason: Failure) => {
    outcomes.failed?.(reason);
    failure.show(reason);
  };
  const running = runs(what, done, start, { ...outcomes, failed }, (reason, subject) =>
    failure.tell(reason, subject, done),
  );
  return { ...running, failure };
}

/** `tell` is for a failure of which no fixed words tell. */
function runs<A extends unknown[], T>(
  what: Subject<A>,
  done: string,
  work: (...args: A) => ObservableInput<T>,
  { done: succeeded, failed, says }: Outcomes<T>,
  tell: (failure: Failure, subject: string) => void,
): Task<A> {
  const toasts = inject(ToastService);
  const screen = inject(DestroyRef);
  const running = signal(false);

  const succeed = (result: T) => {
    if (says) toasts.toast(typeof says.success === 'string' ? says.success : says.success(result));
    if (!screen.destroyed) succeeded?.(result);
  };
  const fail = (failure: Failure, subject: string) => {
    if (!screen.destroyed) failed?.(failure);
    if (!says) return tell(failure, subject);
    toasts.toast(failure.isLost ? failure.notice(subject, done) : says.failure);
  };
  return {
    running: running.asReadonly(),
    run(...args) {
      if (running()) return;
      running.set(true);
      // Asked now: the form may be empty when the answer comes.
      const subject = typeof what === 'string' ? what : what(...args);
      defer(() => work(...args))
        .pipe(finalize(() => running.set(false)))
        .subscribe({ next: succeed, error: (thrown: unknown) => fail(failureOf(thrown), subject) });
    },
  };
}
