import { Signal, computed, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { Failure } from '../../core/failures/failure';
import { Progress, read } from '../../core/loading/read';
import { CurrentUser } from '../../identity/current-user';
import { ChatDatabase } from './chat-database';
import { FirebaseConnection } from './firebase-connection';

export interface LiveRead<T> extends Progress {
  readonly value: Signal<T>;
  readonly isKnown: Signal<boolean>;
}

interface Source<T, P> {
  /** Nothing is read while it is undefined. */
  params?: () => P | undefined;
  stream: (ref: ChatDatabase, params: P) => Observable<T>;
  defaultValue: NoInfer<T>;
}

const OUT_OF_REACH = new Failure('unsent');

/**
 * A `read` that follows the chat's database. While the person's record, the sign-in or the connection is missing, it is
 * loading or has failed. It goes on by itself when the connection is back.
 */
export function readLive<T, P>({ params = () => null as P, stream, defaultValue }: Source<T, P>): LiveRead<T> {
  const connection = inject(FirebaseConnection);
  const user = inject(CurrentUser);
  const choice = computed(params);
  const { value, isKnown, isLoading, failure, reload } = read({
    params: () => {
      const [ref, chosen] = [connection.getRootRef(), choice()];
      return ref && chosen !== undefined ? { ref, chosen } : undefined;
    },
    stream: ({ params: { ref, chosen } }) => stream(ref, chosen),
    defaultValue,
  });
  /** A reason outside the read why it gets no answer. */
  const obstacle = computed(() => {
    if (!connection.getRootRef()) return user.failed() ? OUT_OF_REACH : connection.failure();
    return isLoading() && connection.isUnreachable() ? OUT_OF_REACH : null;
  });
  const connect = () => void (user.failed() ? user.load() : connection.connect());
  return {
    value,
    isKnown,
    isLoading: computed(() => !obstacle() && (isLoading() || !connection.getRootRef())),
    failure: computed(() => obstacle() ?? failure()),
    reload: () => (obstacle() ? connect() : reload()),
  };
}
