import { Locator, Page } from '@playwright/test';
import { button, press, untilAtRest } from './controls';
import { expect } from './journey';

/** Connects an account in the card processor's own window, and comes back to the open "Processors". */
export async function connectProcessor(page: Page, email: string): Promise<void> {
  await untilAtRest(button(page, 'Connect To Stripe'));
  const opened = page.context().waitForEvent('page');
  await press(page, 'Connect To Stripe');
  const processor = await opened;
  await processor.getByLabel('e-mail address').fill(email);
  await press(processor, 'Connect');
  await expect(processor.getByText('The account is connected.')).toBeVisible();
  expect(await processor.evaluate(() => opener)).toBeNull();
  await processor.close();
  // In a test's browser, windows never lose the focus, so this event doesn't come by itself.
  await page.evaluate(() => dispatchEvent(new Event('focus')));
  await expect(page.getByRole('table', { name: 'Connected Accounts' })).toContainText(email);
}

/** Presses an invoice's "Pay Now" and completes the checkout; `total` is what that has to show. */
export async function payByCard(row: Locator, total: string, card = 'A card that works'): Promise<void> {
  await press(row, 'Pay Now');
  const checkout = row.page().getByRole('dialog', { name: 'Card checkout' });
  await checkout.getByLabel('Email').fill('receipts@example.com');
  await checkout.getByLabel(card).check();
  await button(checkout, `Pay ${total}`).click();
  await expect(checkout).toBeHidden();
}
