/*
 * Exercises the storage service on the browser's real session and local storage, which are emptied
 * before each test. Spies on `Storage.prototype` watch or break both stores at once, as they
 * inherit their methods from it.
 */
import { TestBed } from '@angular/core/testing';
import { StorageService } from './storage-service';

describe('StorageService', () => {
  let storage: StorageService;

  beforeEach(() => {
    sessionStorage.clear();
    localStorage.clear();
    storage = TestBed.inject(StorageService);
  });

  // A spy left on the prototype would make storing fail in later tests, too.
  afterEach(() => void vi.restoreAllMocks());

  it('prefers what the window holds to what lasts', async () => {
    await storage.store('key', { a: 1 }, true);
    await storage.store('key', { b: 2 });
    expect(await storage.get('key')).toEqual({ b: 2 });
    // This stands for a new window: only the value stored with `true` is left.
    sessionStorage.clear();
    expect(await storage.get('key')).toEqual({ a: 1 });
    await storage.remove('key');
    expect(await storage.get('key')).toBeNull();
  });

  it('passes over values that say nothing or cannot be read', async () => {
    await storage.store('key', 'lasting', true);
    await storage.store('key', 0);
    expect(await storage.get('key')).toBe('lasting');
    // `JSON.parse` throws on this, which `get` turns into a missing value.
    sessionStorage.setItem('key', '{"cut');
    expect(await storage.get('key')).toBe('lasting');
  });

  it('replaces a value without a moment in which other tabs would find none', async () => {
    await storage.store('key', 'old', true);
    const removal = vi.spyOn(Storage.prototype, 'removeItem');
    await storage.store('key', 'new', true);
    expect(await storage.get('key')).toBe('new');
    expect(removal).not.toHaveBeenCalled();
  });

  it('holds values for the page where the browser refuses to store them', async () => {
    vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
      throw new DOMException('Full', 'QuotaExceededError');
    });
    // The refused text goes into a map in memory, where `get` looks first.
    await storage.store('key', 'value', true);
    expect(await storage.get('key')).toBe('value');
  });
});
