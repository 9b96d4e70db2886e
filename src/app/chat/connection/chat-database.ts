import { InjectionToken } from '@angular/core';
import { Observable } from 'rxjs';
import { injectSettings } from '../../core/settings/settings';
import { Keyed } from '../chat-records';

/** Written in place of a time: the database puts its own there. */
export const SERVER_TIME = { '.sv': 'timestamp' };

export interface ListQuery {
  orderBy: string;
  /** The least value that is wanted. */
  startAt?: number;
  /** No more than this many, counted from the end. */
  last?: number;
}

/**
 * The realtime database as one person is signed in to it. Nothing it has read or still has to write outlasts `close`.
 * Screens know only this much of it, so none of them waits for its client library.
 */
export interface ChatDatabase {
  readonly uid: string;
  /** What stands there, now and after each change. */
  value<T>(path: string): Observable<T | null>;
  /** Likewise. An entry that hasn't changed stays the same object. */
  list<T>(path: string, query: ListQuery): Observable<Keyed<T>[]>;
  /** Shows in this page's own lists at once, and settles when the database has answered. */
  set(path: string, value: unknown): Promise<void>;
  newKey(): string;
  /** Has the database write this when the present connection ends. */
  arm(path: string, value: unknown): Promise<void>;
  /** Cancels what is armed there and below. */
  disarm(path: string): Promise<void>;
  goOnline(): void;
  goOffline(): void;
  signInAgain(token: string): Promise<void>;
  close(): void;
}

export type OpenDatabase = (url: string, token: string) => Promise<ChatDatabase>;

/** Loads the client library, and gives the way to sign in with it. */
export const DATABASE_CLIENT = new InjectionToken<() => Promise<OpenDatabase>>('database client', {
  factory() {
    const settings = injectSettings();
    return async () => {
      const { openFirebase } = await import('./firebase-database');
      return (url, token) => openFirebase(settings, url, token);
    };
  },
});
