import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideService } from '../../../testing/providers';
import { TeamStore } from '../../team/team-store';
import { RosterStore } from '../roster-store';
import { WrittenNote } from './written-note';

const member = { id: 7, player_name: 'Avery' };
const notes = 'https://zave.test/api/v1/team/herons/memberships/7/notes';

describe('WrittenNote', () => {
  function open(row: { public_note?: string; public_note_id?: number; public_note_version?: number }) {
    TestBed.configureTestingModule({
      providers: [
        provideService(),
        { provide: TeamStore, useValue: { token: 'herons', refreshMemberships: () => undefined } },
        { provide: RosterStore, useValue: { find: () => undefined } },
      ],
    });
    const note = TestBed.runInInjectionContext(() => new WrittenNote({ ...member, ...row }, 'public_note'));
    const network = TestBed.inject(HttpTestingController);
    const save = (text: string) => {
      note.text.set(text);
      note.storage.run();
    };
    return { note, network, save };
  }

  it('never creates an empty note, and saves a new one under the id it was given', () => {
    const { network, save } = open({});
    save(' ');
    network.verify();
    save('Has a car. ');
    const creation = network.expectOne(notes);
    expect(creation.request.body).toEqual({ text: 'Has a car.', is_private: false });
    creation.flush({ ok: { id: 21, text: 'Has a car.', is_private: false, version: 1 } });
    save('');
    expect(network.expectOne(`${notes}/21`).request.body).toEqual({ id: 21, text: '', is_private: false, version: 1 });
  });

  it("keeps the text when someone else has changed the note, and can then replace that person's", () => {
    const { note, network, save } = open({ public_note: 'Old', public_note_id: 21, public_note_version: 1 });
    save('Mine');
    const refusal = { errors: [{ message: 'Changed meanwhile.' }] };
    network.expectOne(`${notes}/21`).flush(refusal, { status: 409, statusText: 'Conflict' });
    const theirs = { id: 21, text: 'Theirs', is_private: false, version: 2 };
    network
      .expectOne('https://zave.test/api/v1/teams/herons/memberships/7')
      .flush({ ok: { ...member, version: 1, public_note: theirs } });
    expect([note.text(), note.failure()]).toEqual(['Mine', { reason: { error: 'Changed meanwhile.', status: 409 } }]);
    save('Mine');
    expect(network.expectOne(`${notes}/21`).request.body).toMatchObject({ text: 'Mine', version: 2 });
  });
});
