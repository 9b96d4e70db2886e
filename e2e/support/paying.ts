import { Locator } from '@playwright/test';
import { button, press } from './controls';
import { expect } from './journey';

/** Presses an invoice's "Pay Now" and completes the checkout; `total` is what that has to show. */
export async function payByCard(row: Locator, total: string, card = 'A card that works'): Promise<void> {
  await press(row, 'Pay Now');
  const checkout = row.page().getByRole('dialog', { name: 'Card checkout' });
  await checkout.getByLabel('Email').fill('receipts@example.com');
  await checkout.getByLabel(card).check();
  await button(checkout, `Pay ${total}`).click();
  await expect(checkout).toBeHidden();
}
