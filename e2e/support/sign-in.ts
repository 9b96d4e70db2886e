import { Page } from 'playwright-core';
import { Club } from '../../local/club';
import { findByEmail } from '../../local/identity/accounts';
import { newSession } from '../../local/identity/tokens';

/** Opens an address as someone who signed in earlier and is remembered, and waits for its first screen. */
export async function signIn(page: Page, club: Club, email: string, address = '/home'): Promise<void> {
  const person = findByEmail(club, email);
  if (!person) throw new Error(`Nobody in the club has the address ${email}`);
  // Any page of the site would do. This one runs no scripts.
  await page.goto('/local');
  await page.evaluate(
    (serverToken) => {
      localStorage['oAuthToken'] = JSON.stringify({ serverToken, obtainedAt: Date.now(), isPersistent: true });
    },
    newSession(club, person),
  );
  await page.goto(address);
  await page.locator('.starting').waitFor({ state: 'hidden' });
}

/** Signs in on the page that asks for it, wherever that was opened. */
export async function submitSignIn(page: Page, email: string): Promise<void> {
  await page.getByLabel('Email').fill(email);
  await page.getByLabel('Password').fill('teamspirit');
  await page.getByRole('button', { name: 'Login to Vantreo Zave' }).click();
}

/** Fills in the rest of a registration form that knows the person. */
export async function choosePassword(page: Page): Promise<void> {
  await page.getByLabel('Create a password').fill('longenough');
  await page.getByLabel('Confirm your password').fill('longenough');
  await page.getByRole('checkbox').check();
}
