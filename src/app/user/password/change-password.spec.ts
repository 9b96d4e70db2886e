/*
 * Checks what a person reads after a password change fails: one notice as a toast, and the lines
 * above the form. Each row of the table sends the same filled form, answers with another failure,
 * then submits again to see the lines disappear.
 */
import { TestBed } from '@angular/core/testing';
import { provideUIRouter } from '@uirouter/angular';
import { sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { fill, press, show, textsOf } from '../../../testing/screen';
import { ToastService } from '../../core/toasts/toast-service';
import { ChangePassword } from './change-password';

const BROKEN = 'An unrecoverable error has occured. Sorry please try again.';
const UNCLEAR = 'The service gave no clear answer, so please check whether it was done.';
const TRY_AGAIN = 'There was an error changing your password. Please try again.';
/**
 * One refused field as the service reports it. The path goes into the answer only; the expected
 * lines hold just the messages.
 */
const error = (property_path: string, message: string) => ({ property_path, message });

// The columns are name, status, body, toast and lines. The status is expected as the last line for
// 500, 409 and 504, but not for 422, and a 400 without words leaves the list empty.
it.each([
  ['a broken service', 500, {}, TRY_AGAIN, [BROKEN, '500']],
  ['a refusal', 409, { errors: [{ message: 'Not yours.' }] }, TRY_AGAIN, ['Not yours.', '409']],
  [
    'refused fields',
    422,
    { errors: [error('new', 'Too old.'), error('confirm', 'Too new.')] },
    TRY_AGAIN,
    ['Too old.', 'Too new.'],
  ],
  ['a refusal without words', 400, {}, TRY_AGAIN, []],
  ['a lost answer', 504, {}, `Your password may not have been changed. ${UNCLEAR}`, [UNCLEAR, '504']],
])(
  'after %s, a notice and the lines above the form tell of it, until the next try',
  (_, status, body, notice, lines) => {
    TestBed.configureTestingModule({ providers: [provideService(), provideUIRouter()] });
    const toast = vi.spyOn(TestBed.inject(ToastService), 'toast').mockReturnValue();
    show(ChangePassword);
    fill('Current Password', 'teamspirit');
    // Both fields need the same text of at least 8 characters, or the form would not submit; this
    // one has 9.
    for (const label of ['New Password', 'Confirm Password']) fill(label, 'a new one');
    press('Change Password');
    sent('POST identity/password/change').flush(body, { status, statusText: 'Refused' });
    TestBed.tick();
    expect([toast.mock.calls, textsOf('.failures li')]).toEqual([[[notice]], lines]);
    // The second request stays unanswered, so the lines must go when the new try starts, not when
    // it ends.
    press('Change Password');
    expect(textsOf('.failures li')).toEqual([]);
  },
);
