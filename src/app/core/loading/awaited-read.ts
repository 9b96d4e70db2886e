import { signal } from '@angular/core';
import { Observable, timeout } from 'rxjs';
import { Read, begun, readStates } from './read';

/** How long a move waits for what it can do without, in milliseconds. */
const PATIENCE = 10_000;

export interface AwaitedRead<T> extends Read<T> {
  /** For the move: emits once it is answered or has failed, as it does by too long a silence. */
  load(): Observable<void>;
}

/** A read that a move waits for, but can do without: the page opens all the same, and offers to try again. */
export function awaitedRead<T>(stream: () => Observable<T>, defaultValue: T): AwaitedRead<T> {
  const state = signal(begun<T>());
  const { follow, ...states } = readStates(state, defaultValue);
  return {
    ...states,
    load: () => follow(stream().pipe(timeout({ first: PATIENCE }))),
    reload() {
      state.update(({ answer }) => begun(answer));
      follow(stream()).subscribe();
    },
  };
}
