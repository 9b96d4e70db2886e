/*
 * Walks through the library in a browser as a visitor, as a coach, and as a coach in the phone
 * app, checking both the screens and what the service was sent. Each test is one long journey:
 * later steps rely on the page, the history and the marks that earlier ones left, so their order
 * matters. Failures are set up by pushing to `running.service.interferences`, while `asked` and
 * `told` read back the requests and the reported events. Addresses that leave the application are
 * caught by `opens`, and touch gestures are made by `swipe`.
 */
import { Locator } from '@playwright/test';
import { PHONE, button, press } from '../support/controls';
import { expect, test } from '../support/journey';
import { asked, told } from '../support/service';
import { row } from './row';

const HOCKEY = '/vantreo/library/hockey';

/** Gives the address that the press opens outside the application. */
async function opens(control: Locator): Promise<string> {
  // Puts a recorder in place of `window.open`. The handle refers to the array inside the page, so
  // an address pushed by the later click can still be read through it.
  const opened = await control.page().evaluateHandle(() => {
    const addresses: string[] = [];
    window.open = (address) => (addresses.push(String(address)), null);
    return addresses;
  });
  // Nothing waits for a late call, so the address has to be recorded by the time the click
  // resolves. If none was, the result is undefined.
  await control.click();
  return opened.evaluate(([address]) => address);
}

/** A brisk one, by its own clock, however slow the machine is. */
async function swipe(place: Locator, distance: number): Promise<void> {
  // An element without a box gives null, and the swipe then runs at a height of 100.
  const { y = 0 } = (await place.boundingBox()) ?? {};
  const screen = await place.page().context().newCDPSession(place.page());
  const start = Date.now() / 1000;
  const steps = ['touchStart', 'touchMove', 'touchMove', 'touchMove', 'touchMove', 'touchEnd'] as const;
  for (const [step, type] of steps.entries()) {
    // The start and the four moves are spread evenly: a distance of 120 gives x = 200, 230, 260,
    // 290 and 320. The end of a touch has to carry no points.
    const touchPoints = type === 'touchEnd' ? [] : [{ x: 200 + (distance * step) / 4, y: y + 100 }];
    // The speed comes from these timestamps, 16 ms apart, and not from how long sending takes: the
    // finger covers the whole distance in 64 ms.
    await screen.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: start + step * 0.016 });
  }
}

test('a visitor opens a shared link, goes on to its list, and is asked to register for more', async ({
  page,
  running,
}) => {
  const item = `${HOCKEY}/media/animated-drills/passing/give-go`;
  await page.goto(`/content${item}`);
  await expect(page.getByRole('heading', { name: 'Give & Go', level: 1 })).toBeVisible();
  await expect(page.getByAltText('Vantreo Call To Action')).toBeVisible();
  await expect(button(page, 'Like')).toBeHidden();
  await expect(row(page, 'Passing Lanes').getByRole('button')).toBeDisabled();

  await test.step('Back closes the dialog, though the page is the first in the history', async () => {
    await press(page, 'Share');
    await expect(page.getByRole('dialog')).toBeVisible();
    await page.goBack();
    await expect(page.getByRole('dialog')).toBeHidden();
    await expect(page).toHaveURL(item);
  });

  await press(page, 'Back');
  await expect(page).toHaveURL(`${HOCKEY}/media/animated-drills/passing`);
  await expect(page.getByRole('listitem')).toHaveCount(3);
  // The pattern covers the list as well as the remembered filter, so a length of one leaves room
  // for a single request between them.
  expect(asked(running, /passing$|default-media-filter/)).toHaveLength(1);
  // Each control leads away to the registration, so going back is needed before the next one can
  // be clicked.
  for (const control of [row(page, 'Passing Lanes'), button(page, 'Open Filter')]) {
    await control.click();
    await expect(page).toHaveURL('/register');
    await page.goBack();
  }

  await test.step('an old address becomes the new one in its place, with its query', async () => {
    const rest = '/library/soccer/practice-plans/u9-10?from=trainora#top';
    await page.goto(`/trainora${rest}`);
    await expect(row(page, 'Playing Together')).toBeVisible();
    await expect(page).toHaveURL(`/vantreo${rest}`);
    // One step back reaches the hockey list only if the new address has replaced the old one. An
    // added entry would lead to the old address again.
    await page.goBack();
    await expect(page).toHaveURL(/passing$/);
    for (const withoutPage of ['/trainora/library/soccer', '/trainora/gone']) {
      await page.goto(withoutPage);
      await expect(button(page, 'Session Plans')).toBeVisible();
    }
  });

  // Only one answer fails, so "Try again" gets a good one.
  running.service.interferences.push({ path: /activities$/, status: 500, times: 1 });
  await page.goto('/trainora');
  await press(page, 'Try again');
  // A list of texts also fixes the number and the order of the headings; the patterns leave room
  // for more text in the first two.
  await expect(page.getByRole('heading', { level: 2 })).toHaveText([
    /Hockey/,
    /Soccer/,
    'Lacrosse Training (Coming Soon)',
  ]);
  expect(await opens(page.getByRole('link', { name: 'here' }))).toBe('mailto:support@example.com');
  await press(page, 'Session Plans');
  await expect(page).toHaveURL('/register');
});

test('a coach is asked once what interests them, then plays, likes, shares and downloads', async ({
  page,
  running,
  signInAs,
}) => {
  await signInAs('morgan@example.com');
  await expect(page.locator('qz-trainora-card').getByRole('link')).toHaveText(['', 'Hockey', 'Soccer']);
  await page.locator('qz-trainora-card').getByAltText('Vantreo Training').click();
  await expect(page.getByAltText('Vantreo Call To Action')).toBeHidden();
  const hockey = page.locator('qz-sport-card').first();
  const dialog = page.getByRole('dialog');

  await test.step('only an answer ends the question, or going back', async () => {
    await press(hockey, 'Drills');
    await expect(dialog.getByLabel('Skating')).toBeChecked();
    // Going back gives no answer, so the next press on "Drills" has to ask again. Escape must
    // leave the dialog open, or "Ok" could not be pressed in it afterwards.
    await page.goBack();
    await expect(dialog).toBeHidden();
    await press(hockey, 'Drills');
    await dialog.getByLabel('Shooting').check();
    await page.keyboard.press('Escape');
    await press(dialog, 'Ok');
    await expect(row(page, 'Around The Top')).toBeVisible();
    await page.goBack();
    await expect(page).toHaveURL('/vantreo');
  });

  await test.step('the last list seen is the one that opens', async () => {
    await press(hockey, 'Drills');
    await expect(page).toHaveURL(/shooting$/);
    await press(page, 'Open Filter');
    await page.getByRole('menuitem', { name: 'Passing' }).click();
    // One request comes from the answer in the dialog and one from the menu. Waiting for the
    // second makes sure that the choice has been sent before the list is left and opened again.
    await expect.poll(() => asked(running, /^POST.*default-media-filter/)).toHaveLength(2);
    await press(page, 'Back');
    await press(hockey, 'Drills');
    await expect(page.getByRole('heading', { level: 1 })).toHaveText('Passing');
  });

  await row(page, 'Give & Go').click();
  await press(page, 'Play');
  // A visible player proves little, so playing is taken from the video's own time moving past 0.2
  // seconds.
  await expect
    .poll(() => page.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime))
    .toBeGreaterThan(0.2);
  await press(page, 'Like');
  await expect(page.locator('qz-trainora-like-action')).toHaveText('8');
  await expect.poll(() => [...running.service.club.likes]).toEqual(['1 give-go']);

  await test.step('three ways to share', async () => {
    const address = `${running.address}/content${HOCKEY}/media/animated-drills/passing/give-go`;
    await press(page, 'Share');
    const tweet = await page.request.get(await opens(button(dialog, 'Twitter')));
    // The title's ampersand is escaped for each place it goes to: as `&amp;` in the HTML of this
    // page, and as `%26` in the mail address, where a bare one would end the subject.
    expect(await tweet.text()).toContain(`Check out this video: Give &amp; Go ${address} via @VantreoApp`);
    expect(await opens(button(dialog, 'Email'))).toContain(
      'mailto:?subject=Check%20out%20this%20video:%20Give%20%26%20Go&',
    );
    await press(dialog, 'Facebook');
    // The share is reported even though "Fail" is chosen here: 'facebook' is among the platforms
    // expected at the end of the test.
    await button(page.getByRole('dialog', { name: 'Share this' }), 'Fail').click();
    await press(dialog, 'Close');
  });

  await row(page, 'Passing Lanes').click();
  await expect(page.locator('[aria-current=true]')).toContainText('Passing Lanes');
  const sheet = await page.request.get(await opens(button(page, 'Download')));
  // The `s` flag lets the dot match line breaks, which lie between the PDF's header and the title.
  expect(await sheet.text()).toMatch(/^%PDF.*Passing Lanes/s);
  await page.goBack();
  await expect(page).toHaveURL(/give-go$/);
  await page.goBack();
  await expect(page, 'The closed dialog has left nothing in the history').toHaveURL(/passing$/);

  await test.step('a plan is marked done for every list', async () => {
    await page.goto(`${HOCKEY}/practice-plans/atom/atom-1`);
    await press(page, 'Mark As Done');
    await expect(button(page, 'Mark As not Done')).toBeVisible();
    await expect(row(page, 'Pass And Move').getByLabel('Done')).toBeVisible();
    expect(await opens(page.getByRole('link', { name: 'the printed plan' }))).toMatch(/atom-1\.pdf$/);
    expect(await opens(button(page, 'Download Practice'))).toMatch(/atom-1\.pdf$/);
    // Opening a plan by its address must not count as choosing a division, so nothing has been
    // saved as the default yet.
    expect(asked(running, /^POST.*default-division/)).toEqual([]);
    await press(page, 'Open Division Filter');
    await expect(page.getByRole('menuitem')).toHaveText(['Novice', 'Atom', 'Peewee']);
    await page.getByRole('menuitem', { name: 'Novice' }).click();
    await expect(row(page, 'Finding Your Edges')).toBeVisible();
  });

  await test.step('nobody whose own record cannot be read is taken for a visitor', async () => {
    // There is no `times` here, so the failure isn't limited to one answer, and the coach's record
    // stays unreadable while the following checks run.
    running.service.interferences.push({ path: /identity\/self$/, status: 500 });
    await page.reload();
    await expect(page.getByText('Your account could not be loaded.')).toBeAttached();
    await row(page, 'Finding Your Edges').click();
    await expect(button(page, 'Like')).toBeVisible();
    await expect(page.getByAltText('Vantreo Call To Action')).toBeHidden();
  });

  // An array has to match in length too, so exactly one change was reported: the one to Novice.
  await expect
    .poll(() => told(running, 'User changed Division'))
    .toMatchObject([{ division: 'novice', activity: 'hockey' }]);
  expect(told(running, 'User downloaded a Practice Plan')).toMatchObject([{ 'practice theme': 'Pass And Move' }]);
  await expect
    .poll(() => told(running, 'User shared a video').map((one) => one?.['platform']))
    .toEqual(['twitter', 'email', 'facebook']);
  expect(told(running, 'User played a video')[0]).toMatchObject({ 'video id': 'give-go', 'video length': 5 });
});

test.describe('in the phone app', () => {
  test.use(PHONE);

  test('a coach marks plans by swipe and by button, and Back closes a drill over its plan', async ({
    page,
    running,
    signInAs,
  }) => {
    // The phone app keeps its route behind the `#`. Signing in uses the address without the last
    // slash, which names no division, so the app has to ask for one first.
    const plans = '/phone/index.html#/vantreo/library/soccer/practice-plans/';
    await signInAs('morgan@example.com', plans.slice(0, -1));
    const dialog = page.getByRole('dialog');
    await expect(dialog.getByRole('radio')).toHaveCount(3);
    await button(dialog, 'Ok').tap();
    await expect(page).toHaveURL(`${plans}u7-8`);
    await button(page, 'Open Division Filter').tap();
    await page.getByRole('menuitem', { name: 'U9/10' }).tap();
    // `swipe` sends raw touches and doesn't wait for the row to be free, so a backdrop left by the
    // menu would catch them.
    await expect(page.locator('.cdk-overlay-backdrop')).toHaveCount(0);

    const plan = row(page, 'Playing Together');
    await test.step('an open row opens nothing, and a refused mark is none', async () => {
      await swipe(plan, 120);
      await expect(button(plan, 'Mark as done')).toBeVisible();
      await plan.tap();
      await swipe(plan, -120);
      await expect(button(plan, 'Mark as done')).toBeHidden();
      await expect(page).toHaveURL(`${plans}u9-10`);
      // Refuses one request only, so the same swipe and tap succeed right after this step.
      running.service.interferences.push({ path: /completed/, status: 400, body: { fail: 'Not now.' }, times: 1 });
      await swipe(plan, 120);
      await button(plan, 'Mark as done').tap();
      await expect(page.getByText('The plan could not be marked as done. Not now.')).toBeVisible();
      await expect(plan.getByRole('img', { name: 'Done' })).toBeHidden();
    });
    await swipe(plan, 120);
    await button(plan, 'Mark as done').tap();
    await expect(plan.getByRole('img', { name: 'Done' })).toBeVisible();

    await plan.tap();
    await expect(page.getByRole('tab')).toHaveText(['Details', 'Pre-Session', 'Drills']);
    await expect(button(page, 'Share')).toBeHidden();
    await button(page, 'menu').tap();
    // The plan was marked by the swipe before, so this press takes the mark away. The row must
    // then show no "Done" once the list is back.
    await button(page, 'Mark As Done / Not Done').tap();
    await expect(button(page, 'Mark As Done / Not Done')).toHaveAttribute('aria-pressed', 'false');

    await page.getByRole('tab', { name: 'Drills' }).tap();
    await row(page, 'Wall Pass').tap();
    await expect(dialog.locator('video')).toBeVisible();
    await page.goBack();
    await expect(dialog).toBeHidden();
    await expect(page).toHaveURL(`${plans}u9-10/u9-10-1`);
    await expect(row(page, 'Wall Pass')).toBeVisible();
    await page.goBack();
    await expect(plan.getByRole('link')).toBeVisible();
    await expect(plan.getByRole('img', { name: 'Done' })).toBeHidden();
  });
});
