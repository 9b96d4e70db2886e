/*
 * Checks that visiting the root address leads to a visible main region.
 */
import { expect, test } from './journey';

test('the start page opens the application', async ({ page }) => {
  await page.goto('/');
  await expect(page.locator('qz-root main')).toBeVisible();
});
