/*
 * Checks that a press doesn't hit a button that has just slid into its place, and that the pager's
 * button keeps its place. The tests delete rows or turn pages, press at coordinates measured
 * earlier, and count the DELETE requests that reached the service. Animations are slowed through
 * the DevTools protocol to keep the moment of movement open, so these tests need Chromium.
 */
import { Locator, Page } from '@playwright/test';
import { PHONE, button } from '../support/controls';
import { expect, test } from '../support/journey';
import { asked } from '../support/service';

/** A button that has moved can't be pressed while an animation runs: this one can take its time. */
async function slowDown(page: Page) {
  const browser = await page.context().newCDPSession(page);
  await browser.send('Animation.enable');
  // At this rate an animation of 200 ms would take 200 s, longer than the presses that follow. The
  // session is returned so that the caller can restore the rate or send touches through it.
  await browser.send('Animation.setPlaybackRate', { playbackRate: 0.001 });
  return browser;
}

async function middleOf(element: Locator): Promise<[x: number, y: number]> {
  // The numbers are relative to the viewport, as the mouse and the touchscreen expect them; they
  // no longer fit once the page scrolls.
  const { x, y, width, height } = await element.evaluate((one) => one.getBoundingClientRect());
  return [x + width / 2, y + height / 2];
}

test('what has just moved under the pointer is not deleted, but can be by keyboard', async ({
  page,
  running,
  signInAs,
}) => {
  const [herons] = running.service.club.teams;
  const removal = (name: string) => button(page.getByRole('row', { name, exact: true }), 'Remove');
  await signInAs('morgan@example.com', `/teams/${herons.team.token}/positions`);
  await page.getByRole('form', { name: 'New Position' }).getByLabel('Position').click();
  await expect(page.locator('.mat-focused')).toHaveCount(1);
  // As a picture above the rows does once it is there: that was long ago by the first press.
  await page.locator('h1').evaluate((heading) => (heading.style.marginBottom = '60px'));
  // Both places are taken before anything is deleted, so "third" is where Centre stood and not
  // where it moves to.
  const [first, third] = [await middleOf(removal('Goalie')), await middleOf(removal('Centre'))];
  const browser = await slowDown(page);

  await removal('Left Wing').click({ delay: 100 });
  await expect(removal('Left Wing')).toHaveCount(0);
  await expect(removal('Centre'), 'it looks as if it were disabled').toHaveCSS('opacity', '0.38');
  await page.mouse.click(...third);
  await page.mouse.click(...first);
  await expect(removal('Goalie'), 'it has not moved').toHaveCount(0);
  await removal('Centre').press('Enter');
  await expect(removal('Centre')).toHaveCount(0);
  // Left Wing, Goalie and Centre by key make three: a fourth request could only come from the
  // press on "third".
  expect(asked(running, /^DELETE/)).toHaveLength(3);

  await browser.send('Animation.setPlaybackRate', { playbackRate: 1 });
  await removal('Right Wing').click();
  await expect(removal('Right Wing')).toHaveCount(0);
});

for (const [device, options] of Object.entries({ 'a computer': {}, 'a phone': PHONE })) {
  test.describe(`on ${device}`, () => {
    test.use(options);

    test('"Next" stays under the pointer, up to a short last page', async ({ page, running, signInAs }) => {
      const [herons] = running.service.club.teams;
      const { entries } = herons.stats;
      // Fills the list up to 51 entries, which gives pages of 25, 25 and 1. The ids count up from
      // 90,000, so no two copies share one.
      const more = Array.from({ length: 51 - entries.length }, (_, index) => ({ ...entries[0], id: 90_000 + index }));
      entries.push(...more);
      await signInAs('morgan@example.com', `/teams/${herons.team.token}/stats/team-stats`);
      const next = button(page, 'Next');
      await next.scrollIntoViewIfNeeded();
      const place = await middleOf(next);
      // The place is not measured again between presses, so a button that shifts would be missed.
      // The third press falls on the last page, and the range has to stay as it is.
      for (const shown of ['26 to 50', '51 to 51', '51 to 51']) {
        await (device === 'a phone' ? page.touchscreen.tap(...place) : page.mouse.click(...place));
        await expect(page.getByText(`Showing ${shown} of 51`)).toBeVisible();
      }
      expect(await middleOf(next)).toEqual(place);
    });
  });
}

test.describe('on a phone', () => {
  test.use(PHONE);

  test('a finger on what has just moved reaches nothing beside it', async ({ page, running, signInAs }) => {
    const [herons] = running.service.club.teams;
    await signInAs('morgan@example.com', `/teams/${herons.team.token}/stats/team-stats`);
    const rows = page.locator('tbody', { has: button(page, 'Delete') });
    // Once the first row is deleted, this text has to appear in its place, which shows that the
    // rows have moved up.
    const next = (await rows.nth(1).textContent()) ?? '';
    await rows.nth(1).scrollIntoViewIfNeeded();
    const browser = await slowDown(page);
    await button(rows.first(), 'Delete').tap();
    await expect(rows.first()).toHaveText(next);

    const [x, y] = await middleOf(button(rows.nth(1), 'Delete'));
    // The finger's centre lies 10 px left of the button's middle and its radius is 20 px, so it
    // covers from 30 px left to 10 px right of that middle. A plain tap has no such width, hence
    // the raw touch events.
    const finger = { x: x - 10, y, radiusX: 20, radiusY: 20 };
    await browser.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [finger] });
    await browser.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    await button(rows.first(), 'Edit').tap();
    await expect(button(page, 'Save'), 'only what was tapped then').toHaveCount(1);
    expect(asked(running, /^DELETE/)).toHaveLength(1);
  });
});
