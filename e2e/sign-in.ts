import { Page } from 'playwright-core';

export async function signIn(page: Page, email: string): Promise<void> {
  await page.goto('/login');
  await submitSignIn(page, email);
  await page.waitForURL('**/home');
}

/** Signs in on the page that asks for it, wherever that was opened. */
export async function submitSignIn(page: Page, email: string): Promise<void> {
  await page.getByLabel('Email').fill(email);
  await page.getByLabel('Password').fill('teamspirit');
  await page.getByRole('button', { name: 'Login to Vantreo Zave' }).click();
}
