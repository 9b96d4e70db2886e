/*
 * Operates the payment pages by the accessible names of their controls: buttons, choice lists and
 * the card checkout.
 */
import { Locator, Page } from '@playwright/test';
import { expect } from './journey';

export const button = (within: Page | Locator, name: string): Locator =>
  within.getByRole('button', { name, exact: true });

export async function choose(within: Locator, label: string, option: string): Promise<void> {
  // The name only has to begin with the label, so text that follows it does no harm.
  await within.getByRole('combobox', { name: new RegExp(`^${label}`) }).click();
  const list = within.page().getByRole('listbox');
  await list.getByRole('option', { name: option, exact: true }).click();
  // This list stays open after a choice, and the wait below would fail without Escape.
  if (label === 'Player Groups') await within.page().keyboard.press('Escape');
  await expect(list).toBeHidden();
}

/** Presses an invoice's "Pay Now" and completes the checkout; `total` is what that has to show. */
export async function payByCard(row: Locator, total: string, card = 'A card that works'): Promise<void> {
  await button(row, 'Pay Now').click();
  const checkout = row.page().getByRole('dialog', { name: 'Card checkout' });
  await checkout.getByLabel('Email').fill('receipts@example.com');
  await checkout.getByLabel(card).check();
  await button(checkout, `Pay ${total}`).click();
  await expect(checkout).toBeHidden();
}
