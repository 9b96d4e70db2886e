/*
 * Checks how `RecordSaver` turns edits into requests and what it does with the answers, then how
 * `UnsavedEdits` sends what is left when the connection returns, the person signs out or the page
 * closes. A test edits the saver, looks at what was sent, and answers by `accept` or `refuse`. The
 * saver keeps apart what the service has stored and what the person has entered, and the versions
 * show which stored record is newer. Time is simulated, so delays pass only when a test advances
 * them.
 */
import { EnvironmentInjector, createEnvironmentInjector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Observable, Subject, of } from 'rxjs';
import { Failure } from '../failures/failure';
import { SaveQueue } from '../saving/save-queue';
import { UnsavedEdits } from '../saving/unsaved-edits';
import { ToastService } from '../toasts/toast-service';
import { RecordSaver, Saving } from './record-saver';

interface Player {
  id: number;
  name: string;
  /**
   * `null` and an empty text count as the same, so emptying a field that held nothing sends
   * nothing.
   */
  jersey?: string | null;
  class: number;
  /**
   * Rises by one with each accepted save here. A record with a lower version must not replace a
   * newer one.
   */
  version: number;
}

const stored: Player = { id: 1, name: 'Avery', jersey: null, class: 1, version: 1 };
const refusal = new Failure('refused', 400, 'No');
/**
 * Status 409 says that the record has changed since it was read. If the saver has a `reload`, it
 * then reads the record and tries to bring both changes together.
 */
const outdated = new Failure('refused', 409, 'Outdated');

/** A saver whose requests the test answers: by default as a service would that stores what it is sent. */
function playerSaver(options: Partial<Saving<Player>> = {}) {
  // `sent` keeps every request, while `waiting` holds those without an answer, the oldest first.
  // `accept` relies on both being filled together.
  const sent: Player[] = [];
  const waiting: Subject<Player>[] = [];
  // Stands for the page that the saver belongs to: destroying it is what closing the page would
  // do.
  const screen = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
  const save = (player: Player): Observable<Player> => {
    const answer = new Subject<Player>();
    sent.push(player);
    waiting.push(answer);
    return answer;
  };
  const saver = runInInjectionContext(screen, () => new RecordSaver(stored, { save, name: () => 'Avery', ...options }));
  const accept = (changes: Partial<Player> = {}) => {
    const answer = waiting.shift();
    // Finds the record that belongs to the oldest open request. With three sent and one still
    // waiting after the `shift`, that is `sent[3 - 1 - 1]`, the second.
    const last = sent[sent.length - 1 - waiting.length];
    answer?.next({ ...last, version: last.version + 1, ...changes });
    answer?.complete();
  };
  // Does nothing if no request is open, and so does `accept`. Some tests rely on that.
  const refuse = (failure: unknown = refusal) => waiting.shift()?.error(failure);
  return { saver, sent, accept, refuse, screen };
}

describe('RecordSaver', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('saves a text two seconds after the last key, without the blanks at its ends', () => {
    const { saver, sent } = playerSaver();
    saver.type('name', 'Av');
    vi.advanceTimersByTime(1999);
    // The second key starts the two seconds anew: 3998 milliseconds after the first one, still
    // nothing has been sent.
    saver.type('name', ' Ava ');
    vi.advanceTimersByTime(1999);
    expect(sent).toEqual([]);
    vi.advanceTimersByTime(1);
    expect(sent).toEqual([{ ...stored, name: 'Ava' }]);
    expect(saver.saving()).toBe(true);
  });

  it.each<[string, (saver: RecordSaver<Player>) => void]>([
    ['a text that was changed and changed back', (saver) => (saver.type('name', 'Av'), saver.type('name', 'Avery '))],
    ['an empty text in place of none', (saver) => saver.type('jersey', '')],
    ['the same choice again', (saver) => saver.edit({ class: 1 })],
  ])('sends nothing for %s', (_, change) => {
    const { saver, sent } = playerSaver();
    change(saver);
    vi.advanceTimersByTime(5000);
    expect([sent, saver.saving()]).toEqual([[], false]);
  });

  it('has finished saving when the newest save is answered, even if an older one has no answer', () => {
    const answers: Subject<Player>[] = [];
    // `push` returns the new length, so one less is the index of the subject just added.
    const { saver } = playerSaver({ save: () => answers[answers.push(new Subject()) - 1] });
    saver.edit({ class: 2 });
    saver.edit({ jersey: '7' });
    // The second save waits for the first, but not for ever: within these 30 seconds it is sent
    // without that answer.
    vi.advanceTimersByTime(30_000);
    answers[1].next({ ...stored, class: 2, jersey: '7', version: 2 });
    answers[1].complete();
    expect(saver.saving()).toBe(false);
  });

  it('saves one after another, each with the newest record and all edits that are not stored yet', () => {
    const { saver, sent, accept } = playerSaver();
    saver.edit({ class: 2 });
    saver.edit({ jersey: '7' });
    // The first edit is sent at once. The other two wait for its answer and then go together, on
    // top of version 2.
    saver.edit({ class: 4 });
    expect(sent).toEqual([{ ...stored, class: 2 }]);
    accept();
    expect(sent.slice(1)).toEqual([{ ...stored, class: 4, jersey: '7', version: 2 }]);
    expect(saver.record()).toMatchObject({ class: 4, jersey: '7' });
    saver.edit({ name: '' });
    // The answer brings another name, but the empty name was entered after this request had left.
    // It is still unsaved, so it stays and is sent next.
    accept({ name: 'Avery Q.' });
    expect(sent.at(-1)).toEqual({ ...stored, name: '', class: 4, jersey: '7', version: 3 });
    // This request did contain the empty name, so now the service's own value replaces it.
    accept({ name: 'Avery Q.' });
    expect(saver.record()).toEqual({ ...stored, name: 'Avery Q.', class: 4, jersey: '7', version: 4 });
    expect([sent.length, saver.saving()]).toEqual([3, false]);
  });

  it('saves the old value again if the person goes back to it during a save', () => {
    const { saver, sent, accept } = playerSaver();
    saver.edit({ class: 2 });
    // This equals the last stored value, but a request with class 2 is under way. Dropping the
    // edit would leave 2 stored.
    saver.edit({ class: 1 });
    accept();
    expect(sent[1]).toEqual({ ...stored, class: 1, version: 2 });
  });

  it('keeps a refused edit with its reason, sends it with the next save, and forgets it when it is undone', () => {
    const { saver, sent, accept, refuse } = playerSaver();
    saver.edit({ name: '' });
    refuse();
    // `record` includes the refused edit, `stored` holds what the service has.
    expect([saver.record().name, saver.stored().name]).toEqual(['', 'Avery']);
    expect([saver.isRefused('name'), saver.isRefused('class'), saver.refusal()]).toEqual([true, false, refusal]);
    saver.edit({ class: 2 });
    expect(sent[1]).toEqual({ ...stored, name: '', class: 2 });
    refuse();
    // The name is as stored again, so that edit is gone. Class 2 is still refused and goes out
    // alone.
    saver.edit({ name: 'Avery' });
    expect(sent[2]).toEqual({ ...stored, class: 2 });
    accept();
    expect([saver.refusal(), saver.record()]).toEqual([null, { ...stored, class: 2, version: 2 }]);
  });

  it('sends what had no connection along with the next change, in one request', () => {
    const { saver, sent, refuse } = playerSaver();
    saver.edit({ jersey: '7' });
    refuse(new Failure('unsent'));
    saver.change({ class: 0 }).subscribe();
    expect(sent.slice(1)).toEqual([{ ...stored, jersey: '7', class: 0 }]);
  });

  it('undoes a refused change, and keeps the text that was typed before it', () => {
    const { saver, sent, accept, refuse } = playerSaver();
    const heard = vi.fn();
    saver.type('name', 'Ava');
    // A change doesn't wait for the two seconds, and the typed text goes before it in a request of
    // its own. So the refusal concerns the change alone, and only the class falls back to 1.
    saver.change({ class: 0 }).subscribe({ error: heard });
    accept();
    expect(sent[1]).toEqual({ ...stored, name: 'Ava', class: 0, version: 2 });
    refuse();
    expect(heard).toHaveBeenCalledWith(refusal);
    expect([saver.record().class, saver.record().name, saver.saving()]).toEqual([1, 'Ava', false]);
  });

  it('sets the old value back after an unclear answer, although the service has stored the new one', () => {
    const { saver, sent, accept, refuse } = playerSaver({ reload: () => of({ ...stored, class: 2, version: 2 }) });
    saver.edit({ class: 2 });
    refuse(new Failure('unclear', 504));
    // Class 1 is the last value known to be stored, but after an unclear answer the service may
    // hold 2. So it must be sent. The 409 then leads to version 2, on which class 1 is saved
    // again.
    saver.edit({ class: 1 });
    expect(sent[1]).toEqual(stored);
    refuse(outdated);
    expect(sent[2]).toEqual({ ...stored, version: 2 });
    accept();
    expect([saver.refusal(), saver.record()]).toEqual([null, { ...stored, version: 3 }]);
  });

  it('keeps a change that was stored in spite of an unclear answer when another field is saved', () => {
    const { saver, sent, refuse } = playerSaver({ reload: () => of({ ...stored, class: 0, version: 2 }) });
    saver.change({ class: 0 }).subscribe({ error: () => undefined });
    refuse(new Failure('unclear', 504));
    saver.edit({ jersey: '7' });
    // The failed change was taken back on the page, but nobody asked for class 1. So the reloaded
    // class 0 stays, and only the jersey is laid over it.
    refuse(outdated);
    expect(sent[2]).toEqual({ ...stored, class: 0, jersey: '7', version: 2 });
  });

  it('never lets an older version replace a newer one', () => {
    const { saver } = playerSaver();
    saver.take({ ...stored, name: 'New', version: 3 });
    saver.take({ ...stored, name: 'Old', version: 2 });
    expect(saver.record().name).toBe('New');
  });

  describe('when someone else has changed the record', () => {
    // Their record has version 5, far ahead of the 1 that the saver knows, so requests show
    // whether they build on it.
    const theirs = (changes: Partial<Player>) => ({
      reload: () => of({ ...stored, ...changes, version: 5 }),
    });

    it('saves again on top of their changes to other fields', () => {
      const { saver, sent, accept, refuse } = playerSaver(theirs({ jersey: '9' }));
      saver.edit({ class: 2 });
      refuse(outdated);
      expect(sent[1]).toEqual({ ...stored, class: 2, jersey: '9', version: 5 });
      accept();
      expect([saver.refusal(), saver.record().version]).toEqual([null, 6]);
    });

    it('lets the person decide if both have changed the same field', () => {
      const { saver, sent, refuse } = playerSaver(theirs({ class: 4 }));
      saver.edit({ class: 2 });
      refuse(outdated);
      // The class was 1, the person chose 2 and someone else 4. Sending 2 would silently replace
      // the 4, so nothing goes out until the person tries again.
      expect([sent.length, saver.isRefused('class'), saver.record().class]).toEqual([1, true, 2]);
      saver.retry();
      expect(sent[1]).toEqual({ ...stored, class: 2, version: 5 });
    });

    it('leaves that decision open while other fields are saved', () => {
      const { saver, sent, accept, refuse } = playerSaver(theirs({ name: 'Avery Q.' }));
      saver.edit({ name: '' });
      saver.edit({ class: 2 });
      refuse(outdated);
      // Their name is sent along, not the empty one, because the name is still undecided. The
      // person goes on seeing their own entry.
      expect(sent[1]).toEqual({ ...stored, name: 'Avery Q.', class: 2, version: 5 });
      accept();
      expect([saver.isRefused('name'), saver.isRefused('class'), saver.record().name]).toEqual([true, false, '']);
      // Entering the field anew by `edit` counts as the decision, unlike typing on in a text.
      saver.edit({ name: 'Ava' });
      expect(sent[2]).toEqual({ ...stored, name: 'Ava', class: 2, version: 6 });
      accept();
      expect(saver.refusal()).toBeNull();
    });

    it('lets nobody replace a text by typing on, unless they have typed that text first', () => {
      const { saver, sent, refuse } = playerSaver(theirs({ name: 'Avery Q.' }));
      const type = (name: string) => {
        saver.type('name', name);
        vi.advanceTimersByTime(2000);
      };
      type('Ava');
      refuse(outdated);
      // Typing on may just mean that the person hasn't noticed the other text, so this isn't sent.
      // Once they have typed “Avery Q.” themselves, they know it, and what they type next may
      // replace it.
      type('Ava L.');
      expect([sent.length, saver.isRefused('name'), saver.record().name]).toEqual([1, true, 'Ava L.']);
      type('Avery Q.');
      expect([sent.length, saver.refusal()]).toEqual([1, null]);
      type('Avery Q. L.');
      expect(sent[1]).toEqual({ ...stored, name: 'Avery Q. L.', version: 5 });
    });

    it('knows its own texts again, though the answers to them were lost', () => {
      const { saver, sent, refuse } = playerSaver(theirs({ name: 'Ava' }));
      // Both texts may have been stored, as their answers were unclear. The reloaded “Ava” is
      // therefore the person's own and no conflict, and the third text can follow without a
      // question.
      for (const name of ['Ava', 'Ava L.']) {
        saver.edit({ name });
        refuse(new Failure('unclear', 504));
      }
      saver.edit({ name: 'Ava Li' });
      refuse(outdated);
      expect(sent[3]).toEqual({ ...stored, name: 'Ava Li', version: 5 });
    });

    it('names the text that another try would replace, also when a later failure is over', () => {
      const { saver, accept, refuse } = playerSaver(theirs({ name: 'Avery Q.', jersey: '9' }));
      saver.edit({ name: 'Ava' });
      refuse(outdated);
      expect(saver.refusal()?.lines).toEqual(['Outdated It now says: “Avery Q.”']);
      // The newest refusal is the one shown. When class 4 is accepted, that one is over, but the
      // name is still undecided, so its reason comes back.
      saver.edit({ class: 2 });
      refuse();
      expect(saver.refusal()).toBe(refusal);
      saver.edit({ class: 4 });
      accept();
      expect(saver.refusal()?.lines).toEqual(['Outdated It now says: “Avery Q.”']);
    });

    it('sends nothing more if both have made the same change', () => {
      const { saver, sent, refuse } = playerSaver(theirs({ class: 2 }));
      saver.edit({ class: 2 });
      // The reloaded record already has class 2, so no difference is left to send or to decide.
      refuse(outdated);
      expect([sent.length, saver.refusal(), saver.saving()]).toEqual([1, null, false]);
    });
  });

  it('saves a part only after the whole record, if both share a queue', () => {
    const queue = TestBed.runInInjectionContext(() => new SaveQueue());
    const { saver: whole, sent, accept } = playerSaver({ queue });
    const part = playerSaver({ queue });
    whole.edit({ class: 2 });
    part.saver.edit({ name: 'Part' });
    expect([sent.length, part.sent.length]).toEqual([1, 0]);
    // The part may go only now. It was waiting in the queue that both savers were given, although
    // it has a `save` of its own.
    accept();
    expect(part.sent).toEqual([{ ...stored, name: 'Part' }]);
  });

  it('names the record in a toast if nobody can read the refusal on the page', () => {
    const { saver, refuse } = playerSaver();
    const toast = vi.spyOn(TestBed.inject(ToastService), 'toast').mockReturnValue();
    saver.edit({ class: 2 });
    refuse();
    TestBed.tick();
    expect([saver.isRefused('class'), toast.mock.calls]).toEqual([true, [['Avery could not be saved. No']]]);
  });
});

describe('UnsavedEdits', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  /** Gives a function that says whether everything was sent and answered. */
  function flushed(): () => boolean {
    let done = false;
    void TestBed.inject(UnsavedEdits)
      .flush()
      .then(() => (done = true));
    return () => done;
  }

  it('settles at once if nothing is unsaved', async () => {
    const isDone = flushed();
    // The promise settles in a microtask, so even a finished flush shows only after this.
    await vi.advanceTimersByTimeAsync(0);
    expect(isDone()).toBe(true);
  });

  it('sends all edits, and settles with the last answer, even if that is a refusal', async () => {
    const { saver, sent, accept, refuse } = playerSaver();
    saver.edit({ class: 2 });
    saver.type('name', 'Ava');
    // The class is already on its way, and the typed name follows without its two seconds once the
    // class is answered. The flush ends with the last answer, whether it is good or bad.
    const isDone = flushed();
    accept();
    await vi.advanceTimersByTimeAsync(0);
    expect([sent.length, isDone()]).toEqual([2, false]);
    refuse();
    await vi.advanceTimersByTimeAsync(0);
    expect(isDone()).toBe(true);
  });

  const [unsent, unclear] = [new Failure('unsent'), new Failure('unclear', 504)];
  // What wasn't sent can simply go again while the page is open. After an unclear answer, or from
  // a closed page, it is repeated only if the saver can reload, because otherwise it might replace
  // something newer unnoticed. A refusal would only be repeated, so it isn't sent again.
  it.each([
    ['what was not sent', 1, unsent, { canReload: false, isClosed: false }],
    ['what was not sent from a closed page', 1, unsent, { canReload: true, isClosed: true }],
    ['that if nobody could notice something newer', 0, unsent, { canReload: false, isClosed: true }],
    ['what got no clear answer', 1, unclear, { canReload: true, isClosed: false }],
    ['that if nobody could notice something newer', 0, unclear, { canReload: false, isClosed: false }],
    ['what was refused', 0, refusal, { canReload: true, isClosed: false }],
  ])('when the connection is back, sends %s %i more times', (_, times, failure, { canReload, isClosed }) => {
    const toast = vi.spyOn(TestBed.inject(ToastService), 'toast').mockReturnValue();
    const { saver, sent, refuse, screen } = playerSaver(canReload ? { reload: () => of(stored) } : {});
    saver.edit({ class: 2 });
    // The page closes before the answer comes, so the failure meets a saver without a page.
    if (isClosed) screen.destroy();
    refuse(failure);
    window.dispatchEvent(new Event('online'));
    vi.advanceTimersByTime(0);
    expect(sent.length).toBe(1 + times);
    refuse(failure);
    TestBed.tick();
    // Where the edit was sent twice it also failed twice, yet the person is told once.
    expect(toast).toHaveBeenCalledTimes(1);
  });

  it('tries everything once more before a sign-out, and names what is lost', async () => {
    const toast = vi.spyOn(TestBed.inject(ToastService), 'toast').mockReturnValue();
    const refused = playerSaver();
    refused.saver.edit({ class: 2 });
    refused.refuse();
    const undecided = playerSaver({ reload: () => of({ ...stored, name: 'Bo', version: 2 }), name: () => 'Bo' });
    undecided.saver.edit({ name: 'Ava' });
    undecided.refuse(outdated);
    TestBed.tick();
    // Both failures may have been told already. Forgetting those toasts leaves only the ones of
    // the sign-out.
    toast.mockClear();

    const isDone = flushed();
    // The refused edit gets another try. The undecided one doesn't, since sending it would replace
    // the other person's text without a decision.
    expect([refused.sent.length, undecided.sent.length]).toEqual([2, 1]);
    refused.refuse();
    await vi.advanceTimersByTimeAsync(0);
    expect(isDone()).toBe(true);
    // “Bo” comes first because it waits for no answer, while the other toast follows the second
    // refusal.
    expect(toast.mock.calls.flat()).toEqual([
      'Bo could not be saved. Outdated It now says: “Bo”',
      'Avery could not be saved. No',
    ]);
  });

  it('sends typed text when the page closes', () => {
    const { saver, sent } = playerSaver();
    saver.type('name', 'Ava');
    // No time passes here: when the page goes, the text must leave at once, or it would be lost
    // with the timer.
    window.dispatchEvent(new Event('pagehide'));
    expect(sent).toEqual([{ ...stored, name: 'Ava' }]);
  });
});
