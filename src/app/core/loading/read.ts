import { Signal, WritableSignal, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { Observable, ObservableInput, catchError, defer, map, of } from 'rxjs';
import { Failure, failureOf } from '../failures/failure';
import { HttpPendingRequestsService } from '../pipeline/pending-requests';

/** Whether a read is under way or has failed. `qz-loading` shows it. */
export interface Progress {
  readonly isLoading: Signal<boolean>;
  readonly failure: Signal<Failure | null>;
  reload(): void;
}

export interface Read<T> extends Progress {
  /** The last answer for the present choice, also while it is read again. Before the first, the default. */
  readonly value: Signal<T>;
  /** Whether the value is an answer, and not the default. */
  readonly isKnown: Signal<boolean>;
  /**
   * Changes the value after something was stored. If an answer is under way, it is changed too, because it may be
   * older. So the change must do no harm if it is made twice.
   */
  update(change: (value: T) => T): void;
}

interface Source<T, P> {
  /** What the person has chosen, such as a season. Nothing is read while it is undefined. */
  params?: () => P | undefined;
  stream: (asked: { params: P }) => ObservableInput<T>;
}

interface State<T> {
  answer?: { value: T };
  isLoading: boolean;
  failure: Failure | null;
  /** The changes since this reading began. Each reading has its own list, which also tells whether it is the latest. */
  changes: ((value: T) => T)[];
}

export const begun = <T>(answer?: { value: T }): State<T> => ({ answer, isLoading: true, failure: null, changes: [] });

/** The signals of a read, and `follow`, which puts the outcome of a request into them. */
export function readStates<T>(state: WritableSignal<State<T>>, defaultValue: T) {
  return {
    value: computed(() => (state().answer ?? { value: defaultValue }).value),
    isKnown: computed(() => state().answer !== undefined),
    isLoading: computed(() => state().isLoading),
    failure: computed(() => state().failure),
    update: (change: (value: T) => T) =>
      untracked(() => {
        const { answer, isLoading, changes } = state();
        if (isLoading) changes.push(change);
        if (answer) state.update((now) => ({ ...now, answer: { value: change(answer.value) } }));
      }),
    follow(request: Observable<T>): Observable<void> {
      const { changes } = untracked(state);
      const settle = (outcome: Partial<State<T>>) => {
        if (untracked(state).changes === changes)
          state.update(({ answer }) => ({ ...begun(answer), isLoading: false, changes, ...outcome }));
      };
      return request.pipe(
        map((arrived) =>
          settle({ answer: { value: changes.splice(0).reduce((value, change) => change(value), arrived) } }),
        ),
        catchError((thrown: unknown) => of(settle({ failure: failureOf(thrown) }))),
      );
    },
  };
}

/**
 * Reads what a screen shows. If the person chooses something else, the old answer no longer counts. The read ends with
 * the screen. Its first request waits for writes under way, so that it includes what the last screen is still saving.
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
    computation: (chosen) => ({ ...begun(), isLoading: chosen !== undefined }),
  });
  const { follow, ...states } = readStates(state, defaultValue);
  const pending = inject(HttpPendingRequestsService);
  let isFirst = true;

  effect((onCleanup) => {
    const chosen = choice();
    attempts();
    if (chosen === undefined) return;
    const request = defer(() => stream({ params: chosen }));
    const reading = untracked(() => follow(isFirst ? pending.afterWrites(request) : request).subscribe());
    isFirst = false;
    onCleanup(() => reading.unsubscribe());
  });

  return {
    ...states,
    reload: () =>
      untracked(() => {
        if (choice() === undefined) return;
        state.update(({ answer }) => begun(answer));
        attempts.update((count) => count + 1);
      }),
  };
}

/** Reads a list that depends on no choice. It is empty until it is known. */
export const readList = <T>(stream: () => ObservableInput<T[]>): Read<T[]> => read({ stream, defaultValue: [] });
