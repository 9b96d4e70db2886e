import { FrameLocator, Locator, Page, expect } from '@playwright/test';
import { format } from 'date-fns';

type Place = Page | Locator | FrameLocator;

export const PHONE = { viewport: { width: 390, height: 844 }, hasTouch: true };

export const button = (place: Place, name: string): Locator => place.getByRole('button', { name, exact: true });

export const press = (place: Place, name: string): Promise<void> => button(place, name).click();

export const openMenu = (page: Page): Promise<void> => press(page, 'Open Menu');

export async function openPlace(page: Page, name: string): Promise<void> {
  await openMenu(page);
  await page.getByRole('link', { name, exact: true }).click();
  await expect(page.getByRole('dialog', { name: 'Menu' })).toBeHidden();
}

/** Follows the link of the latest mail with this text. */
export async function openMail(page: Page, text: string, to = ''): Promise<void> {
  await page.goto('/local/mail');
  const mails = page.getByRole('article').filter({ hasText: to }).filter({ hasText: text });
  await mails.getByRole('link').first().click();
}

/** Waits until the section around a field or button has opened: until then, they move. */
export const untilAtRest = (field: Locator) =>
  field.evaluate((element) => {
    const around = document
      .getAnimations()
      .filter(({ effect }) => (effect as KeyframeEffect).target?.contains(element));
    return Promise.allSettled(around.map(({ finished }) => finished)).then(() => undefined);
  });

/** Picks an option of a select. */
export async function choose(place: Place, label: string | RegExp, option: string): Promise<void> {
  const field = place.getByRole('combobox', { name: label });
  const options = field.page().getByRole('listbox');
  await expect(field).toBeEnabled();
  await untilAtRest(field);
  // By keyboard, since the field's label or a toast may lie over it.
  await field.press('Enter');
  const takesSeveral = (await options.getAttribute('aria-multiselectable')) === 'true';
  await options.getByRole('option', { name: option }).first().click();
  if (takesSeveral) await field.page().keyboard.press('Escape');
  await expect(options).toBeHidden();
}

export async function chooseSuggestion(page: Page, label: string, typed: string, option: string): Promise<void> {
  await page.getByRole('combobox', { name: label }).fill(typed);
  await page.getByRole('option', { name: option, exact: true }).click();
}

export async function pickDay(field: Locator, day: Date): Promise<void> {
  const calendar = field.page().locator('mat-calendar');
  await field.click();
  for (const name of ['Choose month and year', ...['yyyy', 'MMMM yyyy', 'PP'].map((part) => format(day, part))]) {
    // Each view of the calendar first gives the focus to its active cell. A choice made before that would be undone.
    await expect(calendar.locator('.mat-calendar-body-active')).toBeFocused();
    await press(calendar, name);
  }
  await expect(calendar).toHaveCount(0);
}

/** Presses a button that opens the file chooser, and chooses a file with this content. */
export async function chooseFile(
  page: Page,
  name: string,
  content: string | Buffer,
  mimeType = 'text/plain',
): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await press(page, name);
  await (await chooser).setFiles({ name: 'chosen', mimeType, buffer: Buffer.from(content) });
}
