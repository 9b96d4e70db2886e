/*
 * Tests how `WebSdk` waits for its script, recovers from a failed load and turns an answer into a
 * token. The script's address is an empty data URL, and `load` plays its part by setting `FB` and
 * calling the hook. The shared `answer` is read when the fake login runs, so it must be set before
 * that.
 */
import { WebSdk } from './web-sdk';

const script = () => document.getElementById('facebook-jssdk');

describe('WebSdk', () => {
  let answer: object | undefined;
  const init = vi.fn();

  function load() {
    globalThis.FB = { init, login: (done: (answer?: object) => void) => done(answer) } as unknown as typeof FB;
    globalThis.fbAsyncInit?.();
  }

  const network = () => new WebSdk({ facebookAppId: '7', facebookSDKURL: 'data:text/javascript,' });

  // A leftover element would keep the next test's `fetch` from adding its own.
  afterEach(() => script()?.remove());

  it.each([
    [{ authResponse: { accessToken: 'token' } }, 'token'],
    [{ authResponse: { accessToken: '' } }, 'no token'],
    [{ authResponse: null }, 'no token'],
    [undefined, 'no token'],
  ])('keeps a sign-in waiting until the script has loaded; %o gives %s', async (given, expected) => {
    answer = given;
    const outcome = network()
      .login()
      .catch(() => 'no token');
    load();
    expect(await outcome).toBe(expected);
    expect(init).toHaveBeenCalledWith({ appId: '7', version: 'v3.0' });
  });

  it('tries again after the script was blocked', async () => {
    const sdk = network();
    sdk.prepare();
    script()?.dispatchEvent(new Event('error'));
    // The element is removed in a promise's catch, which runs after the event, so the test has to
    // wait.
    await vi.waitFor(() => expect(script()).toBeNull());
    answer = { authResponse: { accessToken: 'token' } };
    const outcome = sdk.login();
    load();
    expect(await outcome).toBe('token');
  });

  it('gives up on a script that never comes', async () => {
    vi.useFakeTimers();
    const outcome = network()
      .login()
      .catch(() => 'failed');
    // This matches the ten seconds of `PATIENCE`; the fake clock has to be in place before `login`
    // sets the timer.
    await vi.advanceTimersByTimeAsync(10_000);
    vi.useRealTimers();
    expect(await outcome).toBe('failed');
  });
});
