import { Subscription, filter } from 'rxjs';
import { ChatDatabase } from './chat-database';

/** Runs `work` now if there is a connection, and again with each new one: what was armed ends with the connection. */
export function atEachConnection(ref: ChatDatabase, work: () => Promise<unknown>): Subscription {
  return ref
    .value<boolean>('.info/connected')
    .pipe(filter(Boolean))
    .subscribe(() => unheeded(work()));
}

/** Ignores the failure of work that nobody waits for. */
export function unheeded(work: Promise<unknown>): void {
  work.catch(() => undefined);
}
