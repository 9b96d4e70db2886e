import { signal } from '@angular/core';
import { Observable, TimeoutError, shareReplay, throwError, timeout } from 'rxjs';
import { Read, begun, readStates } from './read';

/** After this many milliseconds the read counts as failed, so that the page can open. A late answer still shows there. */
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
    load() {
      const answer = stream().pipe(shareReplay(1));
      const openWithout = () => {
        follow(answer).subscribe();
        return throwError(() => new TimeoutError());
      };
      return follow(answer.pipe(timeout({ first: PATIENCE, with: openWithout })));
    },
    reload() {
      state.update(({ answer }) => begun(answer));
      follow(stream()).subscribe();
    },
  };
}
