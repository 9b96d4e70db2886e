/*
 * Checks which copy of a value wins when native storage and the web view's storage differ, fail or
 * answer late. The native side is a single slot, `kept`, whatever the key, and `refused` names the
 * actions that fail. `start` makes a new service over the same storages, like a new run of the
 * app.
 */
import { TestBed } from '@angular/core/testing';
import { Ends } from '../native-layer';
import { PhoneStorageService } from './phone-storage-service';

describe('PhoneStorageService', () => {
  let kept: unknown;
  let refused: string[];

  function answer(action: string, [done, failed]: Ends<unknown>, work: () => unknown): void {
    // `refused` is looked up when the timer fires, not when the call is made. A refused action
    // leaves `kept` as it was.
    setTimeout(() => (refused.includes(action) ? failed() : done(work())));
  }

  function start(): PhoneStorageService {
    TestBed.resetTestingModule().configureTestingModule({ providers: [PhoneStorageService] });
    return TestBed.inject(PhoneStorageService);
  }

  beforeEach(() => {
    [kept, refused] = [undefined, []];
    localStorage.clear();
    sessionStorage.clear();
    vi.stubGlobal('NativeStorage', {
      getItem: (_: string, ...ends: Ends<unknown>) => answer('get', ends, () => kept),
      setItem: (_: string, value: unknown, ...ends: Ends<unknown>) => answer('set', ends, () => (kept = value)),
      remove: (_: string, ...ends: Ends<unknown>) => answer('remove', ends, () => (kept = undefined)),
    });
  });

  afterEach(() => vi.unstubAllGlobals());

  it.each([
    { native: 'N', persistent: 'P', session: 'S', given: 'N', keptThen: 'N' },
    { native: '', persistent: 'P', session: 'S', given: 'P', keptThen: 'P' },
    { session: 'S', given: 'S' },
    { given: null },
  ])('gives $given of $native, $persistent and $session', async ({ native, persistent, session, given, keptThen }) => {
    kept = native;
    localStorage.setItem('key', JSON.stringify(persistent ?? null));
    sessionStorage.setItem('key', JSON.stringify(session ?? null));
    expect(await start().get('key')).toBe(given);
    // An empty native text doesn't count, so the second row gives P and copies it to the native
    // side. `get` doesn't wait for that copy, hence the waiting here. A value of the session
    // alone, as in the third row, is not copied.
    await vi.waitFor(() => expect(kept).toBe(keptThen));
  });

  it('keeps natively only what is to last, and removes it everywhere', async () => {
    const storage = start();
    await storage.store('key', 'for now');
    expect(kept).toBeUndefined();
    await storage.store('key', 'for good', true);
    expect(kept).toBe('for good');
    // With native reading refused, the value has to come from the copy in the web view.
    refused = ['get'];
    expect(await storage.get('key')).toBe('for good');
    await storage.remove('key');
    // The length of 0 also shows that the mark for an outdated native copy is gone.
    expect([kept, localStorage.length, sessionStorage.length]).toEqual([undefined, 0, 0]);
  });

  it.each([
    ['removed', (storage: PhoneStorageService) => storage.remove('key'), null],
    ['replaced', (storage: PhoneStorageService) => storage.store('key', 'new', true), 'new'],
  ])('never again gives a value that could not be %s', async (_, change, given) => {
    [kept, refused] = ['old', ['set', 'remove']];
    await change(start());
    // The native side works again and still holds `old`, but the mark in `localStorage` keeps the
    // new service from reading it.
    refused = [];
    expect(await start().get('key')).toBe(given);
    await vi.waitFor(() => expect(kept).toBe(given ?? 'old'));
  });

  it.each(['set', 'remove'])('leaves no old value for a cleared web view when only "%s" fails', async (action) => {
    [kept, refused] = ['old', [action]];
    await (action === 'set' ? start().store('key', 'new', true) : start().remove('key'));
    // This clears the mark as well, so only the wiped native value can help. If `set` fails, the
    // wipe removes the value, and if `remove` fails, it writes null over it.
    localStorage.clear();
    expect(await start().get('key')).toBeNull();
  });

  it('does not give what was removed while it was being read', async () => {
    kept = 'old';
    const storage = start();
    // The removal starts while the native read is still under way, so the read finds a newer
    // change for the key and drops `old`.
    expect(await Promise.all([storage.get('key'), storage.remove('key')])).toEqual([null, undefined]);
  });
});
