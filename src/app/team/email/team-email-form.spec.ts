/*
 * Drives the email form through its fields and button, and answers the request by hand. The same
 * steps run for three failures: a blank message first, which must send nothing, then a whole one.
 * What differs is the toast and whether `sent` is emitted.
 */
import { TestBed } from '@angular/core/testing';
import { allSent, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { field, fill, press, show } from '../../../testing/screen';
import { provideTeam } from '../../../testing/team';
import { ToastService } from '../../core/toasts/toast-service';
import { TeamEmailForm } from './team-email-form';

describe('TeamEmailForm', () => {
  // Each row is a status, the answer's body, the expected toast and how often `sent` is emitted.
  // Only the 504 leaves open whether the message went out, so only it counts 1.
  it.each([
    [422, { error: { message: 'Too many today.' } }, 'Your message could not be sent. Too many today.', 0],
    [
      422,
      { errors: [{ property_path: 'body', message: 'Too long.' }] },
      'There was an error sending your message. Please try again.',
      0,
    ],
    [
      504,
      {},
      'Your message may not have been sent. The service gave no clear answer, so please check whether it was done.',
      1,
    ],
  ])('sends a whole message once, and keeps it after a %i with %j', (status, body, told, timesMaybeSent) => {
    TestBed.configureTestingModule({ providers: [provideService(), provideTeam()] });
    const toast = vi.spyOn(TestBed.inject(ToastService), 'toast').mockReturnValue();
    const maybeSent = vi.fn();
    show(TeamEmailForm).componentInstance.sent.subscribe(maybeSent);
    fill('Subject', ' Ice time ');
    fill('Message', '  ');
    press('Email Team');
    expect(allSent()).toEqual([]);

    fill('Message', 'At nine.');
    press('Email Team');
    // Comes while the first request is still open, and must not add a second.
    press('Email Team');
    const email = sent('POST teams/herons/email');
    email.flush(body, { status, statusText: 'Failed' });
    expect(email.request.body).toEqual({ subject: 'Ice time', body: 'At nine.' });
    // The text must outlive the failure, so that it can be sent again.
    expect([toast.mock.calls, field('Message').value]).toEqual([[[told]], 'At nine.']);
    expect(maybeSent).toHaveBeenCalledTimes(timesMaybeSent);
  });
});
