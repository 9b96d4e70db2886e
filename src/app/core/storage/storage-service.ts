import { Injectable, inject } from '@angular/core';
import { PersistentStorage, SessionStorage } from './key-value-cache';

/** What the session keeps. The phone app puts its own storage in this one's place. */
@Injectable({ providedIn: 'root' })
export class StorageService {
  protected readonly session = inject(SessionStorage);
  protected readonly persistent = inject(PersistentStorage);

  /** The window's own value comes first; one that says nothing (empty, zero, false) counts as absent. */
  async get<T>(key: string): Promise<T | null> {
    return this.session.get<T>(key) || this.persistent.get<T>(key) || null;
  }

  async store(key: string, value: unknown, shouldPersist = false): Promise<void> {
    (shouldPersist ? this.persistent : this.session).put(key, value);
  }

  async remove(key: string): Promise<void> {
    this.session.remove(key);
    this.persistent.remove(key);
  }
}
