import { Signal, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { ObservableInput, defer } from 'rxjs';
import { Failed } from '../requests/failure';
import { HttpPendingRequestsService } from '../requests/pipeline/pending-requests';

/** How far a read has come: all that `qz-loading` needs to know of it. */
export interface Progress {
  readonly isLoading: Signal<boolean>;
  readonly failure: Signal<Failed | null>;
  reload(): void;
}

export interface Read<T> extends Progress {
  /** The default until the present choice is answered. It stays while it is read again, also if that fails. */
  readonly value: Signal<T>;
  /** Whether the value is the service's, and not the default. */
  readonly isKnown: Signal<boolean>;
  /**
   * Follows something that was stored. An answer that is under way may or may not know of it, so the change is made
   * to that too: it must do no harm twice. What could not be loaded stays unknown.
   */
  update(change: (value: T) => T): void;
}

interface Source<T, P> {
  /** The choice that is read for; nothing is read while it is undefined. */
  params?: () => P | undefined;
  stream: (asked: { params: P }) => ObservableInput<T>;
}

interface State<T> {
  answer?: { value: T };
  isLoading: boolean;
  failure: Failed | null;
}

/**
 * What a screen shows of the service. Only the latest choice counts, and the read ends with the screen. The first request
 * waits for writes under way: what the last screen is still storing shows on this one.
 */
export function read<T, P>(source: Source<T, P> & { defaultValue: NoInfer<T> }): Read<T>;
export function read<T, P>(source: Source<T, P>): Read<T | undefined>;
export function read<T, P>({
  params = () => null as P,
  stream,
  defaultValue,
}: Source<T, P> & { defaultValue?: T }): Read<T | undefined> {
  const choice = computed(params);
  const attempts = signal(0);
  const state = linkedSignal<P | undefined, State<T | undefined>>({
    source: choice,
    computation: (chosen) => ({ isLoading: chosen !== undefined, failure: null }),
  });
  const pending = inject(HttpPendingRequestsService);
  let isFirst = true;
  let changedMeanwhile: ((value: T | undefined) => T | undefined)[] = [];

  function start(chosen: P, attempt: number) {
    const isLatest = () => Object.is(choice(), chosen) && attempts() === attempt;
    changedMeanwhile = [];
    const request = defer(() => stream({ params: chosen }));
    const answer = isFirst ? pending.afterWrites(request) : request;
    isFirst = false;
    return answer.subscribe({
      next(arrived) {
        if (!isLatest()) return;
        const value = changedMeanwhile.splice(0).reduce<T | undefined>((soFar, change) => change(soFar), arrived);
        state.set({ answer: { value }, isLoading: false, failure: null });
      },
      error(reason: unknown) {
        if (isLatest()) state.update(({ answer }) => ({ answer, isLoading: false, failure: { reason } }));
      },
    });
  }

  effect((onCleanup) => {
    const [chosen, attempt] = [choice(), attempts()];
    if (chosen === undefined) return;
    const reading = untracked(() => start(chosen, attempt));
    onCleanup(() => reading.unsubscribe());
  });

  return {
    value: computed(() => (state().answer ?? { value: defaultValue }).value),
    isKnown: computed(() => state().answer !== undefined),
    isLoading: computed(() => state().isLoading),
    failure: computed(() => state().failure),
    reload: () =>
      untracked(() => {
        if (choice() === undefined) return;
        state.update(({ answer }) => ({ answer, isLoading: true, failure: null }));
        attempts.update((count) => count + 1);
      }),
    update: (change) =>
      untracked(() => {
        const now = state();
        if (now.isLoading) changedMeanwhile.push(change);
        if (now.answer) state.set({ ...now, answer: { value: change(now.answer.value) } });
      }),
  };
}
