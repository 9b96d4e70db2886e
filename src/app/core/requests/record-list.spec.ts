/*
 * Checks that saving an edited record keeps what others have stored meanwhile, and that
 * overlapping saves don't undo each other. A save of edits first reads the whole list, merges the
 * person's changes into the stored record and posts the result. The tests play the other people
 * through the answer to that GET, then look at the body of the POST, which `answer` returns.
 * Several tests let 30 seconds pass, after which a newer save no longer waits for an older one
 * without an answer. The rest covers additions, deletions and how a save is counted while it is
 * under way.
 */
import { TestBed } from '@angular/core/testing';
import { allSent, answer, refuse, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { HttpPendingRequestsService } from '../pipeline/pending-requests';
import { UnsavedEdits } from '../saving/unsaved-edits';
import { RecordList } from './record-list';
import { Server } from './server';

interface Fee {
  id: number;
  name: string;
  /**
   * May be a text as well, as in the row below where '15' must count as equal to 15.
   */
  amount: number | string;
  currency: string;
  due: string | null;
  groups?: string[];
}

describe('RecordList', () => {
  const opened: Fee = { id: 4, name: 'Ice', amount: 15, currency: 'CAD', due: '2026-05-01T04:00:00Z', groups: ['A'] };
  // Each call makes a new list, so whatever links one save to the next can't be held in the
  // `RecordList` itself.
  const list = () => new RecordList<Fee>(TestBed.inject(Server), 'https://zave.test/api/v1/fees');
  // `form` tells which form a save comes from. By default it is the same object each time; a test
  // passes a copy, `{ ...opened }`, to stand for another form.
  const save = (changes: Partial<Fee>, form = opened) =>
    list()
      .saveEdits({ opened, edited: { ...opened, ...changes }, form, together: [['amount', 'currency']] })
      .subscribe({ error: () => undefined });

  beforeEach(() => TestBed.configureTestingModule({ providers: provideService() }));

  // The columns are our changes, those of others, and how the posted record differs from the
  // opened one. In the third row the amount and currency go together, so 20 is sent with CAD, not
  // with the EUR of the others. In the last, '15' equals 15, midnight at -04:00 is 04:00 UTC, and
  // the groups are equal, so nothing counts as ours and the others' values stay.
  it.each<[string, Partial<Fee>, Partial<Fee>, Partial<Fee>]>([
    ['what others changed', { name: 'Ice time' }, { amount: 25 }, { name: 'Ice time', amount: 25 }],
    ['the later of two changes of one field', { name: 'Ice time' }, { name: 'Rink' }, { name: 'Ice time' }],
    ['what belongs together as the person saw it', { amount: 20 }, { currency: 'EUR' }, { amount: 20 }],
    [
      'what only looks changed',
      { amount: '15', due: '2026-05-01T00:00:00.000-04:00', groups: ['A'] },
      { amount: 25, due: null, groups: ['B'] },
      { amount: 25, due: null, groups: ['B'] },
    ],
  ])('keeps %s', (_, ours, theirs, stored) => {
    save(ours);
    // The record isn't the first of the list, so it has to be found by its id.
    answer('GET fees', [
      { ...opened, id: 3 },
      { ...opened, ...theirs },
    ]);
    expect(answer('POST fees/4', opened)).toEqual({ ...opened, ...stored });
  });

  it('merges lists entry by entry, and adds the values that go along with every save', () => {
    const edits = { opened, edited: { ...opened, groups: ['B'] }, lists: ['groups'] as const, always: { due: null } };
    const save = () => {
      list()
        .saveEdits(edits)
        .subscribe({ error: () => undefined });
      answer('GET fees', [{ ...opened, groups: ['A', 'C'] }]);
      return sent('POST fees/4');
    };
    // We replaced A with B while someone added C: from A and C, A is removed, B is added and C
    // stays. `due` is sent as null although nobody edited it.
    const merged = { ...opened, groups: ['B', 'C'], due: null };
    refuse(save(), 504);
    expect(answer(save(), merged)).toEqual(merged);
  });

  it('sets an old value back after a save that may be stored, but only in the form that sent it', () => {
    const theirs = { ...opened, name: 'Theirs' };
    const saveOverTheirs = (changes: Partial<Fee>, form?: Fee) => {
      save(changes, form);
      answer('GET fees', [theirs]);
      return sent('POST fees/4');
    };
    // After the 504, 'Ice time' may or may not be stored, and this form has to remember that.
    refuse(saveOverTheirs({ name: 'Ice time' }), 504);
    // Another form knows nothing of that save, so 'Theirs' stays and only the amount is changed.
    const another = saveOverTheirs({ amount: 20 }, { ...opened });
    expect(answer(another, theirs)).toEqual({ ...theirs, amount: 20 });
    // After a refusal, it is still unclear whether the save before was stored.
    refuse(saveOverTheirs({}), 422);
    // The first form shows 'Ice' again, which equals the opened value. As its own 'Ice time' may
    // be stored, 'Ice' is sent all the same, over 'Theirs'.
    expect(answer(saveOverTheirs({}), opened)).toEqual(opened);
    // The save before had a clear answer, so an unchanged name is again left to the others.
    expect(answer(saveOverTheirs({}), theirs)).toEqual(theirs);
  });

  it('reads the record again if a newer save has begun during a slow first read', () => {
    vi.useFakeTimers();
    save({ name: 'Ice time', amount: 200 });
    const hanging = sent('GET fees');
    vi.advanceTimersByTime(30_000);
    vi.useRealTimers();
    save({ amount: 20 }, { ...opened });
    answer('GET fees', [opened]);
    const newer = sent('POST fees/4');
    // What this slow read brings is out of date, as the newer save is under way. Nothing is sent
    // until that one is answered and the list has been read again.
    answer(hanging, [opened]);
    expect(allSent()).toEqual([]);
    answer(newer, { ...opened, amount: 20 });
    answer('GET fees', [{ ...opened, amount: 20 }]);
    // Both saves changed the amount, to 200 and then to 20. The newer one wins, while the older
    // still adds its name.
    expect(answer('POST fees/4', opened)).toEqual({ ...opened, name: 'Ice time', amount: 20 });
  });

  it('does not read again if an older save is refused during the read', () => {
    vi.useFakeTimers();
    save({ amount: 200 });
    answer('GET fees', [opened]);
    const hanging = sent('POST fees/4');
    vi.advanceTimersByTime(30_000);
    vi.useRealTimers();
    save({ name: 'Ice time' }, { ...opened });
    // The refused save has stored nothing, so the read under way stays valid and the POST follows
    // without a second GET. Its amount of 200 is not sent either.
    refuse(hanging, 409);
    answer('GET fees', [opened]);
    expect(answer('POST fees/4', opened)).toEqual({ ...opened, name: 'Ice time' });
  });

  it('begins a second save only after the first, and keeps what that has stored', () => {
    save({ name: 'Ice time' });
    save({ amount: 20 });
    answer('GET fees', [opened]);
    const first = sent('POST fees/4');
    // The second save hasn't even read yet. Had it read now, it would have missed the name that
    // the first is storing.
    expect(allSent()).toEqual([]);
    answer(first, { ...opened, name: 'Ice time' });
    answer('GET fees', [{ ...opened, name: 'Ice time' }]);
    // The second save has 'Ice' as its name, just as it was opened, so this counts as unchanged
    // and the stored 'Ice time' stays.
    expect(answer('POST fees/4', opened)).toMatchObject({ name: 'Ice time', amount: 20 });
  });

  it('reads the record before it saves, but sends at once when the page closes', () => {
    const typed = { send: () => save({ name: 'Ice time' }) };
    const page = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
    TestBed.inject(UnsavedEdits).hold(typed);
    // A hidden page may come back, so the edits are sent in the usual way, beginning with the
    // read.
    document.dispatchEvent(new Event('visibilitychange'));
    // Released so that the closing below concerns only the save already waiting for its read, and
    // doesn't send the edits anew.
    TestBed.inject(UnsavedEdits).release(typed);
    page.mockRestore();
    expect(allSent()).toEqual(['GET fees']);
    // There is no time left for an answer to the read, so the save goes out without it.
    window.dispatchEvent(new Event('beforeunload'));
    expect(allSent()).toEqual(['POST fees/4']);
  });

  it('gives the newer answer also to an older save that is answered last', () => {
    vi.useFakeTimers();
    const heard: unknown[] = [];
    for (const name of ['one', 'two']) {
      list()
        .save({ ...opened, name })
        .subscribe((stored) => heard.push(stored.name));
    }
    const first = sent('POST fees/4');
    // Saves of one record take turns, so the second POST goes out only after this wait, while the
    // first is still open.
    vi.advanceTimersByTime(30_000);
    vi.useRealTimers();
    answer('POST fees/4', { id: 4, name: 'two' });
    answer(first, { id: 4, name: 'one' });
    expect(allSent()).toEqual([]);
    // The older save doesn't hear its own 'one', as the newer save has replaced it.
    expect(heard).toEqual(['two', 'two']);
  });

  // A 504 leaves open what happened, so the addition and the deletion each reload once, 1 + 1 = 2.
  // A 422 is a clear refusal and reloads nothing.
  it.each([
    [504, 2],
    [422, 0],
  ])('after an addition and a deletion that fail with %i, reads the list again %i times', (status, times) => {
    // Without its id the record is a draft, so `save` posts it to the list's own address.
    const [{ id, ...draft }, reload] = [opened, vi.fn()];
    const failing = { error: () => undefined };
    list().save(draft, { reload }).subscribe(failing);
    refuse('POST fees', status);
    list().delete(opened, { reload }).subscribe(failing);
    refuse('DELETE fees/4', status);
    expect(reload).toHaveBeenCalledTimes(times);
  });

  // A 404 means that the record had been removed already, which is what the caller wanted, so the
  // deletion completes.
  it.each([
    [404, 'gone'],
    [409, 'kept'],
  ])('after a deletion that fails with %i, counts the record as %s', (status, outcome) => {
    const heard: string[] = [];
    list()
      .delete(opened)
      .subscribe({ complete: () => heard.push('gone'), error: () => heard.push('kept') });
    refuse('DELETE fees/4', status);
    expect(heard).toEqual([outcome]);
  });

  it('counts as one save while it reads and sends', async () => {
    const landed = vi.fn();
    save({ name: 'Ice time' });
    void TestBed.inject(HttpPendingRequestsService).writesLanded().then(landed);
    // `writesLanded` settles after a timer of 0 ms at the earliest. Without this pause the next
    // check would pass even if the read weren't counted.
    await new Promise((resolve) => setTimeout(resolve));
    expect(landed).not.toHaveBeenCalled();
    answer('GET fees', [opened]);
    answer('POST fees/4', opened);
    await vi.waitFor(() => expect(landed).toHaveBeenCalled());
  });
});
