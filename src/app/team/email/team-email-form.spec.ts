import { TestBed } from '@angular/core/testing';
import { allSent, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { field, fill, press, show } from '../../../testing/screen';
import { provideTeam } from '../../../testing/team';
import { ToastService } from '../../core/toasts/toast-service';
import { TeamEmailForm } from './team-email-form';

describe('TeamEmailForm', () => {
  it.each([
    [{ error: { message: 'Too many today.' } }, 'Too many today.'],
    [
      { errors: [{ property_path: 'body', message: 'Too long.' }] },
      'There was an error sending your message. Please try again.',
    ],
  ])('sends a whole message once, and keeps it when it is refused with %j', (refusal, told) => {
    const toast = vi.fn();
    TestBed.configureTestingModule({
      providers: [provideService(), provideTeam(), { provide: ToastService, useValue: { toast } }],
    });
    show(TeamEmailForm);
    fill('Subject', ' Ice time ');
    fill('Message', '  ');
    press('Email Team');
    expect(allSent()).toEqual([]);

    fill('Message', 'At nine.');
    press('Email Team');
    press('Email Team');
    const email = sent('POST teams/herons/email');
    email.flush(refusal, { status: 422, statusText: 'Refused' });
    expect(email.request.body).toEqual({ subject: 'Ice time', body: 'At nine.' });
    expect([toast.mock.calls, field('Message').value]).toEqual([[[told]], 'At nine.']);
  });
});
