/*
 * Drives the whole view through its buttons and fields, and plays the service by answering or
 * refusing its requests one by one. A save first reads the record, then changes the picture if
 * need be, and posts the record last, so the order of the answers in a test is part of what it
 * checks. `hold` fills the team's store directly, as a finished read of the list would.
 */
import { TestBed } from '@angular/core/testing';
import { allSent, answer, refuse, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { field, fill, press, show, textOf, textsOf } from '../../../testing/screen';
import { aMember, provideTeam } from '../../../testing/team';
import { HttpPendingRequestsService } from '../../core/pipeline/pending-requests';
import { Membership } from '../../team/members/membership';
import { TeamStore } from '../../team/team-store';
import { MembershipsView } from './memberships-view';

const [READ, SAVE] = ['GET teams/herons/memberships/1', 'POST teams/herons/memberships/1'];
const NO_PICTURE = 'DELETE team/herons/memberships/1/avatar';

describe('MembershipsView', () => {
  const mia = aMember(1, 'Mia', { public_note: { id: 7, text: 'Left foot', is_private: false, version: 1 } });

  function hold(...own: Membership[]): void {
    // Replaces the whole list, so someone who is not passed again disappears from the view.
    TestBed.inject(TeamStore).membershipsRead.update(() => own);
    // Runs the pending change detection, so that the cards are drawn before a test presses
    // anything.
    TestBed.tick();
  }

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideService(), provideTeam({ as: 'player' })],
    });
    show(MembershipsView);
  });

  it('keeps edits through a reload, saves them over what others have stored by then, and shows that card last', () => {
    const leo = aMember(2, 'Leo');
    hold(mia, leo, aMember(3, 'Former', { status: 0 }));
    press('Edit');
    fill('Name', ' Mia Lee ');
    fill('Public Note', 'Both feet');
    // The reload arrives during editing. The card is tracked by its membership's id, so it stays,
    // and its draft with it.
    hold({ ...mia, version: 2, player_jersey_number: '9' }, leo);
    press('Save');
    answer(READ, { ...mia, version: 2, avatar_file_path: '/mia.png' });
    // A conflict leads to another read and another save. The second save has to carry what that
    // read brought: jersey 10, the new type and version 3, with the typed name and note on top.
    refuse(SAVE, 409);
    answer(READ, { ...mia, version: 3, player_jersey_number: '10', type: 'Managership', avatar_file_path: '/mia.png' });
    expect(answer(SAVE, aMember(1, 'Mia Lee', { version: 4 }))).toMatchObject({
      player_name: 'Mia Lee',
      player_jersey_number: '10',
      type: 'Managership',
      public_note: { id: 7, text: 'Both feet' },
      version: 3,
    });
    // The saved membership moves to the end of the list, behind Leo.
    expect(textsOf('h2')).toEqual(['Leo', 'Mia Lee']);
  });

  it('takes typed telephones and contacts along with "Save", and stays open on half of one', () => {
    hold({ ...mia, avatar_file_path: '/mia.png' });
    press('Edit');
    fill('Name/Type', 'Work');
    press('Save');
    // A type without a number stops "Save" before it sends anything, and the focus goes to the
    // field that is missing.
    expect(textsOf('.missing')).toEqual(['Number is required.']);
    expect(document.activeElement).toBe(field('Phone'));
    fill('Phone', '555 0100');
    press('Save');
    answer(READ, { ...mia, avatar_file_path: '/mia.png' });
    // The telephone was typed but never added by its own button; "Save" does that.
    const telephones = [{ name: 'Work', number: '555 0100' }];
    expect(answer(SAVE, { ...mia, version: 2 })).toMatchObject({ telephones });
  });

  it('gives refused edits back to their fields', () => {
    hold(mia);
    press('Edit');
    fill('Jersey', '123456789');
    press('Save');
    answer(READ, mia);
    // The record was read without a picture path, so the picture's request comes before the save.
    answer(NO_PICTURE, { version: 2 });
    refuse(SAVE, 422, 'Too long.');
    // The draft outlives the refused save, so the reopened field shows the typed number and not
    // the stored one.
    expect([textsOf('.failures li')[0], field('Jersey').value]).toEqual(['Too long.', '123456789']);
  });

  it('shows a note that someone else has written meanwhile, before "Save" replaces it', () => {
    hold({ ...mia, public_note: null, avatar_file_path: '/mia.png' });
    press('Edit');
    fill('Public Note', 'Both feet');
    press('Save');
    answer(READ, { ...mia, avatar_file_path: '/mia.png' });
    // The record that was read holds a note this person has never seen, so sending it fails before
    // a request to save goes out.
    expect(textsOf('.failures li')).toEqual([
      'The note was changed meanwhile, so your card is not saved. It now says: “Left foot”',
    ]);
    // The message has shown the note, so it now counts as seen. The second "Save" may replace its
    // text, and keeps its id 7.
    press('Save');
    answer(READ, { ...mia, avatar_file_path: '/mia.png' });
    expect(answer(SAVE, { ...mia, version: 2 })).toMatchObject({ public_note: { id: 7, text: 'Both feet' } });
  });

  it('shows what the service has when the answer to a save got lost', () => {
    hold(mia);
    press('Edit');
    press('Save');
    answer(READ, mia);
    answer(NO_PICTURE, { version: 2 });
    refuse(SAVE, 504);
    // Mia was held before, so finding Pat here means that the list was replaced after the failure.
    expect(TestBed.inject(TeamStore).memberships()).toMatchObject([{ player_name: 'Pat' }]);
  });

  it('lets a sign-out wait while it still reads the record', () => {
    hold(mia);
    press('Edit');
    press('Save');
    // The read stays unanswered, so the save is still at its first step when the session is to
    // end.
    sent(READ);
    expect(TestBed.inject(HttpPendingRequestsService).endSession()).toBe(true);
  });

  it("doesn't save the record when its picture was refused", () => {
    hold({ ...mia, avatar_file_path: '/mia.png' });
    for (const name of ['Edit', 'Open Image Editor', 'Remove Profile Image', 'Use Selected Image', 'Save']) press(name);
    answer(READ, { ...mia, avatar_file_path: '/mia.png' });
    refuse(NO_PICTURE);
    // No save of the record follows the refused picture.
    expect(allSent()).toEqual([]);
    expect(textOf()).toContain('Could Not Remove Image, Please Try Again');
    // The removal is taken back as well: the card shows the stored picture again.
    expect(document.querySelector('img')?.getAttribute('src')).toBe('/mia.png');
  });

  it('drops edits on "Cancel"', () => {
    hold(mia);
    press('Edit');
    fill('Name', 'Nobody');
    press('Cancel');
    // The old name is back at once, before the record has been read again.
    expect(textsOf('h2')).toEqual(['Mia']);
    answer(READ, { ...mia, player_name: 'Mia Lee' });
    expect(textsOf('h2')).toEqual(['Mia Lee']);
  });
});
