import { Signal, inject, signal } from '@angular/core';
import { Failure, failureOf } from '../failures/failure';
import { Telling } from './telling';

/** Why something failed, for `qz-failure-list`. */
export interface ToldFailure extends Signal<Failure | null> {
  /** Shows the failure in its list. If nobody can see that, a toast tells of it: "The fee could not be saved. ..." */
  tell(thrown: unknown, what: string, done: string): void;
  /** Shows it in its list. People have heard of it already. */
  show(failure: Failure | null): void;
  clear(): void;
}

export function toldFailure(): ToldFailure {
  const telling = inject(Telling);
  const held = signal<Failure | null>(null);
  return Object.assign(held.asReadonly(), {
    tell(thrown: unknown, what: string, done: string) {
      const failure = failureOf(thrown);
      held.set(failure);
      telling.tell(failure, failure.notice(what, done));
    },
    show: (failure: Failure | null) => held.set(failure),
    clear: () => held.set(null),
  });
}
