import { signal } from '@angular/core';
import { Observable, timeout } from 'rxjs';
import { Read, begun, readStates } from './read';

/** After this many milliseconds the read ends and counts as failed, so that the page can open. */
const PATIENCE = 10_000;

export interface AwaitedRead<T> extends Read<T> {
  /** For the move: emits when the answer has come, or the read has failed, or it took too long. */
  load(): Observable<void>;
}

/** A read that the move to a page waits for. If it fails, the page opens all the same, and offers "Try again". */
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
