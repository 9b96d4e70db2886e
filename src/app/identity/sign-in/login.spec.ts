/*
 * Opens the sign-in page in a test router and uses it as a person would, by labels and buttons,
 * while requests are answered by hand. `open` passes the link's parameters and everything else is
 * read from the page: the address filled in, the links onward, the messages and the offer of a new
 * password.
 */
import { TestBed } from '@angular/core/testing';
import { RawParams, StateService, provideUIRouter } from '@uirouter/angular';
import { answer, refuse, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { control, fill, press, textOf } from '../../../testing/screen';
import { Login } from './login';

const names = [
  'godont',
  'invalid_confirmation_token',
  'email',
  'name',
  'key',
  'dest',
  'destParams',
  'showResetPassword',
];
/**
 * The sign-in state has no url, so its parameters come only from `go`, and null stands for those
 * not given. The others have urls because the tests read the links that are made from them.
 */
const states = [
  { name: 'login', params: Object.fromEntries([...names, 'resetEmail'].map((name) => [name, null])) },
  { name: 'register', url: '/register?email&name&key&dest&destParams' },
  { name: 'discovery', url: '/discovery' },
];

describe('Login', () => {
  async function open(params: RawParams, isMobile = false) {
    TestBed.configureTestingModule({ providers: [provideService({ isMobile }), provideUIRouter({ states })] });
    // Has to be finished before the component is created, since the page reads the parameters
    // while it is constructed.
    await TestBed.inject(StateService).go('login', params);
    const fixture = TestBed.createComponent(Login);
    await fixture.whenStable();
    return fixture.nativeElement as HTMLElement;
  }

  // Holds two addresses on purpose. For another application the one inside `destParams` has to win
  // over the plain `email`.
  const client = { dest: 'oauth_authorize', destParams: '{"email":"ann@example.com"}', email: 'other@example.com' };
  const trainee = { key: 'k', email: 'ann@example.com', name: 'Ann' };

  it.each([
    ['a visitor', {}, '', ['/register?dest=user.home', '/discovery']],
    ['somebody from the training site', trainee, 'ann@example.com', ['/register?email=ann@example.com&name=Ann&key=k']],
    ["somebody for another application's sake", client, 'ann@example.com', []],
  ])('knows %s', async (_, params, email, links) => {
    const page = await open(params);
    expect(page.querySelector<HTMLInputElement>('[name=email]')?.value).toBe(email);
    // Decoded, so that the table can show '@' as it is. For another application the list is empty,
    // as registration and the other ways in are left out.
    expect(
      Array.from(page.querySelectorAll('a'), (link) => decodeURIComponent(link.getAttribute('href') ?? '')),
    ).toEqual(links);
    expect(page.textContent.includes('with Facebook')).toBe(links.length > 0);
  });

  // With both marks set, as in the second row, the message about the link's permissions comes
  // first.
  it.each([
    [{ invalid_confirmation_token: 'yep' }, 'That confirmation token appears invalid'],
    [
      { invalid_confirmation_token: 'yep', godont: 'yep' },
      'The link you clicked on does not have the required permissions',
    ],
    [{ showResetPassword: true, resetEmail: 'ann@example.com' }, 'Reset Your Password'],
  ])('opened with %o it says "%s"', async (params, text) => {
    expect((await open(params)).textContent).toContain(text);
  });

  it.each([false, true])('offers to remember people, except on the phone: %s', async (isMobile) => {
    expect((await open({}, isMobile)).textContent.includes('Remember Me')).toBe(!isMobile);
  });

  it('asks for a new password for the address that was typed, and again after a refusal', async () => {
    await open({});
    fill('Email', 'ann@example.com');
    press('Forgot password?');
    // Each round needs the button again, so no failure may lead to the view that says the mail is
    // on its way.
    for (const status of [401, 403, 409, 0]) {
      press('Reset Password');
      const request = sent('POST identity/insecure/reset-password');
      expect(request.request.body).toEqual({ email: 'ann@example.com' });
      refuse(request, status, status ? 'No such address.' : '');
      // A refusal would tell who has an account.
      expect(textOf().includes('The service could not be reached.')).toBe(status === 0);
    }
    expect(control('Reset Password').disabled).toBe(false);
  });

  it('offers a new password after three refusals, but not for want of a connection', async () => {
    await open({});
    fill('Email', 'ann@example.com');
    fill('Password', 'wrong');
    // Only the three 401s count, so the offer appears after the sixth answer. The check at the
    // start of each round shows that it did not come earlier, for instance after 0, 401, 0, 401
    // with two refusals.
    for (const status of [0, 401, 0, 401, 503, 401]) {
      expect(textOf()).not.toContain('Reset Your Password');
      press('Login to Vantreo Zave');
      refuse(await vi.waitFor(() => sent('POST identity/token')), status, '');
      // Waits until the answer has been dealt with, or the next press would meet a form that is
      // still busy.
      await vi.waitFor(() => expect(document.querySelector('qz-busy')).toBeNull());
    }
    expect(textOf()).toContain('Reset Your Password');
  });

  it('names the address for which a new password was asked, also after "I remembered!"', async () => {
    // The address is changed and the view left while the request is still open. The message must
    // name the address that was sent, not the one typed later.
    await open({ showResetPassword: true, resetEmail: 'ann@example.com' });
    press('Reset Password');
    fill('Email', 'bob@example.com');
    press('I remembered!');
    answer('POST identity/insecure/reset-password', {});
    press('Forgot password?');
    expect(textOf()).toContain('Please check your e-mail at ann@example.com');
  });
});
