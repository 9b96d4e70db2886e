import { Injectable } from '@angular/core';

/** Plain data in one of the browser's own stores. What the browser refuses to store is held until the page closes. */
abstract class KeyValueCache {
  private readonly refused = new Map<string, string>();

  // A method, because a browser that blocks storage throws an error as soon as it is mentioned.
  protected abstract store(): Storage;

  get<T>(key: string): T | undefined {
    try {
      return (JSON.parse(this.refused.get(key) ?? this.store().getItem(key) ?? 'null') as T | null) ?? undefined;
    } catch {
      return undefined;
    }
  }

  /** Replaces the value in one step: other tabs may look at any moment. */
  put(key: string, value: unknown): void {
    const text = JSON.stringify(value);
    try {
      this.store().setItem(key, text);
      this.refused.delete(key);
    } catch {
      this.remove(key);
      this.refused.set(key, text);
    }
  }

  remove(key: string): void {
    this.refused.delete(key);
    try {
      this.store().removeItem(key);
    } catch {
      // Nothing can be stored there.
    }
  }
}

/** Lasts as long as the window, reloads included. */
@Injectable({ providedIn: 'root' })
export class SessionStorage extends KeyValueCache {
  protected override store(): Storage {
    return sessionStorage;
  }
}

/** Lasts until it is removed. */
@Injectable({ providedIn: 'root' })
export class PersistentStorage extends KeyValueCache {
  protected override store(): Storage {
    return localStorage;
  }
}
