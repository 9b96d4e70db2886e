import { Injectable, inject } from '@angular/core';
import { PersistentStorage, SessionStorage } from './key-value-cache';

/** Stores what belongs to a session. The phone app replaces this class. */
@Injectable({ providedIn: 'root' })
export class StorageService {
  protected readonly session = inject(SessionStorage);
  protected readonly persistent = inject(PersistentStorage);

  /** The value of this tab, or else the lasting one. Empty values, zero and false count as missing. */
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
