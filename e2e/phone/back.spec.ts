/*
 * Checks, at the size of a phone, what the browser's Back does while something lies over a page.
 * Each test signs in, opens a menu, list, dialog or checkout, steps back and expects that layer
 * alone to go while the address stays. A further step back must then leave the page, which shows
 * that closed layers leave no surplus steps in the history. Some tests first change the running
 * service's data or delay its answers to bring about the case they need.
 */
import { PHONE, button, openMenu, openPlace, press } from '../support/controls';
import { addressOf, chooseAction, nextGame } from '../support/event-page';
import { expect, test } from '../support/journey';

const MANAGER = 'morgan@example.com';
const events = '/teams/harbour-herons/events';

test.use(PHONE);

test('Back closes what lies on top of a form, and nothing entered is lost', async ({ page, signInAs }) => {
  await signInAs(MANAGER, events);
  await press(page, 'Actions');
  await expect(page.getByRole('menu')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('menu')).toBeHidden();
  await press(page, 'Actions');
  await page.getByRole('menuitem', { name: 'Create Event' }).click();
  await page.getByLabel('Event Title').fill('Photo day');

  const address = page.getByRole('combobox', { name: 'Location Address' });
  await page.getByRole('textbox', { name: 'Start Date' }).press('Enter');
  await expect(page.locator('mat-calendar')).toBeVisible();
  await page.goBack();
  await expect(page.locator('mat-calendar')).toBeHidden();
  // The openers are functions so that each list opens only in its own round, after the one before
  // it has been closed.
  for (const open of [
    () => page.getByRole('combobox', { name: 'Start Time' }).press('Enter'),
    () => address.fill('Harbour'),
  ]) {
    await open();
    await expect(page.getByRole('listbox')).toBeVisible();
    await page.goBack();
    await expect(page.getByRole('listbox')).toBeHidden();
  }
  await expect(page.getByLabel('Event Title')).toHaveValue('Photo day');

  // The field's list of suggestions is open, but empty.
  await address.focus();
  // With no visible list to close, this one step must leave the form for the list of events.
  await page.goBack();
  await expect(page).toHaveURL(events);
});

test('Back closes one thing at a time, and what was closed is no step forward', async ({ page, running, signInAs }) => {
  // Moving all events of the first team to today crowds one day of the calendar, so that the
  // button for the rest, with a name like '+2', appears. It happens before the sign-in, so the app
  // reads the new times from the start.
  const today = { start_time: new Date().toISOString(), end_time: new Date(Date.now() + 60_000).toISOString() };
  for (const event of running.service.club.teams[0].events) Object.assign(event, today);
  await signInAs(MANAGER);
  await openPlace(page, 'Event Calendar');
  const wholeDay = page.getByRole('dialog').filter({ hasText: 'practice' });
  await page.getByRole('button', { name: /^\+\d/ }).click();
  await expect(wholeDay).toBeVisible();
  await page.goBack();
  await expect(wholeDay).toBeHidden();
  const dialog = page.getByRole('dialog', { name: 'Subscribe to Calendar' });
  await press(page, 'Subscribe');
  await dialog.getByRole('combobox').click();
  await expect(page.getByRole('listbox')).toBeVisible();
  // The list lies over the dialog, so two steps are needed: the first may close only the list, the
  // second the dialog.
  await page.goBack();
  await expect(page.getByRole('listbox')).toBeHidden();
  await expect(dialog).toBeVisible();
  await page.goBack();
  await expect(dialog).toBeHidden();
  await expect(page).toHaveURL('/calendar');

  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Dashboard' })).toBeVisible();
  // A jump beyond the end of the history would do nothing, so two entries must lie ahead of the
  // dashboard. Landing on the second has to show the plain calendar, and a single Back must then
  // reach the dashboard again.
  await page.evaluate(() => history.go(2));
  await expect(button(page, 'Subscribe')).toBeVisible();
  await expect(page).toHaveURL('/calendar');
  await page.goBack();
  await expect(page).toHaveURL('/home');
});

test('Back closes a menu also where its page came after it was opened', async ({ page, running, signInAs }) => {
  const [herons] = running.service.club.teams;
  const event = addressOf(herons, nextGame(herons));
  await signInAs(MANAGER, event);
  // Holding back the attendances for 1.5 seconds lets the menu open before the print page arrives.
  // The delay is added after the sign-in, so the event's own page isn't slowed.
  running.service.interferences.push({ method: 'GET', path: /attendances/, delay: 1500 });
  await chooseAction(page, 'Print Roster');
  await press(page, 'Open Menu');
  const menu = page.getByRole('dialog', { name: 'Menu' });
  await expect(page).toHaveURL(`${event}/print`);
  await expect(menu).toBeVisible();
  await page.goBack();
  await expect(menu).toBeHidden();
  await expect(page).toHaveURL(`${event}/print`);
  await page.goBack();
  await expect(page).toHaveURL(event);
});

test('Back leads from a message to its event, and from a question to what it is about', async ({
  page,
  running,
  signInAs,
}) => {
  const [herons] = running.service.club.teams;
  const event = addressOf(herons, nextGame(herons));
  await signInAs(MANAGER, event);
  await chooseAction(page, 'Send a message to roster');
  await page.getByLabel('Subject').fill('Two cars are missing');
  await page.goBack();
  await expect(button(page, 'Event Actions')).toBeVisible();
  await expect(page).toHaveURL(event);

  await page.goto('/teams/harbour-herons/players');
  await page.getByRole('radio', { name: 'Bulk' }).click();
  await page.getByLabel('Email addresses').fill('robin@example.com');
  await press(page, 'Add Players');
  await expect(page.getByRole('dialog')).toContainText('robin@example.com');
  // The question has not been answered, so Back only withdraws it, and the addresses must still be
  // in the field.
  await page.goBack();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByLabel('Email addresses')).toHaveValue('robin@example.com');
});

test('after a sign-out, each step back leaves one page behind', async ({ page, signInAs }) => {
  await signInAs(MANAGER);
  await page.getByRole('link', { name: 'Harbour Herons' }).click();
  await expect(page).toHaveURL('/teams/harbour-herons');
  await openMenu(page);
  await press(page, 'Morgan Reyes');
  await press(page, 'Logout');
  await expect(page.getByRole('link', { name: 'Sign Up' })).toBeVisible();
  // The strings only label a failing round. Signed out, the entries of the team and of the home
  // each turn into /login, and the third step back reaches /local; an extra entry added by a
  // redirect would break that count.
  for (const left of ['the team', 'the home']) {
    await page.goBack();
    await expect(page, left).toHaveURL('/login');
  }
  await page.goBack();
  await expect(page).toHaveURL('/local');
});

test('Back closes the card checkout, and leaves the fees only once that is closed', async ({ page, signInAs }) => {
  await signInAs('sam@example.com');
  await openPlace(page, 'Team Fees Unpaid');
  const checkout = page.getByRole('dialog', { name: 'Card checkout' });
  const payNow = page.getByRole('table', { name: 'Fees' }).getByRole('button', { name: 'Pay Now' }).first();
  await payNow.click();
  await expect(checkout).toBeVisible();
  await page.goBack();
  await expect(checkout).toBeHidden();
  await expect(page).toHaveURL('/fees');
  await payNow.click();
  // Closing with the button must use up the checkout's step in the history as well, or the next
  // Back would stay on /fees.
  await press(checkout, 'Close');
  await page.goBack();
  await expect(page).toHaveURL('/home');
});
