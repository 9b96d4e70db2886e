import { Injectable } from '@angular/core';
import { StorageService } from '../../core/storage/storage-service';
import { Ends, NativeLayer, ask, native } from '../native-layer';

type Step = (storage: NativeLayer['NativeStorage'], ...ends: Ends<unknown>) => void;

/** The key of a mark in the web view's storage: the native value may be out of date. */
const outdated = (key: string) => `${key} (native copy outdated)`;

/** Keeps lasting values in native storage, too, and reads that first: a phone may clear the web view's storage. */
@Injectable()
export class PhoneStorageService extends StorageService {
  /** The last native change of each key. The next one waits for it, as the native side doesn't keep them in order. */
  private readonly changes = new Map<string, Promise<void>>();

  override async get<T>(key: string): Promise<T | null> {
    const kept = await this.read(key);
    if (kept) return kept as T;
    const persistent = this.persistent.get<T>(key);
    if (persistent) void this.store(key, persistent, true);
    return persistent || this.session.get<T>(key) || null;
  }

  override async store(key: string, value: unknown, shouldPersist = false): Promise<void> {
    void super.store(key, value, shouldPersist);
    if (shouldPersist) await this.change(key, (storage, ...ends) => storage.setItem(key, value, ...ends));
  }

  override async remove(key: string): Promise<void> {
    void super.remove(key);
    await this.change(key, (storage, ...ends) => storage.remove(key, ...ends));
  }

  private async read(key: string): Promise<unknown> {
    if (this.persistent.get(outdated(key))) return undefined;
    const before = this.changes.get(key);
    const value = await ask(native.NativeStorage, (storage, ...ends) => storage.getItem(key, ...ends)).catch(
      () => null,
    );
    return this.changes.get(key) === before ? value : undefined;
  }

  private change(key: string, step: Step): Promise<void> {
    // Before the change, since the app may be closed at any moment.
    this.persistent.put(outdated(key), true);
    const change: Promise<void> = Promise.resolve(this.changes.get(key)).then(async () => {
      const isSound = (await succeeds(step)) || (await wipe(key));
      if (isSound && this.changes.get(key) === change) this.persistent.remove(outdated(key));
    });
    this.changes.set(key, change);
    return change;
  }
}

/** Removes an old native value in either of two ways, as the mark that it is outdated may get lost. */
const wipe = async (key: string): Promise<boolean> =>
  (await succeeds((storage, ...ends) => storage.setItem(key, null, ...ends))) ||
  succeeds((storage, ...ends) => storage.remove(key, ...ends));

const succeeds = (step: Step): Promise<boolean> =>
  ask(native.NativeStorage, step).then(
    () => true,
    () => false,
  );
