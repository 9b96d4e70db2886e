import { Signal, WritableSignal, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { Observable, ObservableInput, catchError, defer, map, of } from 'rxjs';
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
  /** What was stored since this reading began. Each reading has a list of its own, by which the latest is known. */
  changes: ((value: T) => T)[];
}

export const begun = <T>(answer?: { value: T }): State<T> => ({ answer, isLoading: true, failure: null, changes: [] });

/** How a read shows, and `follow`, by which it takes over what the request for its present state brings. */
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
        catchError((reason: unknown) => of(settle({ failure: { reason } }))),
      );
    },
  };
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
    computation: (chosen) => ({ ...begun(), isLoading: chosen !== undefined }),
  });
  const { follow, ...states } = readStates(state, defaultValue);
  const pending = inject(HttpPendingRequestsService);
  let inTime = <R>(request: Observable<R>) => pending.afterWrites(request);

  effect((onCleanup) => {
    const chosen = choice();
    attempts();
    if (chosen === undefined) return;
    const request = inTime(defer(() => stream({ params: chosen })));
    inTime = (later) => later;
    const reading = untracked(() => follow(request).subscribe());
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
