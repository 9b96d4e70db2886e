import { Page } from 'playwright-core';

export async function signIn(page: Page, email: string): Promise<void> {
  await page.goto('/login');
  await page.getByLabel('Email').fill(email);
  await page.getByLabel('Password').fill('teamspirit');
  await page.getByRole('button', { name: 'Login to Vantreo Zave' }).click();
  await page.waitForURL('**/home');
}
