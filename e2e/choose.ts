import { Locator, Page, expect } from '@playwright/test';

/** Picks an option of a select. */
export async function choose(within: Page | Locator, select: string | RegExp, option: string): Promise<void> {
  const field = within.getByRole('combobox', { name: select });
  const options = field.page().getByRole('listbox');
  await field.press('Enter');
  await options.getByRole('option', { name: option }).first().click();
  await expect(options).toBeHidden();
}

/** Presses a button that opens the file chooser, and chooses a file with this content. */
export async function chooseFile(page: Page, button: string, content: string): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: button, exact: true }).click();
  await (await chooser).setFiles({ name: 'schedule', mimeType: 'text/plain', buffer: Buffer.from(content) });
}
