/*
 * Runs the admin widgets on small pieces of markup, with a stubbed `fetch` and a clock that the
 * tests move. Page events and clicks start the work, each request is collected in `requests`
 * together with a function that answers it, and the test chooses the order of the answers. The
 * widgets are started once for all tests, while the markup, the stubs and the clock are set up
 * anew for each.
 */
import { control, field, textOf } from '../../../testing/screen';
import { firePageEvent } from '../toolkit/hooks';
import { startLoaders } from './loaders';
import { startNotificationBox } from './notification-box';
import { startSwitchWidgets } from './switch-widgets';
import { startVerificationLinks } from './verification-links';

let requests: { address: string; body: string; answer(text: string, status?: number): Promise<void> }[];
const alerted = vi.fn();

// Once, not before each test: starting them again would register the same handlers again.
beforeAll(() => [startLoaders, startNotificationBox, startSwitchWidgets, startVerificationLinks].forEach((go) => go()));

beforeEach(() => {
  requests = [];
  vi.useFakeTimers();
  vi.stubGlobal('alert', alerted.mockClear());
  // The promise stays open until the test answers, so requests can overlap and be answered out of
  // order.
  vi.stubGlobal('fetch', (address: string | URL, { body }: RequestInit) => {
    return new Promise((resolve) => {
      const answer = async (text: string, status = 200) => {
        // `json` parses when it is called, so an HTML answer rejects there, as in a browser.
        resolve({ ok: status === 200, status, text: async () => text, json: async () => JSON.parse(text) });
        // Lets the promise chains behind the answer run, so that the page can be checked right
        // after the `await`.
        await vi.advanceTimersByTimeAsync(0);
      };
      requests.push({ address: String(address), body: String(body), answer });
    });
  });
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  document.body.replaceChildren();
});

/**
 * One boolean for each match, in document order.
 */
const shown = (selector: string) =>
  [...document.querySelectorAll<HTMLElement>(selector)].map((one) => !one.hidden && one.style.display !== 'none');

it.each([
  [undefined, 1000],
  [0, 1000],
  [250, 250],
])('hides a loader with the delay %s after %i ms', (delay, after) => {
  // The dot in the id would start a class name in an unescaped `#` selector.
  document.body.innerHTML = '<p id="loader_a.b" hidden></p>';
  const callback = vi.fn(() => shown('p'));
  firePageEvent('brallo_widget_loader_load', { id: 'a.b', delay, callback });
  // The callback looks at the page while it runs: the loader, hidden in the markup, must already
  // be visible then.
  expect(callback).toHaveReturnedWith([true]);
  vi.advanceTimersByTime(after - 1);
  expect(shown('p')).toEqual([true]);
  vi.advanceTimersByTime(1);
  expect(shown('p')).toEqual([false]);
});

describe('a widget of switches', () => {
  const callback = vi.fn();

  beforeEach(() => {
    const box = (name: string) => `<input type="checkbox" class="iphone-style" name="${name}" aria-label="${name}" />`;
    document.body.innerHTML = `<div class="subscription-widget"><form action="/save">${box('a')}${box('b')}</form></div>`;
    firePageEvent('kestrune.widget.subscription.init', {});
    // The second start brings the callback that the first one lacked. It must reuse the form's
    // saver, as a second one would send each save twice.
    firePageEvent('kestrune.widget.subscription.init', { callback: callback.mockClear() });
  });

  it('saves one after another, and the last position last; until then, closing the page would lose it', async () => {
    // `dispatchEvent` returns false once a listener has cancelled the event, which the form does
    // only while a further save is waiting.
    const losesNothing = () => dispatchEvent(new Event('beforeunload', { cancelable: true }));
    field('a').click();
    expect(losesNothing()).toBe(true);
    for (const name of ['b', 'a']) field(name).click();
    expect([requests.length, losesNothing()]).toEqual([1, false]);
    await requests[0].answer('{"status":true}');
    expect(losesNothing()).toBe(true);
    await requests[1].answer('{"status":true}');
    // Three clicks make two saves: the second body holds the final positions, with b on and a off
    // again.
    expect(requests.map(({ body }) => body)).toEqual(['a=on', 'b=on']);
  });

  // A sign-in page with status 200 counts as a refusal, unlike the page with status 504 in the
  // next test.
  it.each([
    ['{"status":false,"message":"No."}', [['No.']], ''],
    ['{"status":false}', [], 'This could not be saved.'],
    ['<html>Sign in</html>', [], 'You may have to sign in again.'],
  ])('takes a switch back after %s, without saving again', async (answer, alerts, text) => {
    field('a').click();
    await requests[0].answer(answer);
    expect([field('a').checked, requests.length, alerted.mock.calls]).toEqual([false, 1, alerts]);
    expect(textOf()).toContain(text);
    expect(callback).toHaveBeenCalledOnce();
  });

  // With a 504 even a body that says `false` proves nothing, so the switch stays on and the retry
  // sends a=on again.
  it.each(['<html>Gateway Timeout</html>', '{"status":false}'])(
    'leaves a switch where it was put when that may have been saved, and saves it again when asked: %s',
    async (answer) => {
      field('a').click();
      await requests[0].answer(answer, 504);
      expect(field('a').checked).toBe(true);
      control('Try again').click();
      await requests[1].answer('{"status":true}');
      expect([requests[1].body, textOf()]).toEqual(['a=on', '']);
    },
  );

  it('shows what is stored of a save without an answer once a later one was refused', async () => {
    const page = document.body.innerHTML;
    field('a').click();
    await requests[0].answer('', 504);
    field('b').click();
    await requests[1].answer('{"status":false,"message":"No."}');
    // The refusal puts both switches back to the positions last known to be stored, both off. The
    // outcome of the first save is still open, so the form also reads the page again, which is the
    // third request.
    expect([field('a').checked, field('b').checked]).toEqual([false, false]);
    await requests[2].answer(page.replace('name="a"', 'name="a" checked'));
    expect([field('a').checked, field('b').checked]).toEqual([true, false]);
  });

  it('offers to read each form again that could not be read after going back', async () => {
    const widget = document.querySelector('.subscription-widget') as HTMLElement;
    const written = widget.innerHTML;
    widget.insertAdjacentHTML('beforeend', '<form action="/other"></form>');
    firePageEvent('kestrune.widget.subscription.init', { callback });
    const inert = () => [...document.forms].map((form) => form.inert);
    dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
    // Answers however many readings were started and empties the array, so that `requests[0]` is
    // the one sent by the next retry.
    for (const { answer } of requests.splice(0)) await answer('', 503);

    const [, ofOther] = widget.querySelectorAll<HTMLElement>('.qz-failure button');
    ofOther.click();
    // This page has no form with the action /other, so there are no positions to copy, but that
    // form must still be released.
    await requests[0].answer(written);
    expect(inert()).toEqual([true, false]);
    control('Try again').click();
    await requests[1].answer(written);
    expect([inert(), textOf()]).toEqual([[false, false], '']);
  });

  it('still saves what was switched while the refused save ran', async () => {
    for (const name of ['a', 'b']) field(name).click();
    // Only a goes back: it still has the refused position. The refused save had b off, and b is on
    // by now, so it stays on and is sent next.
    await requests[0].answer('{"status":false}');
    expect(requests.map(({ body }) => body)).toEqual(['a=on', 'b=on']);
  });
});

it('fills a notification box with the event asked for last, and offers another try', async () => {
  document.body.innerHTML = '<div class="box" data-url="https://zave.test/box?team=1"></div>';
  for (const event_id of [1, 2])
    firePageEvent('kestrune_team_event_show_getnotification', { selector: '.box', event_id });
  await requests[1].answer('', 500);
  // The older request is answered after the newer one has failed. It must neither fill the box nor
  // remove the message.
  await requests[0].answer('First');
  expect(textOf()).toBe('This could not be loaded. Try again');
  control('Try again').click();
  await requests[2].answer('<b>Second</b>');
  expect(requests[2].address).toBe('https://zave.test/box?team=1&event_id=2');
  expect(document.querySelector('.box')?.innerHTML).toBe('<b>Second</b>');
});

it('lets each answer act on its own verification link', async () => {
  const line = (id: string) =>
    `<p class="status"><a class="verify-user" href="/${id}">${id}</a><i class="success" hidden></i></p>`;
  document.body.innerHTML = line('ann') + line('bo');
  // The second click on the first link is dropped while its request runs, so `requests[1]` belongs
  // to the other link.
  for (const name of ['ann', 'ann', 'bo']) control(name).click();
  await requests[1].answer('{"status":true}');
  await requests[0].answer('{"status":false}');
  expect([requests.length, shown('a'), shown('.success')]).toEqual([2, [true, false], [false, true]]);
  expect(textOf(document.querySelector('p'))).toContain('The account could not be verified.');
});
