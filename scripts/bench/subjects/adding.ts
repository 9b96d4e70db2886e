/*
 * Measures how the bulk form copes with large pasted lists: finding addresses in long texts, then
 * adding 300 players. Each paste opens a dialog, which is cancelled before the next one, and only
 * the last is confirmed.
 */
import { Page } from 'playwright-core';
import { Figures, Measurement, Visit } from '../measurement';
import { untilShown } from '../until-shown';

export const adding: Measurement[] = [{ title: 'Adding players from a pasted list', measure: addingMany }];

const listOf = (count: number) =>
  Array.from({ length: count }, (_, index) => `Player ${index} <player${index}@example.org>`).join(', ');

async function addingMany({ page, signInAs }: Visit): Promise<Figures> {
  await signInAs('morgan@example.com', '/teams/harbour-herons/players');
  await page.getByRole('radio', { name: 'Bulk' }).click();
  const dialog = page.getByRole('dialog');
  const cancel = async () => {
    await dialog.getByRole('button', { name: 'Cancel' }).click();
    await dialog.waitFor({ state: 'detached' });
  };
  const found = await untilAsked(page, listOf(5500));
  await cancel();
  // As long as the list before, 200,000 characters, but with no address to find.
  const foundNone = await untilAsked(page, 'a.'.repeat(100_000));
  await cancel();
  await untilAsked(page, listOf(300));
  const pauses = await page.evaluateHandle(() => {
    // The 0 stands for no pause at all, as the maximum of an empty list would be -Infinity.
    // Browsers report tasks from 50 ms upwards as long.
    const lengths = [0];
    const observer = new PerformanceObserver((tasks) => lengths.push(...tasks.getEntries().map((one) => one.duration)));
    observer.observe({ type: 'longtask' });
    return lengths;
  });
  // The adding counts as done when the page reads the memberships again. The wait begins before
  // the click, so that a quick answer isn't missed.
  const reread = page.waitForResponse((answer) => answer.url().endsWith('/memberships/self'), { timeout: 120_000 });
  const start = performance.now();
  await dialog.getByRole('button', { name: 'Add Players' }).click({ noWaitAfter: true });
  await reread;
  return {
    'ms to list the addresses in 200 kB': found,
    'ms for 200 kB without an "@"': foundNone,
    'ms to add 300 players': performance.now() - start,
    'ms of the longest pause meanwhile': await pauses.evaluate((lengths) => Math.max(...lengths)),
  };
}

async function untilAsked(page: Page, pasted: string): Promise<number> {
  await page.getByLabel('Email addresses').fill(pasted);
  return untilShown(page, 'qz-add-members-modal', () => page.getByRole('button', { name: 'Add Players' }).click());
}
