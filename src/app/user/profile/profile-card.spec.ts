/*
 * Drives the profile card through its buttons and fields against a faked network, from opening the
 * form to the last reading of the record. The order of the requests is part of what is checked: a
 * removed picture first, then a fresh read of the record, the save, and another read. Many answers
 * therefore have to be given in exactly this sequence. The cases also cover refusals, a sign-out
 * or leaving the page during a save, and the redirect a save can ask for.
 */
import { TestBed } from '@angular/core/testing';
import { StateService, provideUIRouter } from '@uirouter/angular';
import { allSent, answer, refuse, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { control, field, fill, press, show, textOf, textsOf } from '../../../testing/screen';
import { HttpPendingRequestsService } from '../../core/pipeline/pending-requests';
import { UnsavedEdits } from '../../core/saving/unsaved-edits';
import { ToastService } from '../../core/toasts/toast-service';
import { CurrentUser } from '../../identity/current-user';
import { User } from '../../identity/user';
import { ProfileCard } from './profile-card';

const SAVE = 'POST /api/v3/identity/self';
/**
 * `unknown` stands for a field the form does not have. It must come back unchanged in the saved
 * body.
 */
const pat = { id: 1, status: 1, name: 'Pat', email: 'pat@example.com', avatar_file_path: '/pat.png', unknown: 7 };

/**
 * Leaves the card in edit mode with no request open. The state `fees` exists for the redirects
 * tested at the end.
 */
function edit(fields: Partial<User> = {}) {
  TestBed.configureTestingModule({
    providers: [
      provideService({ cdnBaseURL: 'https://cdn.zave.test', domainName: 'https://zave.test' }),
      provideUIRouter({ deferInitialRender: true, states: [{ name: 'fees', url: '/fees?year' }] }),
    ],
  });
  // The person must be known before the card is created, since the editor reads the record at its
  // creation only for somebody signed in. The answer to that read is given below, before "Edit" is
  // pressed.
  TestBed.inject(CurrentUser).replace({ ...pat, ...fields });
  const card = show(ProfileCard);
  answer('GET identity/self', { ...pat, ...fields });
  press('Edit');
  return card;
}

it('can be saved unless the gender is unknown or the birthday is a date in an impossible year', () => {
  edit({ gender: 'Unknown' });
  expect(control('Save').disabled).toBe(true);
  fill('Select your gender', 'Male');
  // The latest year allowed is the current one, so the limits are worked out at run time: 31
  // December of this year passes, 1 January of the next does not.
  const year = new Date().getFullYear();
  const wrong = ['12/31/1899', `01/01/${year + 1}`, '1/5/1800', '01/01/0086'];
  // Good and bad values take turns, so that each refusal has to appear and go away again.
  // "02/30/1800" passes although 1800 is too early, because February has no 30th day and the rule
  // is about real dates only.
  for (const birthday of [wrong[0], '', wrong[1], '01/01/1900', `12/31/${year}`, '02/30/1800', wrong[2], wrong[3]]) {
    fill('Birthday', birthday);
    const isRefused = [control('Save').disabled, textOf().includes('Please choose a year between 1900')];
    // Both signs must agree: a wrong birthday disables "Save" and shows the message, a right one
    // does neither.
    expect(isRefused, birthday).toEqual(Array(2).fill(wrong.includes(birthday)));
  }
});

it('takes a stored address without an ending, such as ".com", but no new one', () => {
  edit({ email: 'pat@mail' });
  // The comma runs `fill` first and then gives back the state of the button. The stored "pat@mail"
  // comes last, to show that it is still accepted after other addresses were typed.
  const isTaken = (email: string) => (fill('Email', email), !control('Save').disabled);
  expect(['kim@mail', 'kim@mail.com', 'pat@mail'].map(isTaken)).toEqual([false, true, true]);
});

it('edits a copy, and puts the stored values back after a refusal if it can read them', () => {
  edit();
  fill('Name', 'Kim');
  fill('Birthday', ' 4/12/1986');
  expect(TestBed.inject(CurrentUser).user().name).toBe('Pat');
  press('Save');
  expect(textOf()).toBe('Loading...');
  // Saving starts with a fresh read. The telephone number, which only this answer contains, must
  // end up in the body next to the edited name, so that a change made elsewhere is not
  // overwritten.
  answer('GET identity/self', { ...pat, telephone: '555 0101' });
  const saving = sent(SAVE);
  expect(saving.request.body).toEqual({ ...pat, telephone: '555 0101', name: 'Kim', dob_string: '04/12/1986' });
  refuse(saving, 400, 'Not now.');
  answer('GET identity/self', { ...pat, name: 'Patricia' });
  expect(textsOf('.failures li')).toEqual(['Not now.', '400']);
  expect(field('Name').value).toBe('Patricia');

  // Two ways in which the stored values can't be had: the read before the save fails, so nothing
  // is sent, or the save gets no clear answer and the read after it fails. What was typed must
  // stay in both.
  for (const save of [
    () => refuse('GET identity/self', 503),
    () => {
      answer('GET identity/self', pat);
      refuse(SAVE, 504);
      refuse('GET identity/self', 503);
    },
  ]) {
    fill('Name', 'Kim');
    press('Save');
    save();
    expect([field('Name').value, allSent()]).toEqual(['Kim', []]);
  }

  const toast = vi.spyOn(TestBed.inject(ToastService), 'toast').mockReturnValue();
  press('Save');
  answer('GET identity/self', pat);
  // Set while the save is under way. The refusal then has to be told at once by a toast, without
  // reading the record first.
  TestBed.inject(UnsavedEdits).isSigningOut = true;
  refuse(SAVE, 400, 'Not now.');
  expect(toast).toHaveBeenCalledExactlyOnceWith('Your profile could not be saved. Not now.');
});

it('tells of a wrong telephone code until the profile is saved', async () => {
  const record = { ...pat, telephone: '555 0101' };
  // Cancelling reads the record again, so each cancel needs its own answer before the card shows
  // the details.
  const cancel = () => {
    press('Cancel');
    answer('GET identity/self', record);
  };
  edit(record);
  cancel();
  fill('Verification Code', '1234');
  press('Verify');
  refuse('POST identity/self/telephone/verify', 400, 'Wrong code.');
  expect(field('Verification Code').value).toBe('1234');
  press('Edit');
  cancel();
  expect(textsOf('.failures li')).toEqual(['Wrong code.', '400']);

  press('Edit');
  press('Save');
  answer('GET identity/self', record);
  answer(SAVE, record);
  // The redirect is looked at in an async method, so the last read is sent a moment after the save
  // is answered, not in the same turn.
  await vi.waitFor(() => answer('GET identity/self', record));
  expect(textOf()).toContain('You will receive a SMS verification code');
});

it('saves the record only once the picture is removed, and never for the next person', () => {
  edit();
  const removeAndSave = () => ['Open Image Editor', 'Remove Profile Image', 'Save'].forEach((name) => press(name));
  removeAndSave();
  refuse('DELETE identity/self/avatar');
  expect(textsOf('.failures li')).toEqual(['Could Not Remove Image, Please Try Again']);
  // The picture that was to be removed is shown again, because the stored one is still there.
  expect(document.querySelector('qz-avatar img')?.getAttribute('src')).toBe('/pat.png');

  removeAndSave();
  // The session ends while the removal is still open. Its answer must not set off the save, which
  // would send one person's record in the session of another.
  TestBed.inject(HttpPendingRequestsService).endSession();
  answer('DELETE identity/self/avatar', {});
  expect(allSent()).toEqual([]);
});

it('names the profile in a notice if its picture is refused after the person has left', () => {
  const card = edit();
  const toast = vi.spyOn(TestBed.inject(ToastService), 'toast').mockReturnValue();
  for (const name of ['Open Image Editor', 'Remove Profile Image', 'Save']) press(name);
  // The save goes on without the card. As there is no form left to show the failure, the toast has
  // to name the profile and give the reason.
  card.destroy();
  refuse('DELETE identity/self/avatar');
  TestBed.tick();
  const notice = 'Your profile could not be saved. Could Not Remove Image, Please Try Again';
  expect(toast.mock.calls).toEqual([[notice]]);
});

// Only the first address leads to a known state. The third is on the right host, but its path
// begins with two slashes, which taken alone would point to another host.
it.each([
  ['https://cdn.zave.test/fees?year=2', [['fees', { year: '2' }]]],
  ['https://cdn.zave.test/nowhere', []],
  ['https://cdn.zave.test//elsewhere.test/fees', []],
  ['https://elsewhere.test/fees', []],
])('follows %s only inside the application, and reads the record again when it stays', async (address, moves) => {
  edit();
  // The navigation fails, so even the first row stays on the card and has to read the record
  // again.
  const go = vi.spyOn(TestBed.inject(StateService), 'go').mockRejectedValue(new Error('Not there'));
  press('Save');
  answer('GET identity/self', pat);
  answer(SAVE, { ...pat, vade_link_redirect: address });
  await vi.waitFor(() => answer('GET identity/self', pat));
  expect(go.mock.calls).toEqual(moves);
  expect(control('Edit')).toBeTruthy();
});
