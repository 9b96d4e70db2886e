/*
 * Tests how a verification, by code or in another tab, reaches the current person's record, the
 * toasts and the analytics. Requests are answered by hand, and only the toasts and the analytics
 * are replaced, so the services between them run for real. Every test starts with a signed-in
 * person who isn't verified.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { allSent, answer, refuse } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { press, show } from '../../../testing/screen';
import { Analytics } from '../../core/analytics/analytics';
import { HttpPendingRequestsService } from '../../core/pipeline/pending-requests';
import { ToastService } from '../../core/toasts/toast-service';
import { CurrentUser } from '../current-user';
import { SendUserVerificationEmailButton } from './send-verification-email-button';
import { UserVerification } from './user-verification';

const REFUSED = /^Your account could not be verified\. An unrecoverable error/;

describe('UserVerification', () => {
  const toast = vi.fn();
  const tracked = vi.fn();

  beforeEach(() => {
    vi.clearAllMocks();
    // The real `failure` is kept and works on the fake object, so its finished text arrives at the
    // `toast` mock and the wording is tested too.
    const { failure } = ToastService.prototype;
    TestBed.configureTestingModule({
      providers: [
        provideService(),
        { provide: ToastService, useValue: { toast, failure } },
        { provide: Analytics, useValue: { trackUserDidVerifyAccount: tracked } },
      ],
    });
    TestBed.inject(CurrentUser).replace({ id: 1, status: 1, is_activated: false });
  });

  // The second row shows that a 200 without a date still counts as a refusal. In the third, the
  // service's own message follows the general sentence.
  it.each([
    ['verified', 200, { ok: { activated_at: '2026-01-01' } }, 'You have successfully verified your account!', true],
    ['not verified', 200, { ok: { activated_at: null } }, expect.stringMatching(REFUSED), false],
    ['refused', 409, { errors: [{ message: 'Too late.' }] }, 'Your account could not be verified. Too late.', false],
  ])('tells that the account was %s', (_, status, answer, text, isVerified) => {
    TestBed.inject(UserVerification).verify('code');
    const sent = TestBed.inject(HttpTestingController).expectOne('https://zave.test/api/v1/identity/verify');
    expect(sent.request.body).toEqual({ activationCode: 'code' });
    // No request for the record is answered after this, so the checks below rely on `load` giving
    // the record that is already there.
    sent.flush(JSON.stringify(answer), { status, statusText: 'x' });
    // Comparing the whole list also catches a second toast.
    expect(toast.mock.calls).toEqual([[text]]);
    expect(TestBed.inject(CurrentUser).user().is_activated).toBe(isVerified);
    expect(tracked).toHaveBeenCalledTimes(Number(isVerified));
  });

  it('learns that the address was verified elsewhere, on coming back and when no other e-mail is sent', () => {
    const user = TestBed.inject(CurrentUser);
    // Showing the button creates `VerificationNews`, which from then on listens for the focus.
    show(SendUserVerificationEmailButton);
    dispatchEvent(new Event('focus'));
    answer('GET identity/self', { id: 1, is_activated: false });
    press('Resend Verification Email');
    // The refusal makes the button read the record again, hence the second GET.
    refuse('POST identity/send-verification-email', 409);
    answer('GET identity/self', { id: 1, is_activated: true });
    expect(user.user().is_activated).toBe(true);
    // The person is verified now, so coming back sends nothing more.
    dispatchEvent(new Event('focus'));
    expect(allSent()).toEqual([]);
  });

  it('says nothing of the next person when it is slow', () => {
    const user = TestBed.inject(CurrentUser);
    TestBed.inject(UserVerification).verify('code');
    // The session ends while the request is under way; its late answer must neither verify person
    // 2 nor show a toast.
    TestBed.inject(HttpPendingRequestsService).endSession();
    user.replace({ id: 2, status: 1, is_activated: false });
    answer('POST identity/verify', { activated_at: '2026-01-01' });
    expect([user.user().is_activated, toast.mock.calls]).toEqual([false, []]);
  });
});
