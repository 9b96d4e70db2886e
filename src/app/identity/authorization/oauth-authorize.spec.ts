/*
 * Tests the page on which someone allows or refuses another application, with a real router and a
 * faked network. `open` prepares each test: it stores a token, puts a user in place, goes to the
 * page's state, shows the component and answers its check request. The tests then read the buttons
 * or the dialog, and where the page leads.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { HttpTestingController } from '@angular/common/http/testing';
import { StateService, provideUIRouter } from '@uirouter/angular';
import { provideService } from '../../../testing/providers';
import { press, show, textsOf } from '../../../testing/screen';
import { CurrentUser } from '../current-user';
import { AuthTokenStorage } from '../session/auth-token-storage';
import { OAuthAuthorize } from './oauth-authorize';

/**
 * `redirect_uri` carries a query of its own, `?a=1`, in percent-encoding. The request must repeat
 * this text exactly, so the value may be neither split nor encoded differently.
 */
const address = 'client_id=Rink&response_type=code&redirect_uri=https%3A%2F%2Frink.test%2F%3Fa%3D1&state=7&scope=user';
const client = { ok: { client_id: 'Rink', display_image: '', redirect_uri: 'https://rink.test/' } };
const states = [
  { name: 'oauth_authorize', url: '/a?client_id&redirect_uri&response_type&state&scope&email' },
  ...['user', 'user.home', 'login', 'register'].map((name) => ({ name })),
];

describe('OAuthAuthorize', () => {
  let page: ComponentFixture<OAuthAuthorize>;

  async function open(asked: string, status = 200, answer: object = client) {
    TestBed.configureTestingModule({ providers: [provideService(), provideUIRouter({ states })] });
    await TestBed.inject(AuthTokenStorage).storeAuthToken({ access_token: 'a', expires_in: 3600 });
    // With a record in place, `load` answers from it and sends no request for the person.
    TestBed.inject(CurrentUser).replace({ id: 1, status: 1 });
    const params = Object.fromEntries(new URLSearchParams(asked));
    // `email` isn't part of `asked`. If the page passed it on to the service, the address expected
    // below wouldn't match.
    await TestBed.inject(StateService).go('oauth_authorize', { ...params, email: 'ann@example.com' });
    page = show(OAuthAuthorize);
    await flush(`insecure/authorize?${asked}`, status, answer);
    await page.whenStable();
  }

  async function flush(path: string, status: number, answer: object) {
    const net = TestBed.inject(HttpTestingController);
    // The request goes out only after the token has been read asynchronously. `expectOne` throws
    // until then, so it is tried again.
    const sent = await vi.waitFor(() => net.expectOne(`https://zave.test/api/v1/identity/${path}`));
    sent.flush(JSON.stringify(answer), { status, statusText: 'x' });
  }

  const buttons = (within: Element) => textsOf('.actions > *, mat-dialog-actions button', within);

  it('lets someone decide while they are signed in', async () => {
    await open(address);
    expect(buttons(page.nativeElement)).toEqual(['Deny', 'Allow']);
    // `isSignedIn` is computed from the record, so dropping that swaps the buttons on the page
    // already open.
    TestBed.inject(CurrentUser).unload();
    await page.whenStable();
    expect(buttons(page.nativeElement)).toEqual(['Sign Up', 'Log In']);
  });

  it.each([
    ['an unknown application', address, 409, { errors: [{ message: 'Who is Rink?' }] }, 'Who is Rink?'],
    ['a request without a scope', address.replace('&scope=user', ''), 200, client, 'Required fields are missing.'],
  ])('refuses %s', async (_, asked, status, answer, reason) => {
    await open(asked, status, answer);
    const [dialog] = document.querySelectorAll('mat-dialog-container');
    expect(dialog.textContent).toContain(reason);
    expect(buttons(dialog)).toEqual(['Exit']);
    press('Exit');
    await vi.waitFor(() => expect(TestBed.inject(StateService).current.name).toBe('user.home'));
  });
});
