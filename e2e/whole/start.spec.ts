/*
 * Checks how the program starts: with its pages served from a second server, and after its main
 * script has failed to load.
 */
import { startService } from '../../local/server';
import { expect, test } from '../support/journey';
import { submitSignIn } from '../support/sign-in';

test('the pages may come from another server than the one they talk to', async ({ page, running: { address } }) => {
  // The second service hands out the pages, while its settings point them to the first one for
  // data and content.
  const pages = await startService({ settings: { baseURL: address, cdnBaseURL: `${address}/content` } });
  await page.goto(pages.address);
  await page.getByRole('link', { name: 'Log In' }).click();
  await submitSignIn(page, 'morgan@example.com');
  await expect(page.getByRole('heading', { name: 'Harbour Herons', exact: true })).toBeVisible();
  await pages.stop();
});

test('a program that can not be had says so, and can be asked for again', async ({ page }) => {
  await page.route(/main-.*\.js/, (route) => route.abort(), { times: 1 });
  // Playwright tries the route added last first. So the first load gets HTML instead of a script,
  // the second is aborted, and the third goes through.
  await page.route(/main-.*\.js/, (route) => route.fulfill({ contentType: 'text/html' }), { times: 1 });
  await page.goto('/login?email=morgan@example.com');
  await expect(page.getByRole('alert')).toContainText('The page could not be loaded.');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('alert')).toContainText('The page could not be loaded.');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByLabel('Email')).toHaveValue('morgan@example.com');
});
