/*
 * Measures what a browser downloads before somebody can sign in, and which bundles follow once it
 * is idle. The names of the loaded files come from the page's resource timings and their contents
 * from dist/client, so that folder has to hold the build being served. Idle work is held until the
 * test lets it run, which separates what a page needs from what is fetched ahead.
 */
import { Page } from '@playwright/test';
import { readFile } from 'node:fs/promises';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';
import { expect, test } from '../support/journey';
import { submitSignIn } from '../support/sign-in';

const BUDGET = 157_000;

/** The scripts and styles that the page has received so far. */
async function received(page: Page): Promise<string[]> {
  const addresses = await page.evaluate(() => performance.getEntriesByType('resource').map(({ name }) => name));
  // Addresses that don't match yield an empty list, which flatMap drops, so requests to the
  // service don't count.
  const names = addresses.flatMap(
    (address) => /\/((?:main|chunk|styles)-[\w-]+\.(?:js|css))$/.exec(address)?.[1] ?? [],
  );
  return Promise.all(names.map((name) => readFile(`dist/client/${name}`, 'utf8')));
}

/** Keeps back what waits for an idle browser; the function that it gives lets that run. */
async function holdIdleWork(page: Page): Promise<() => Promise<unknown>> {
  await page.addInitScript(() => {
    performance.setResourceTimingBufferSize(1000);
    // Work registered after an 'idle' event waits for the next one, since each listener runs once.
    globalThis.requestIdleCallback = (work) => {
      addEventListener('idle', () => work({ didTimeout: false, timeRemaining: () => 50 }), { once: true });
      return 0;
    };
  });
  return () => page.evaluate(() => dispatchEvent(new Event('idle')));
}

test('signing in needs little, and only an event’s page and the area that was entered are fetched ahead', async ({
  page,
}) => {
  const idle = await holdIdleWork(page);
  const has = async (selector: string) => (await received(page)).some((file) => file.includes(selector));

  await page.goto('/login');
  await expect(page.getByLabel('Email')).toBeEditable();
  const compressed = await Promise.all((await received(page)).map((file) => promisify(brotliCompress)(file)));
  expect(await has('qz-sign-in-form')).toBe(true);
  expect(Buffer.concat(compressed).length).toBeLessThanOrEqual(BUDGET);

  await idle();
  await submitSignIn(page, 'morgan@example.com');
  await expect(page).toHaveURL('/home');
  expect(await has('qz-event-header')).toBe(false);
  await idle();
  await expect.poll(() => has('qz-create-team-page')).toBe(true);
  expect(await has('qz-event-header')).toBe(true);
  expect(await has('qz-players-page')).toBe(false);

  // A full load starts a new document: its resource timings begin empty, and the init script holds
  // idle work again.
  await page.goto('/teams/harbour-herons');
  await expect(page.getByRole('button', { name: 'User & Teams Menu' })).toHaveText('Harbour Herons');
  await idle();
  await expect.poll(() => has('qz-players-page')).toBe(true);
});
