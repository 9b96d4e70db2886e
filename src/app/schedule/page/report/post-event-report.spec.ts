/*
 * Runs the report page against a fake network: each test loads it with open(), types and presses
 * like a manager, then answers or refuses the requests one by one in the order the page makes
 * them. That order is itself under test, as a save reads what is stored before it writes, and
 * sending saves first, then reads the whole report again and posts only if nothing differs. An
 * empty allSent() thus means that the page held back. Tests with fake timers switch them on after
 * open() and back to real ones before the remaining answers.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { Transition, provideUIRouter } from '@uirouter/angular';
import { anEvent, provideEvent } from '../../../../testing/event';
import { allSent, answer, refuse, sent } from '../../../../testing/network';
import { provideService } from '../../../../testing/providers';
import { field, fill, press, show, textOf, textsOf } from '../../../../testing/screen';
import { aMember, provideTeam } from '../../../../testing/team';
import { UnsavedEdits } from '../../../core/saving/unsaved-edits';
import { CurrentUser } from '../../../identity/current-user';
import { User } from '../../../identity/user';
import { EventStore } from '../event-store';
import { PostEventReport } from './post-event-report';

const event = 'teams/herons/events/12';
const alert = () => textsOf('qz-report-alert li');
/** What stands below the summary. */
const unsaved = () => textsOf('qz-not-saved li');

/** Each part is given as its record, or as the status that refuses it. */
async function open(parts: Record<string, object | number> = {}): Promise<ComponentFixture<PostEventReport>> {
  const opening = { provide: Transition, useValue: { entering: () => [{ name: 'team.events.show' }] } };
  const providers = [provideService(), provideUIRouter(), provideTeam(), provideEvent(), opening];
  await TestBed.configureTestingModule({ imports: [PostEventReport], providers }).compileComponents();
  // The form offers "Send To Team" only to an activated user, so without this the tests would find
  // no such button.
  TestBed.inject(CurrentUser).replace({ id: 1, is_activated: true } as User);
  const screen = show(PostEventReport);
  await TestBed.inject(UnsavedEdits).flush();
  // Parts given by the test win over the defaults: { score: 429 } replaces the 404, while summary
  // stays 404 and stars stays an empty list. A number goes to refuse(), a record or list to
  // answer().
  for (const [part, given] of Object.entries({ score: 404, summary: 404, stars: [], ...parts })) {
    if (typeof given === 'number') refuse(`GET ${event}/${part}`, given);
    else answer(`GET ${event}/${part}`, given);
  }
  answer('GET teams/herons/memberships', [aMember(1, 'Ann'), aMember(2, 'Bo')]);
  allSent();
  return screen;
}

/** Answers when the page reads all of the report again. */
function answerAll(parts: { event?: object; score?: object; stars?: object[]; summary?: object } = {}): void {
  answer(`GET ${event}`, { ...anEvent(), ...parts.event });
  for (const [part, given] of Object.entries({ score: {}, stars: [], summary: {}, ...parts })) {
    // The spread puts the event among the entries too, but it was answered above under its own
    // path, which has no part at the end.
    if (part !== 'event') answer(`GET ${event}/${part}`, given);
  }
}

const CHANGED = 'The report was changed meanwhile, so it is not sent. Please look at it first.';
const SENT = 'Your report has been successfully sent!';

describe('PostEventReport', () => {
  // The same status can mean different things: a 404 for the summary leaves its field open, as
  // there is just none yet, while a 404 for the stars locks theirs. Statuses such as 429 and 503
  // leave it unknown what is stored, so the field is locked and the page says why.
  it.each([
    ['score', 400, 'Opponent', false],
    ['score', 429, 'Opponent', true],
    ['summary', 404, 'Event Summary', false],
    ['summary', 409, 'Event Summary', false],
    ['summary', 503, 'Event Summary', true],
    ['stars', 404, 'First Star', true],
  ])('when the %s is refused with %i, "%s" is locked: %s', async (part, status, label, isLocked) => {
    await open({ [part]: status });
    expect(field(label).disabled).toBe(isLocked);
    expect(textOf().includes(`The ${part} could not be loaded.`)).toBe(isLocked);
  });

  it('sends a score with all that it came with, and brings the stored one back when that is refused', async () => {
    const stored = { id: 3, your_score: '1', their_score: '1', outcome: null };
    await open({ score: stored });
    fill('Opponent', '2');
    press('Save Score');
    // Saving reads the score first and lays the typed side over it, so the id of 3 goes back
    // unchanged and only their_score turns from '1' into '2'. The outcome of null goes out as
    // 'Tie'.
    answer(`GET ${event}/score`, stored);
    const body = answer(`POST ${event}/score`, { ...stored, their_score: '2' });
    expect(body).toEqual({ ...stored, their_score: '2', outcome: 'Tie', saving: true });
    fill('Opponent', '9');
    press('Save Score');
    answer(`GET ${event}/score`, stored);
    refuse(`POST ${event}/score`, 409, 'No.');
    // After the refusal the page reads once more, and the field falls back from the typed '9' to
    // the stored '2'.
    answer(`GET ${event}/score`, { ...stored, their_score: '2' });
    expect([field('Opponent').value, alert()]).toEqual(['2', ['No.', '409']]);
  });

  it('makes one award of two quick picks, and takes a refused pick back', async () => {
    const star = { id: 8, star_type: 'second.star' };
    await open();
    fill('Second Star', '1');
    fill('Second Star', '2');
    // Only the first pick is posted at this point. The second has to wait for the id in this
    // answer, or it would create another award instead of changing number 8.
    expect(answer(`POST ${event}/stars`, { ...star, member_id: 1 })).toEqual({
      star_type: 'second.star',
      member_id: 1,
    });
    expect(field('Second Star').value).toBe('2');
    refuse(`POST ${event}/stars/8`);
    // The reading after the refusal fails as well, so the page goes back to member 1, the last
    // pick that was confirmed.
    refuse(`GET ${event}/stars`);
    expect(field('Second Star').value).toBe('1');
  });

  it('is sent only after everything was saved, and keeps a summary that was refused', async () => {
    await open();
    vi.useFakeTimers();
    fill('Event Summary', 'Close game.');
    press('Send To Team');
    // A minute passes with the reading of the summary still unanswered, and the sending goes on
    // waiting for it instead of giving up.
    vi.advanceTimersByTime(60_000);
    vi.useRealTimers();
    refuse(`GET ${event}/summary`, 404);
    refuse(`POST ${event}/summary`, 409, 'Not now.');
    expect([allSent(), field('Event Summary').value]).toEqual([[], 'Close game.']);
    // A refused summary is told below its own field, with the text kept there, and not in the
    // alert at the top.
    expect([unsaved(), alert()]).toEqual([['Not now.', '409'], []]);

    fill('First Star', '1');
    press('Send To Team');
    refuse(`POST ${event}/stars`, 409, 'No stars.');
    answer(`GET ${event}/stars`, []);
    refuse(`GET ${event}/summary`, 404);
    answer(`POST ${event}/summary`, { summary: 'Close game.' });
    // The summary is stored this time, but the refused star alone is enough to stop the sending.
    // Its reason goes to the alert, as stars have no place of their own for it.
    expect([allSent(), unsaved(), alert()]).toEqual([[], [], ['No stars.', '409']]);
    press('Close');
    expect(alert()).toEqual([]);

    fill('Opponent', '2');
    press('Send To Team');
    // "Send To Team" also saves a score that was typed without pressing "Save Score". Somebody
    // else's '3' comes in with this reading and is kept beside the typed '2'.
    answer(`GET ${event}/score`, { your_score: '3' });
    const score = { your_score: '3', their_score: '2', outcome: 'Tie' };
    const stored = { score, summary: { summary: 'Close game.' } };
    expect(answer(`POST ${event}/score`, score)).toEqual({ ...score, saving: true });
    answerAll(stored);
    // The first round of answers is the check before sending, which stops because the '3' was not
    // on the page when the button was pressed. The second is the reading that follows such a stop.
    answerAll(stored);
    expect([allSent(), alert(), field('Herons').value]).toEqual([[], [CHANGED], '3']);
    press('Send To Team');
    answerAll(stored);
    answer(`POST ${event}/posteventsummary`, {});
    expect(textOf()).toContain(SENT);
    expect(textOf()).not.toContain('Send To Team');
  });

  it.each([
    ['Event Summary', 'Theirs.', { summary: { summary: 'Theirs.' } }],
    ['Opponent', '4', { score: { their_score: '4', outcome: 'Tie' } }],
    ['Third Star', '2', { stars: [{ id: 8, star_type: 'third.star', member_id: 2 }] }],
  ])('shows another "%s" before it is sent, and sends nothing twice', async (label, value, changed) => {
    await open();
    press('Send To Team');
    // dispatchEvent() returns false when a listener has called preventDefault(), so the browser
    // would ask before closing the page while the sending runs.
    expect(dispatchEvent(new Event('beforeunload', { cancelable: true }))).toBe(false);
    answerAll(changed);
    expect([alert(), field(label).value]).toEqual([[CHANGED], value]);
    answerAll(changed);
    expect(allSent()).toEqual([]);
    press('Send To Team');
    // The other manager's change is on the page by now, so the same answers no longer count as a
    // change and the post goes out.
    answerAll(changed);
    refuse(`POST ${event}/posteventsummary`, 504);
    answerAll(changed);
    expect(alert()).toEqual(['Refused.', '504']);
    press('Send To Team');
    // The reading after the 504 still said that nothing was sent. Now the check before posting
    // finds it sent, so no second post follows, and the notice can't claim that the report went
    // out as it stands here.
    answerAll({ ...changed, event: { was_post_event_summary_sent: true } });
    expect([allSent(), alert()]).toEqual([[], []]);
    expect(textsOf('[role=status]')).toEqual(['The report was sent before. Changes saved since then were not sent.']);
  });

  it('tells that it was sent when the answer got lost, but the service says so', async () => {
    await open();
    press('Send To Team');
    answerAll();
    refuse(`POST ${event}/posteventsummary`, 504);
    // Here the reading right after the lost answer says that it was sent, so this counts as a
    // success and the 504 is not shown.
    answerAll({ event: { was_post_event_summary_sent: true } });
    expect([alert(), textsOf('[role=status]')]).toEqual([[], [SENT]]);
  });

  it('is sent once, though someone leaves and presses again while a save has no answer yet', async () => {
    const screen = await open();
    vi.useFakeTimers();
    fill('First Star', '1');
    press('Send To Team');
    vi.advanceTimersByTime(31_000);
    // The star has no answer yet when the page goes away. The new page starts a sending of its
    // own, so two of them wait for the same save.
    screen.destroy();
    show(PostEventReport);
    vi.advanceTimersByTime(5000);
    for (const part of ['score', 'summary']) answer(`GET ${event}/${part}`, {});
    answer(`GET ${event}/stars`, []);
    press('Send To Team');
    vi.advanceTimersByTime(31_000);
    vi.useRealTimers();
    const stars = [{ id: 8, star_type: 'first.star', member_id: 1 }];
    answer(`POST ${event}/stars`, stars[0]);
    answerAll({ stars });
    answer(`POST ${event}/posteventsummary`, {});
    // One post was answered above. This further reading says that the report was sent, which keeps
    // the other press from posting again.
    answerAll({ stars, event: { was_post_event_summary_sent: true } });
    expect(allSent()).toEqual([]);
  });

  it.each([
    [
      'stores a whole score as it stood on the page',
      { Herons: '3', Opponent: '3' },
      { your_score: '3', their_score: '3', outcome: 'Tie' },
    ],
    [
      'leaves a side alone that is empty there',
      { Opponent: '3' },
      { your_score: '3', their_score: '3', outcome: 'Win' },
    ],
    ['undoes nothing if nothing was changed', {}, { your_score: '3', their_score: '2', outcome: 'Win' }],
  ])('%s, though another manager has entered one meanwhile', async (_, typed, saved) => {
    // The page starts without a score, so both sides are empty. With both typed, 3 to 3 and the
    // page's 'Tie' replace the other manager's entry; with Opponent alone, the '3' for Herons and
    // the 'Win' come from the reading.
    await open();
    for (const [label, value] of Object.entries(typed)) fill(label, value);
    press('Save Score');
    answer(`GET ${event}/score`, { your_score: '3', their_score: '2', outcome: 'Win' });
    expect(answer(`POST ${event}/score`, saved)).toEqual({ ...saved, saving: true });
  });

  describe('when several managers write the summary', () => {
    afterEach(() => {
      vi.unstubAllGlobals();
      vi.restoreAllMocks();
    });

    const read = `GET ${event}/summary`;
    const save = `POST ${event}/summary`;
    const theirs = { summary: 'A long report.' };

    it('replaces nothing that the person has not read', async () => {
      await open();
      fill('Event Summary', 'Thanks!');
      press('Send To Team');
      refuse(read, 503);
      press('Send To Team');
      answer(read, theirs);
      expect([allSent(), field('Event Summary').value]).toEqual([[], 'Thanks!']);
      expect(textsOf('blockquote')).toEqual(['A long report.']);

      fill('Event Summary', 'Thanks all!');
      // Editing the text does not settle the question: while a choice is open, flushing finishes
      // without a request.
      await TestBed.inject(UnsavedEdits).flush();
      TestBed.tick();
      expect([allSent(), textsOf('qz-busy')]).toEqual([[], []]);
      press('Replace it with mine');
      // The stored text is no longer the one quoted to the person, so the first press only brings
      // up the newer text. The second press reads the same text again and may then replace it.
      answer(read, { summary: 'A longer report.' });
      press('Replace it with mine');
      answer(read, { summary: 'A longer report.' });
      expect(answer(save, { summary: 'Thanks all!' })).toEqual({ summary: 'Thanks all!' });

      fill('Event Summary', 'Thanks again!');
      press('Send To Team');
      answer(read, theirs);
      TestBed.inject(EventStore).amend({ was_post_event_summary_sent: true });
      press('Keep this one');
      expect([allSent(), field('Event Summary').value, textsOf('blockquote')]).toEqual([[], 'A long report.', []]);

      fill('Event Summary', 'A longer report.');
      // Not awaited, because the requests it starts are answered below. The stored text is the one
      // that was kept, so it is saved over without a question.
      void TestBed.inject(UnsavedEdits).flush();
      answer(read, theirs);
      sent(save);
    });

    it('asks again about a text whose writer had left by then', async () => {
      const screen = await open();
      fill('Event Summary', 'Thanks!');
      screen.destroy();
      // Leaving the page starts the save, whose reading finds another text. Nobody is there to
      // decide, so the question waits for the next visit and is asked about what is stored by
      // then.
      answer(read, theirs);
      show(PostEventReport);
      await TestBed.inject(UnsavedEdits).flush();
      answer(read, { summary: 'Another report.' });
      expect([field('Event Summary').value, textsOf('blockquote')]).toEqual(['Thanks!', ['Another report.']]);
      press('Replace it with mine');
      answer(read, { summary: 'Another report.' });
      sent(save);
    });

    it('knows its own text again after a lost answer', async () => {
      await open();
      fill('Event Summary', 'Thanks!');
      press('Send To Team');
      refuse(read, 404);
      refuse(save, 504);
      // The 504 leaves it open whether the text was stored, and the reading that should tell fails
      // too, so it stays listed as not saved.
      refuse(read, 503);
      expect(unsaved()[0]).toContain('Refused.');
      fill('Event Summary', '');
      press('Send To Team');
      // The stored 'Thanks!' is what this page sent before, so it is not taken for someone else's
      // text and the emptied one may replace it.
      answer(read, { summary: 'Thanks!' });
      const emptied = sent(save);
      expect(emptied.request.body).toEqual({ summary: '' });
      refuse(emptied, 504);
      // A record without a summary matches the empty text, so the lost save counts as done and the
      // sending goes on.
      answer(read, {});
      expect(unsaved()).toEqual([]);
      answerAll();
      expect(allSent()).toEqual([`POST ${event}/posteventsummary`]);
    });

    it('saves a text again by itself when its writer returns', async () => {
      const screen = await open();
      fill('Event Summary', 'Thanks!');
      screen.destroy();
      refuse(read, 503);
      show(PostEventReport);
      expect([field('Event Summary').value, unsaved()]).toEqual(['Thanks!', ['Refused.', '503']]);
      // vi.waitFor() repeats the callback until it no longer throws, which lets the test wait for
      // a request that comes by itself.
      await vi.waitFor(() => refuse(read, 404));
      refuse(read, 404);
      answer(save, { summary: 'Thanks!' });
      expect(unsaved()).toEqual([]);
    });

    function turnPhone(state: 'hidden' | 'visible'): void {
      // Each media query matches from here on, and the visibility is faked because a test can't
      // hide its document. Both outlast the test unless afterEach() takes them back.
      vi.stubGlobal('matchMedia', () => ({ matches: true }));
      vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(state);
      document.dispatchEvent(new Event('visibilitychange'));
      TestBed.tick();
    }

    it.each<[string, () => void]>([
      ['the page closes', () => window.dispatchEvent(new Event('pagehide'))],
      ['a phone shows another app', () => turnPhone('hidden')],
    ])('sends it without reading when %s', async (_, leave) => {
      await open();
      fill('Event Summary', 'Thanks!');
      leave();
      // A closing page may not live to see an answer, so the save goes out at once, without the
      // reading that comes first elsewhere.
      expect(answer(save, { summary: 'Thanks!' })).toEqual({ summary: 'Thanks!' });
    });

    it('shows what is stored when the phone shows the page again, and keeps what it cannot read', async () => {
      await open();
      field('Event Summary').focus();
      turnPhone('visible');
      answerAll({ summary: theirs });
      // The field has the focus, but nothing was typed in it, so the stored text may take its
      // place.
      expect(field('Event Summary').value).toBe('A long report.');

      turnPhone('visible');
      // The empty part stands for the event itself. Failed refreshes keep the values read before,
      // so no field is locked and no failure is shown.
      for (const part of ['', '/score', '/stars', '/summary']) refuse(`GET ${event}${part}`, 503);
      expect(textOf()).not.toContain('could not be loaded');
      expect([field('Opponent').disabled, field('Event Summary').disabled]).toEqual([false, false]);
      fill('Event Summary', 'Thanks!');
      turnPhone('hidden');
      answer(read, { summary: 'A longer report.' });
      expect([allSent(), textsOf('blockquote')]).toEqual([[], ['A longer report.']]);
    });
  });
});
