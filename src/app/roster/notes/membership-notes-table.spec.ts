/*
 * Runs the notes table on a stubbed network and checks that its search finds a note that was saved
 * a moment ago.
 */
import { TestBed } from '@angular/core/testing';
import { answer } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { fill, press, show, textsOf } from '../../../testing/screen';
import { provideTeam } from '../../../testing/team';
import { RosterStore } from '../roster-store';
import { MembershipNotesTable } from './membership-notes-table';

it('searches the notes as they were last saved', async () => {
  TestBed.configureTestingModule({
    providers: [provideService(), provideTeam(), { provide: RosterStore, useValue: { find: () => undefined } }],
  });
  show(MembershipNotesTable);
  await vi.waitFor(() =>
    answer('GET teams/herons/memberships/notes', [
      { id: 7, player_name: 'Avery' },
      { id: 8, player_name: 'Blake', private_note: 'Needs a van.' },
      { id: 9, player_name: 'Casey' },
    ]),
  );
  fill('Public Note', 'Has a van.');
  press('Save');
  // Avery has no note yet, so the member is read before the first one is posted. No `public_note`
  // in the answer means that nobody else wrote one meanwhile.
  answer('GET teams/herons/memberships/7', { id: 7 });
  answer('POST team/herons/memberships/7/notes', { id: 21, text: 'Has a van.', is_private: false, version: 1 });
  fill('Search', 'van');
  // Avery matches by the public note just stored, Blake by the manager note; Casey has neither.
  expect(textsOf('qz-table-membership-name > span')).toEqual(['Avery', 'Blake']);
});
