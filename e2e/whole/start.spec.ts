import { startService } from '../../local/server';
import { expect, test } from '../support/journey';
import { submitSignIn } from '../support/sign-in';

test('the pages may come from another server than the one they talk to', async ({ page, running: { address } }) => {
  const pages = await startService({ settings: { baseURL: address, cdnBaseURL: `${address}/content` } });
  await page.goto(pages.address);
  await page.getByRole('link', { name: 'Log In' }).click();
  await submitSignIn(page, 'morgan@example.com');
  await expect(page.getByRole('heading', { name: 'Harbour Herons', exact: true })).toBeVisible();
  await pages.stop();
});
