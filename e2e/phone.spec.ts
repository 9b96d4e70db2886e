/*
 * Drives the phone build in a browser twice: as a copy packed into the test's output directory,
 * and as the page under /phone. The first test must set up both routes before it opens the page,
 * and it fires deviceready itself, since no real device is there to do so.
 */
import { packForPhone } from '../scripts/phone-package';
import { expect, test } from './journey';
import { submitSignIn } from './sign-in';

test('the phone app starts once its device is ready, and signs in with its own credentials', async ({ page, running }, {
  outputDir,
}) => {
  await packForPhone(outputDir, { baseURL: running.address, cdnBaseURL: `${running.address}/content` });
  await page.route('**/packed/app/**', (route) => {
    const file = new URL(route.request().url()).pathname.replace('/packed/app/', '');
    return route.fulfill({ path: `${outputDir}/www/${file}` });
  });
  // Stands in for Cordova's own script: the bare assignment makes StringInjector a global, and get
  // calls back with the value for the name, so 'oAuthClientId' yields 'local-web'.
  await page.route('**/cordova.js', (route) =>
    route.fulfill({
      contentType: 'text/javascript',
      body: `StringInjector = { get: (name, found) => found({ oAuthClientId: 'local-web', oAuthClientSecret: 'local-web-secret' }[name]) }`,
    }),
  );

  await page.goto('/packed/app/index.html', { waitUntil: 'networkidle' });
  // The network is idle by now, so the root is empty because the app waits, not because its
  // scripts are still loading.
  await expect(page.locator('qz-root')).toBeEmpty();
  await page.evaluate(() => document.dispatchEvent(new Event('deviceready')));
  await page.getByRole('link', { name: 'Log In' }).click();
  await expect(page).toHaveURL(/packed\/app\/index\.html#\/login$/);
  await submitSignIn(page, 'morgan@example.com');
  await expect(page).toHaveURL(/#\/home$/);
});

test("people sign in with the phone's own window of the social network", async ({ page }) => {
  await page.goto('/phone/index.html#/login');
  await expect(page.getByLabel('Remember Me')).toBeHidden();
  const start = page.getByRole('button', { name: 'Login with Facebook' });
  await start.click();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByRole('alert')).toHaveText('Could not complete Facebook Login. Sorry.');
  await start.click();
  await page.getByRole('button', { name: 'Continue as Morgan Reyes' }).click();
  await expect(page).toHaveURL('/phone/index.html#/home');
});
