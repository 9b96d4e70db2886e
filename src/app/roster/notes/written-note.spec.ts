/*
 * Tests a `WrittenNote` on a stubbed network, beside a roster that holds one real `RosterMember`.
 * Each test sets the note up with `open`, types and saves in one step with `save`, and then
 * answers the requests in the order in which they go out. For a note without an id that is a read
 * of the member first, then the post.
 */
import { TestBed } from '@angular/core/testing';
import { allSent, answer, refuse, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { provideTeam } from '../../../testing/team';
import { ToastService } from '../../core/toasts/toast-service';
import { Membership, MembershipNotesRow } from '../../team/members/membership';
import { RosterMember } from '../roster-member';
import { RosterStore } from '../roster-store';
import { WrittenNote } from './written-note';

const member = { id: 7, player_name: 'Avery' };
const notes = 'POST team/herons/memberships/7/notes';
const read = 'GET teams/herons/memberships/7';

describe('WrittenNote', () => {
  function open(row: Partial<MembershipNotesRow>) {
    // Empty at first, because the providers must be configured before a `RosterMember` can be
    // created with them. `find` looks into the array at each call, so it gives the member once it
    // is pushed.
    const roster: RosterMember[] = [];
    TestBed.configureTestingModule({
      providers: [provideService(), provideTeam(), { provide: RosterStore, useValue: { find: () => roster[0] } }],
    });
    const listed = TestBed.runInInjectionContext(
      () => new RosterMember('herons', { ...member, version: 1 } as Membership),
    );
    roster.push(listed);
    const note = TestBed.runInInjectionContext(() => new WrittenNote({ ...member, ...row }, 'public_note'));

    const save = (text: string) => {
      note.text.set(text);
      note.storage.run();
    };
    return { note, save, listed };
  }

  it('never creates an empty note, and saves a new one under the id it was given', () => {
    const { save } = open({});
    // Trimmed, this is the empty text that is stored already, so nothing is sent.
    save(' ');
    expect(allSent()).toEqual([]);
    save('Has a car. ');
    answer(read, member);
    const creation = sent(notes);
    expect(creation.request.body).toEqual({ text: 'Has a car.', is_private: false });
    creation.flush({ ok: { id: 21, text: 'Has a car.', is_private: false, version: 1 } });
    // The note has id 21 by now, so emptying it is a change of that note and not a deletion.
    save('');
    expect(sent(`${notes}/21`).request.body).toEqual({ id: 21, text: '', is_private: false, version: 1 });
  });

  it('is part of a change that is made to its member meanwhile', () => {
    const { save, listed } = open({});
    save('Has a car.');
    // Made while the note is still being saved. Both share the queue of the member's saver, so the
    // member is sent after the note and carries it along.
    listed.saver.edit({ player_jersey_number: '7' });
    const note = { id: 21, text: 'Has a car.', is_private: false, version: 1 };
    answer(read, member);
    answer(notes, note);
    expect(sent('POST teams/herons/memberships/7').request.body).toMatchObject({ public_note: note });
  });

  const theirs = { id: 21, text: 'Theirs', is_private: false, version: 2 };
  it.each<[string, Partial<MembershipNotesRow>]>([
    ['changed the note', { public_note: 'Old', public_note_id: 21, public_note_version: 1 }],
    ['written the first one', {}],
  ])("keeps the text when someone else has %s, and can then replace that person's", (_, row) => {
    const { note, save } = open(row);
    save('Mine');
    // A note with an id is posted at once and refused by the server. A first note is preceded by a
    // read, and finding a note there makes the saving code raise the same 409 itself.
    if (row.public_note) refuse(`${notes}/21`, 409, 'It was changed meanwhile.');
    else answer(read, { ...member, version: 1, public_note: theirs });
    // After either failure the member is read again, which brings in the other person's text and
    // version.
    answer(read, { ...member, version: 1, public_note: theirs });
    expect([note.text(), note.storage.failure()?.lines]).toEqual([
      'Mine',
      ['It was changed meanwhile. It now says: “Theirs”'],
    ]);
    // The same text goes out once more, now under the id and version 2 that were just read, so it
    // replaces "Theirs".
    save('Mine');
    expect(sent(`${notes}/21`).request.body).toMatchObject({ text: 'Mine', version: 2 });
  });

  it('tells of a refusal by a toast when its row is out of sight', () => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    const { save } = open({});
    const toast = vi.spyOn(TestBed.inject(ToastService), 'toast').mockReturnValue();
    save('Mine');
    answer(read, member);
    refuse(notes, 400, 'Too long.');
    // No row is rendered here that could show the failure, so the toast has to, once effects and
    // timers have run.
    TestBed.tick();
    vi.runAllTimers();
    expect(toast).toHaveBeenCalledWith('The note on Avery could not be saved. Too long.');
  });
});
