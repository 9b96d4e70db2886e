/*
 * Drives the storing, renewing, taking over and ending of tokens through HTTP requests that are
 * answered by hand, on a clock that stands still until it is moved. A test usually puts a token in
 * place with `hold`, sends requests with `ask`, answers them through `net`, and then compares the
 * held token, the stored one and the events in `heard`. Between these steps it awaits `settled`,
 * since renewals and retries go out only after promises have run. Other tabs are imitated by
 * writing to the browser's storage directly or by clearing it.
 */
import { HttpClient, HttpContext } from '@angular/common/http';
import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideService } from '../../../testing/providers';
import { ApplicationEvents } from '../../core/events/application-events';
import { outside } from '../../core/pipeline/request-options';
import { UnsavedEdits } from '../../core/saving/unsaved-edits';
import { StorageService } from '../../core/storage/storage-service';
import { CurrentUser } from '../current-user';
import { AuthRequests } from './auth-requests';
import { AuthToken } from './auth-token';
import { AuthTokenStorage } from './auth-token-storage';
import { TokenWatch } from './token-watch';

/**
 * Requests have to begin with this to carry the token. A longer host name or another port does not
 * count, as the last test shows.
 */
const SERVICE = 'https://zave.test';
const TOKEN = `${SERVICE}/api/v1/identity/token`;
/**
 * `as const` keeps the literal names, so that `on` can be called with each of them in a loop.
 */
const events = ['qz.auth.authenticated', 'qz.auth.will.logout', 'qz.auth.did.logout', 'qz.auth.unauthorized'] as const;

describe('a session', () => {
  let net: HttpTestingController;
  let requests: AuthRequests;
  let tokens: AuthTokenStorage;
  // The events in the order in which they were fired, so tests can check their sequence as well as
  // their absence.
  let heard: string[];

  beforeEach(async () => {
    // Comes before any service is created, so that the timers and times which the services use are
    // already the fake ones.
    vi.useFakeTimers();
    sessionStorage.clear();
    localStorage.clear();
    TestBed.configureTestingModule({ providers: provideService({ oAuthClientId: 'web', oAuthClientSecret: 'key' }) });
    net = TestBed.inject(HttpTestingController);
    requests = TestBed.inject(AuthRequests);
    tokens = TestBed.inject(AuthTokenStorage);
    heard = [];
    // `void` drops the new length that `push` returns, so a listener hands nothing back to whoever
    // fires the event.
    for (const name of events) TestBed.inject(ApplicationEvents).on(name, () => void heard.push(name));
  });

  afterEach(() => void vi.useRealTimers());

  // Even with 0 milliseconds this lets pending promise callbacks and timers that are due run,
  // which is enough for a renewal or a retry to be sent.
  const settled = (ms = 0) => vi.advanceTimersByTimeAsync(ms);
  // The refresh token is derived from the name, so 'old' gives 'old-r' and the body of a renewal
  // shows which token it was made from.
  const serverToken = (name: string, expires_in = 3600) => ({
    access_token: name,
    expires_in,
    refresh_token: `${name}-r`,
  });
  // The `true` makes the token one that other tabs share. Tests of a token for this tab alone call
  // `storeAuthToken` without it.
  const hold = (name: string, expires_in?: number) => tokens.storeAuthToken(serverToken(name, expires_in), true);
  /** Another tab puts a token in the place that they share. A renewed one is still that of the first sign-in. */
  const share = (name: string, signedInAt?: number) => {
    // An undefined `signedInAt` takes the constructor's default, `obtainedAt`, and so stands for a
    // new sign-in. Tests move the clock by 10 ms beforehand, or both tokens would bear the same
    // time.
    const token = new AuthToken(serverToken(name), Date.now(), true, signedInAt);
    return TestBed.inject(StorageService).store('oAuthToken', token, true);
  };
  const refuse = (sent: TestRequest, status: number, body = '{}') =>
    sent.flush(body, { status, statusText: 'Refused' });
  const bearer = ({ request }: TestRequest) => request.headers.get('Authorization');

  // The outcome is filled in when an answer arrives. An empty object therefore means that the
  // caller has heard neither a value nor an error, which several tests expect of requests whose
  // session has ended.
  function ask(path: string, method = 'GET') {
    const outcome: { value?: unknown; failed?: boolean } = {};
    TestBed.inject(HttpClient)
      .request(method, SERVICE + path)
      .subscribe({ next: (value) => (outcome.value = value), error: () => (outcome.failed = true) });
    return outcome;
  }

  it('renews a refused token once for all requests and sends each once more', async () => {
    await hold('old');
    const outcomes = [ask('/a'), ask('/b', 'POST'), ask('/late')];
    // Taken out now and refused only after the renewal is over, to stand for an answer that was
    // long under way.
    const late = net.expectOne(`${SERVICE}/late`);
    for (const path of ['/a', '/b']) refuse(net.expectOne(SERVICE + path), 401);
    await settled();
    const renewal = net.expectOne(TOKEN);
    expect(renewal.request.body).toEqual({ grant_type: 'refresh_token', refresh_token: 'old-r' });
    // The renewal names the application by its id and secret instead of bearing the refused token.
    expect([bearer(renewal), renewal.request.withCredentials]).toEqual([`Basic ${btoa('web:key')}`, true]);
    renewal.flush(JSON.stringify({ ok: serverToken('new') }));
    await settled();
    // This refusal concerns 'old', while 'new' is already held. The request is just sent again,
    // and `expectNone` below shows that no second renewal follows.
    refuse(late, 401);
    await settled();
    for (const path of ['/a', '/b', '/late']) {
      const again = net.expectOne(SERVICE + path);
      expect(bearer(again)).toBe('Bearer new');
      // A second refusal, this time of the new token, reaches the caller as a failure. Trying
      // again without a limit would go round in circles.
      if (path === '/b') refuse(again, 401);
      else again.flush('{"ok":1}');
    }
    await settled();
    net.expectNone(TOKEN);
    expect(outcomes).toEqual([{ value: 1 }, { failed: true }, { value: 1 }]);
  });

  // The columns are the status of the renewal's answer, the last event expected, whether the token
  // is kept, and the body if it is not '{}'. Of these answers only the 401 ends the session. The
  // others say nothing about the refresh token, so the waiting requests fail but the person stays
  // signed in.
  it.each([
    ['refuses to renew', 401, 'qz.auth.unauthorized', false],
    ['is silent', 0, undefined, true],
    ['is broken', 503, undefined, true],
    ['is asked too often', 429, undefined, true],
    ["stands behind a proxy's refusal", 403, undefined, true, '<h1>Blocked</h1>'],
  ])('when the service %s, the session ends or goes on', async (_, status, end, isHeld, body = '{}') => {
    await hold('old');
    const [read, write] = [ask('/read'), ask('/write', 'POST')];
    for (const path of ['/read', '/write']) refuse(net.expectOne(SERVICE + path), 401);
    await settled();
    // Status 0 is what `HttpClient` reports for a request without any answer, and a ProgressEvent
    // brings that about.
    if (status) refuse(net.expectOne(TOKEN), status, body);
    else net.expectOne(TOKEN).error(new ProgressEvent('error'));
    await settled();
    expect([read, write]).toEqual(isHeld ? [{ failed: true }, { failed: true }] : [{}, {}]);
    // With nothing heard, `at(-1)` is undefined, so the rows with an undefined `end` also demand
    // that no event was fired at all.
    expect(heard.at(-1)).toBe(end);
    expect(tokens.current.isValid()).toBe(isHeld);
    expect(await TestBed.inject(StorageService).get('oAuthToken')).toEqual(isHeld ? expect.anything() : null);
  });

  it('takes over what another tab has renewed', async () => {
    await hold('old');
    await settled(10);
    // The same `signedInAt` marks this as a renewal within the same session. It is used straight
    // away, without asking the service whose it is.
    await share('theirs', tokens.current.signedInAt);
    const outcome = ask('/a');
    refuse(net.expectOne(`${SERVICE}/a`), 401);
    await settled();
    net.expectNone(TOKEN);
    net.expectOne(`${SERVICE}/a`).flush('{"ok":1}');
    expect(outcome).toEqual({ value: 1 });
  });

  // The expected values are the outcome of '/a', the token held afterwards and the number of page
  // reloads. The replies are functions because the table is built before `beforeEach` has set
  // `requests`. In the third row the outcome stays empty since the test does not answer the
  // repeated request.
  it.each<[string, (check: TestRequest) => void, unknown[]]>([
    ['nobody says whose that is', (check) => check.error(new ProgressEvent('error')), [{ failed: true }, 'old', 0]],
    ["it is somebody else's", (check) => check.flush({ ok: { id: 2 } }), [{ failed: true }, 'old', 1]],
    ["it is the same person's", (check) => check.flush({ ok: { id: 1 } }), [{}, 'theirs', 0]],
    ['the person signs out', () => void requests.logout('qz.auth.did.logout'), [{}, undefined, 0]],
  ])('when another tab has a new token and %s, goes on with the right one or anew', async (_, reply, expected) => {
    const reload = vi.fn();
    Object.assign(requests, { page: { location: { reload } } }); // The tests' browser has no pages to load.
    await hold('old');
    // Gives the session a known person, with whose id the answer about the other token can be
    // compared.
    TestBed.inject(CurrentUser).replace({ id: 1, status: 1 });
    await settled(10);
    // Without a `signedInAt` this is a separate sign-in, 10 ms after the held one, so it might
    // belong to somebody else.
    await share('theirs');
    const outcome = ask('/a');
    refuse(net.expectOne(`${SERVICE}/a`), 401);
    await settled();
    const check = net.expectOne(`${SERVICE}/api/v1/identity/self`);
    expect(bearer(check)).toBe('Bearer theirs');
    ask('/b', 'POST');
    // While the owner of the other token is still unknown, new requests keep going out with the
    // old one.
    expect(bearer(net.expectOne(`${SERVICE}/b`))).toBe('Bearer old');
    reply(check);
    // Long enough for the sign-out in the last row, which may wait up to 5 seconds for what is
    // still to be sent.
    await settled(5000);
    expect([outcome, tokens.current.serverToken?.access_token, reload.mock.calls.length]).toEqual(expected);
  });

  // A visitor has no session that could be mixed up with another, so the token is simply taken.
  // With a token but no record there is no id to compare, so the page is reloaded instead.
  it.each([
    ['a visitor', undefined, 'theirs', 0],
    ['somebody whose record could not be loaded', 'old', 'old', 1],
  ])('takes over the token of a sign-in on another tab only for %s', async (_, own, expected, reloads) => {
    const reload = vi.fn();
    Object.assign(requests, { page: { location: { reload } } });
    if (own) await hold(own);
    await settled(10);
    await share('theirs');
    ask('/a', 'POST');
    refuse(net.expectOne(`${SERVICE}/a`), 401);
    await settled(5000);
    expect([tokens.current.serverToken?.access_token, reload.mock.calls.length]).toEqual([expected, reloads]);
  });

  it.each([
    ['has signed out', undefined],
    ['has renewed it too', 'theirs'],
  ])('stores nothing of a renewal during which another tab %s', async (_, theirs) => {
    await hold('old');
    // The rejection is swallowed here because the test looks at storage and events. Unhandled, it
    // would make the run fail.
    requests.refreshToken().catch(() => undefined);
    await settled(10);
    // Removes the shared token as a sign-out on another tab would, while the renewal is still
    // under way.
    localStorage.clear();
    if (theirs) await share(theirs, tokens.current.signedInAt);
    net.expectOne(TOKEN).flush({ ok: serverToken('new') });
    await settled();
    const stored = await TestBed.inject(StorageService).get<AuthToken>('oAuthToken');
    // What is stored when the answer arrives decides. 'new' is dropped in both rows, and this tab
    // ends up with what the other one left: 'theirs' or nothing.
    expect([stored?.serverToken?.access_token, tokens.current.serverToken?.access_token]).toEqual([theirs, theirs]);
    expect(heard.includes('qz.auth.unauthorized')).toBe(!theirs);
  });

  // `id` is the person whom the link signs in, or undefined if the service refuses it. The last
  // column is the token that other tabs still find.
  it.each([
    ['the same person', 1, 'renewed'],
    ['somebody else', 2, undefined],
    ['nobody, since it was refused', undefined, 'renewed'],
  ])('stays remembered for other tabs after a one-tap link of %s', async (_, id, remembered) => {
    await hold('old');
    // Notes that the remembered token is that of person 1. The answer with id 1 or 2 is measured
    // against this further down.
    tokens.belongsTo(1);
    requests.refreshToken().catch(() => undefined);
    await settled();
    const renewal = net.expectOne(TOKEN);
    requests.loginFromVaDeLink('key', 'payload').catch(() => undefined);
    await settled(10);
    // The renewal began before the link's sign-in and its result still counts: 'renewed' replaces
    // 'old' as the remembered token.
    renewal.flush({ ok: serverToken('renewed') });
    await settled(10);
    const answer = net.expectOne(`${TOKEN}/vade`);
    // Until the link is answered, nobody counts as signed in, although a remembered token exists.
    expect(await TestBed.inject(CurrentUser).isAuthenticated()).toBe(false);
    if (id) answer.flush({ ok: serverToken('link') });
    else refuse(answer, 401);
    await settled();
    if (id) net.expectOne(`${SERVICE}/api/v1/identity/self`).flush({ ok: { id } });
    await settled();
    const held = await tokens.getAuthToken();
    expect(held.serverToken?.access_token).toBe(id ? 'link' : 'renewed');
    // Drops what belongs to this tab alone, so that `stored` shows what another tab would see.
    sessionStorage.clear();
    expect((await tokens.stored()).serverToken?.access_token).toBe(remembered);
  });

  it('renews the token also where the browser blocks what tabs share', async () => {
    // Stands for a browser that denies access to locks. The renewal has to go on without the lock
    // instead of failing with it.
    const request = () => Promise.reject(new DOMException('The request was denied.', 'SecurityError'));
    vi.stubGlobal('navigator', { locks: { request } });
    await hold('old');
    void requests.refreshToken();
    await settled();
    vi.unstubAllGlobals();
    net.expectOne(TOKEN);
  });

  it('renews before the token runs out, and waits after silence', async () => {
    // With a life of 1000 seconds and a margin of 400, the token is due once its age exceeds 600.
    // Checks come every 200 seconds: at 600 the age is not yet above the limit, so the request
    // goes out at 800.
    await hold('old', 1000);
    await TestBed.inject(TokenWatch).start();
    await settled(600_000);
    net.expectNone(TOKEN);
    await settled(200_000);
    net.expectOne(TOKEN).error(new ProgressEvent('error'));
    // The next check is at 1000 seconds. One second before it, nothing may have been sent, so
    // silence does not lead to hurried attempts.
    await settled(199_000);
    net.expectNone(TOKEN);
    await settled(1000);
    // A life of 300 seconds is below the margin, so the token is due after 150 and checked after
    // 300 / 2 + 1 = 151. The check planned with the old token would come only after 200, so a
    // request within 160 shows that the watch was set anew.
    net.expectOne(TOKEN).flush(JSON.stringify({ ok: serverToken('short', 300) }));
    await settled();
    net.expectOne(`${SERVICE}/api/v1/identity/self`).flush('{"ok":{"id":1}}');
    await settled(140_000);
    net.expectNone(TOKEN);
    await settled(20_000);
    net.expectOne(TOKEN);
  });

  it('ends after what is still to be sent, but waits no longer than 5 seconds', async () => {
    await hold('old');
    // Replaced by the promise's `resolve` once the event is fired, so the test decides when the
    // last data counts as sent.
    let sent = () => undefined as void;
    const stop = TestBed.inject(ApplicationEvents).on('qz.auth.will.logout', ({ waitFor }) => {
      waitFor(new Promise<void>((resolve) => (sent = resolve)));
    });
    void requests.logout('qz.auth.did.logout');
    // Joins the sign-out already under way. The first reason stands, and 'qz.auth.unauthorized' is
    // not heard.
    void requests.logout('qz.auth.unauthorized');
    ask('/slow');
    await settled(1000);
    expect([heard, tokens.current.isValid()]).toEqual([['qz.auth.will.logout'], true]);
    sent();
    await settled();
    expect([heard, tokens.current.isValid()]).toEqual([['qz.auth.will.logout', 'qz.auth.did.logout'], false]);
    expect(net.expectOne(`${SERVICE}/slow`).cancelled, 'what was only asked for').toBe(true);

    // The listener is still there and its new promise is never resolved, so only the limit of 5
    // seconds lets this sign-out finish. It adds two events to the two before.
    void requests.logout('qz.auth.did.logout');
    await settled(5000);
    expect(heard.length).toBe(4);
    stop();
  });

  // A deliberate sign-out also removes the token that the browser remembers. A refusal of the
  // link's token says nothing about the remembered one, which therefore stays.
  it.each([
    ['qz.auth.did.logout', undefined],
    ['qz.auth.unauthorized', 'remembered'],
  ] as const)("when %s ends that of a one-tap link's tab, leaves the browser with %s", async (end, left) => {
    await hold('remembered');
    await settled(10);
    await tokens.storeAuthToken(serverToken('link'));
    void requests.logout(end);
    await settled(5000);
    expect([tokens.current.isValid(), (await tokens.stored()).serverToken?.access_token]).toEqual([false, left]);
  });

  // The ends are wrapped in functions because `requests` is not set until `beforeEach` runs, after
  // this table has been built.
  it.each([
    ['a sign-out', () => requests.logout('qz.auth.did.logout')],
    ["somebody else's sign-in", () => requests.loginWithUserNameAndPassword('a@example.com', 'right', true)],
  ])('leaves nothing unsaved behind after %s that the next one would wait for or send', async (_, end) => {
    await hold('old');
    const unsaved = TestBed.inject(UnsavedEdits);
    const failed = { send: vi.fn(), sendAgain: vi.fn() };
    unsaved.hold({ send: () => undefined });
    unsaved.sendLater(failed);
    void end();
    await settled(5000);
    // Ending the session may itself try the failed edit once more. Only calls after this point
    // would belong to the next session.
    failed.sendAgain.mockClear();
    const flushed = vi.fn();
    void unsaved.flush().then(flushed);
    await settled();
    expect(flushed).toHaveBeenCalled();
    expect(failed.sendAgain).not.toHaveBeenCalled();
  });

  it('leaves neither token nor record of the one before after a failed sign-in', async () => {
    const user = TestBed.inject(CurrentUser);
    await tokens.storeAuthToken(serverToken('old'));
    user.replace({ id: 1, status: 1 });
    const outcome = requests.loginWithUserNameAndPassword('a@example.com', 'wrong', true).catch(() => 'refused');
    await settled();
    refuse(net.expectOne(TOKEN), 401);
    expect(await outcome).toBe('refused');
    // The old token and record are gone although the new sign-in failed, and the empty list shows
    // that this happened without a sign-out event.
    expect([user.isSignedIn(), await user.isAuthenticated(), heard]).toEqual([false, false, []]);
  });

  it.each([
    ['somebody else has signed in', 'bob'],
    ['the person has signed out', undefined],
  ])('does not begin with a slow answer that comes after %s', async (_, next) => {
    const ended = vi.fn();
    // Registered for both success and failure, to show that the overtaken sign-in does not settle
    // at all.
    requests.loginWithUserNameAndPassword('ann@example.com', 'secret', true).then(ended, ended);
    await settled();
    // Taken out of the open requests first, so that the next `expectOne` for the same address
    // finds only the second sign-in.
    const slow = net.expectOne(TOKEN);

    if (next) void requests.loginWithUserNameAndPassword('bob@example.com', 'secret', true);
    else void requests.logout('qz.auth.did.logout');
    await settled();
    if (next) net.expectOne(TOKEN).flush({ ok: serverToken(next) });
    slow.flush({ ok: serverToken('ann') });
    await settled();
    expect((await tokens.stored()).serverToken?.access_token).toBe(next);
    expect(ended).not.toHaveBeenCalled();
  });

  it('is not touched by late refusals of the one before', async () => {
    await hold('old');
    const outcomes = ['/a', '/b'].map((path) => ask(path, 'POST'));
    requests.refreshToken().catch(() => undefined);
    await settled(10);
    // All three were sent under 'old' and are kept open until another sign-in has begun.
    const [renewal, unauthorized, forbidden] = [TOKEN, `${SERVICE}/a`, `${SERVICE}/b`].map((url) => net.expectOne(url));
    void requests.loginWithFacebookAccessToken('a', true);
    await settled();
    refuse(renewal, 401);
    await settled();
    net.expectOne(`${TOKEN}/facebook`).flush(JSON.stringify({ ok: serverToken('new') }));
    await settled();
    refuse(unauthorized, 401);
    refuse(forbidden, 403);
    await settled();
    net.expectNone(`${SERVICE}/a`);
    // The refusals lead to no retry, no event and no failure for the callers. Otherwise a 403
    // meant for the old session would end the new one.
    expect([heard, outcomes]).toEqual([['qz.auth.authenticated'], [{}, {}]]);
  });

  // These are a foreign host, a host whose name merely begins like the service's, another port,
  // and an address of the service that the request itself marks with `outside`.
  it.each<[string, HttpContext?]>([
    ['https://elsewhere.test/'],
    [`${SERVICE}.elsewhere.test/`],
    [`${SERVICE}:8443/`],
    [`${SERVICE}/content/`, outside()],
  ])('keeps the token from %s, whose refusals do not end it', async (address, context) => {
    await hold('old');
    TestBed.inject(HttpClient)
      .get(address, { context })
      .subscribe({ error: () => undefined });
    const sent = net.expectOne(address);
    expect([bearer(sent), sent.request.withCredentials]).toEqual([null, false]);
    refuse(sent, 403);
    expect(heard).toEqual([]);
    // The counterpart: a 403 to an ordinary request of the service does end the session.
    ask('/a');
    refuse(net.expectOne(`${SERVICE}/a`), 403);
    await settled();
    expect(tokens.current.isValid()).toBe(false);
  });
});
