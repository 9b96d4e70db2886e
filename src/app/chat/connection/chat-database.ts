import { InjectionToken } from '@angular/core';
import { Observable } from 'rxjs';
import { injectSettings } from '../../core/settings/settings';
import { Keyed } from '../chat-records';

/** Write this in place of a time: the database replaces it by its own. */
export const SERVER_TIME = { '.sv': 'timestamp' };

export interface ListQuery {
  orderBy: string;
  /** Only entries with at least this value. */
  startAt?: number;
  /** Only so many, counted from the end. */
  last?: number;
}

/**
 * The realtime database, for the person who is signed in to it. `close` ends all its reads and waiting writes. Screens
 * use this interface, so that none of them loads the client library.
 */
export interface ChatDatabase {
  readonly uid: string;
  /** Emits what is stored there, now and after each change. */
  value<T>(path: string): Observable<T | null>;
  /** The same for a list. An entry that hasn't changed stays the same object. */
  list<T>(path: string, query: ListQuery): Observable<Keyed<T>[]>;
  /** Shows in this page's lists at once. Resolves when the database has stored it. */
  set(path: string, value: unknown): Promise<void>;
  newKey(): string;
  /** Tells the database to write this when the present connection ends. */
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
