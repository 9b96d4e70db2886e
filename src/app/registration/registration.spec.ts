/*
 * Drives the whole registration page with a real router and a faked network. `open` brings the
 * page up for a visitor or a signed-in person and returns helpers that fill and submit its form.
 * The tests cover what is shown at first, completing an account, being sent on, and opening a new
 * account. Storage is cleared before each test, since a token left there could turn the next
 * visitor into a signed-in person.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { RawParams, StateService, provideUIRouter } from '@uirouter/angular';
import { allSent, answer } from '../../testing/network';
import { provideService } from '../../testing/providers';
import { textOf } from '../../testing/screen';
import { MailErrand } from '../core/navigation/mail-errand';
import { AuthTokenStorage } from '../identity/session/auth-token-storage';
import { User } from '../identity/user';
import { UserRegistration } from './registration';

const SERVICE = 'https://zave.test';
/**
 * The router knows just these states and parameters. The null defaults matter, as a parameter that
 * isn't given then reads as null and not as undefined.
 */
const states = [
  {
    name: 'register',
    params: { email: null, name: null, key: null, dest: null, destParams: null, activationCode: null },
  },
  { name: 'registrationComplete', params: { pmid: null, team_token: null } },
  { name: 'user' },
  { name: 'user.home' },
  { name: 'page', params: { id: null } },
  { name: 'login', params: { dest: null, destParams: null, resetEmail: null, showResetPassword: null } },
  { name: 'discovery' },
];
/**
 * The person's address and name are inside the JSON text, which is where the page must look for
 * them when another application has sent the visitor.
 */
const client = { dest: 'oauth_authorize', destParams: '{"client_id":"x","email":"ann@example.com","name":"Ann"}' };
const page = { dest: 'page', destParams: '{"id":7}' };

describe('UserRegistration', () => {
  let net: HttpTestingController;

  beforeEach(() => {
    sessionStorage.clear();
    localStorage.clear();
    TestBed.configureTestingModule({ providers: [provideService(), provideUIRouter({ states })] });
    net = TestBed.inject(HttpTestingController);
  });

  afterEach(() => void vi.restoreAllMocks());

  /** Opens the page for a visitor, or for the person whose record is given. */
  async function open(params: RawParams, person?: Partial<User>) {
    // The token has to be stored before the page is created, because the page looks for a session
    // in its constructor.
    if (person) {
      await TestBed.inject(AuthTokenStorage).storeAuthToken({ access_token: 'a', expires_in: 3600 });
    }
    // The page reads its parameters from the router's current state, so the move must be over
    // before the component is created.
    await TestBed.inject(StateService).go('register', params);
    const fixture = TestBed.createComponent(UserRegistration);
    await fixture.whenStable();
    if (person) net.expectOne(`${SERVICE}/api/v1/identity/self`).flush(JSON.stringify({ ok: { id: 1, ...person } }));
    await fixture.whenStable();
    const host = fixture.nativeElement as HTMLElement;
    return {
      host,
      fill(name: string, value: string) {
        const [input] = host.querySelectorAll<HTMLInputElement>(`[formControlName=${name}]`);
        input.value = value;
        input.dispatchEvent(new Event('input'));
      },
      async submit() {
        this.fill('password', 'longenough');
        this.fill('confirm_password', 'longenough');
        // A click toggles the box. Submitting a second time would untick it, so a test that does
        // so must click it once more in between.
        host.querySelector<HTMLInputElement>('input[type=checkbox]')?.click();
        host.querySelector('form')?.dispatchEvent(new Event('submit'));
        await fixture.whenStable();
      },
    };
  }

  const shown = ({ host }: { host: HTMLElement }) => ({
    texts: ['Sign up with Email', 'Sign me up!', 'Complete Registration!', 'Find My Team'].filter((text) =>
      host.textContent.includes(text),
    ),
    email: host.querySelector<HTMLInputElement>('input[type=email]')?.value,
  });

  // The columns are the parameters, the signed-in person if there is one, the texts expected on
  // the page, and the address in the visible e-mail field. That last one is undefined where no
  // such field is drawn, as for the invited member, whose address is in a hidden input.
  it.each([
    ['a visitor', {}, undefined, ['Sign up with Email', 'Find My Team'], undefined],
    [
      'a visitor from the training site',
      { key: 'k', email: 'a@example.com' },
      undefined,
      ['Sign me up!'],
      'a@example.com',
    ],
    ["a visitor for another application's sake", client, undefined, ['Sign me up!'], 'ann@example.com'],
    ['an invited member', {}, { status: 2 }, ['Complete Registration!'], undefined],
  ])('shows %s what they need', async (_, params, person, texts, email) => {
    const registration = await open(params, person);
    await vi.waitFor(() => expect(shown(registration)).toEqual({ texts, email }));
  });

  const NOW = 1_800_000_000_000;

  // The clock stands at NOW, when the session begins. A link kept for NOW brings its code, while
  // one kept for NOW - 1 belongs to another session, so the code sent is null. The addresses, one
  // missing and one with an umlaut, must not keep the form from being sent.
  it.each([
    [null, 'their own', NOW, 'code'],
    ['cy@müller.de', "somebody else's", NOW - 1, null],
  ])('completes the account of someone at "%s" after a link in %s session', async (email, _, signedInAt, code) => {
    vi.spyOn(Date, 'now').mockReturnValue(NOW);
    TestBed.inject(MailErrand).keepForForm({ activationCode: 'code' }, signedInAt);
    const registration = await open({}, { status: 2, email } as User);
    await vi.waitFor(() => expect(textOf()).toContain('Complete Registration!'));
    // A name of spaces counts as empty, so the form is invalid and nothing may be sent.
    registration.fill('name', '  ');
    await registration.submit();
    expect(allSent()).toEqual([]);

    registration.fill('name', 'Cy');
    // The first attempt ticked the agreement. This unticks it, and the second `submit` ticks it
    // again.
    registration.host.querySelector<HTMLInputElement>('input[type=checkbox]')?.click();
    await registration.submit();
    // This redirect doesn't lead on, so the page reloads the person's record and goes to the
    // closing page instead of following it.
    const sent = answer('POST identity/onboarding/profile', { redirect: '/register' });
    expect(sent).toMatchObject({ name: 'Cy', email, activation_code: code });
    answer('GET identity/self', { id: 1, status: 1 });
    await vi.waitFor(() => expect(TestBed.inject(StateService).current.name).toBe('registrationComplete'));
  });

  it('sends people who have an account on to where they were going', async () => {
    await open(page, { status: 3 });
    const states = TestBed.inject(StateService);
    // The target's parameters are parsed from JSON, so the id arrives as the number 7 and not as
    // text.
    await vi.waitFor(() => expect([states.current.name, states.params['id']]).toEqual(['page', 7]));
  });

  it.each([
    ['its target', page, page],
    ['the application that asked', client, { oAuthClientDetails: client.destParams }],
  ])('opens an account with %s', async (_, params, sent) => {
    const registration = await open({ ...params, activationCode: 'code' });
    // With an ordinary target the page first offers a choice, and its first button opens the form.
    // For another application the form is there at once.
    if (params === page) registration.host.querySelector('button')?.click();
    await TestBed.inject(ApplicationRef).whenStable();
    registration.fill('email', 'ann@example.com');
    registration.fill('name', 'Ann');
    await registration.submit();
    // The comparison is exact, so it also shows that an empty gender and an empty list of
    // subscriptions are left out.
    expect(answer('POST /api/v3/identity/insecure/register', { is_activated: false })).toEqual({
      isInitialSignup: true,
      status: 2,
      email: 'ann@example.com',
      name: 'Ann',
      password: 'longenough',
      confirm_password: 'longenough',
      has_accepted_user_agreement: true,
      activation_code: 'code',
      ...sent,
    });
    // No address to go on to, which would have signed them in.
    const token = await vi.waitFor(() => net.expectOne(`${SERVICE}/api/v1/identity/token`));
    expect(token.request.body).toMatchObject({ username: 'ann@example.com', password: 'longenough' });
    answer(token, { access_token: 'a', expires_in: 3600 });
    await vi.waitFor(() => expect(TestBed.inject(StateService).current.name).toBe('registrationComplete'));
  });
});
