/*
 * Drives a team's settings as its manager in a browser and checks the outcome on the page, in the
 * service's own records, or both. Each test signs in through `signInAs`, opens a section with
 * `open`, and replies to dialogs with `answer`. Refusals are arranged by pushing an entry onto
 * `running.service.interferences` just before the step that is to fail. `times` limits how often
 * it strikes, so the retry after it gets through.
 */
import { Page } from '@playwright/test';
import { openMenu } from '../support/controls';
import { expect, test } from '../support/journey';

const team = '/teams/harbour-herons';
const open = (page: Page, section: string) => page.getByRole('button', { name: section }).click();
const answer = (page: Page, text: string) => page.getByRole('dialog').getByRole('button', { name: text }).click();

test('menus follow a feature’s switch, and a refused switch goes back', async ({ page, signInAs, running }) => {
  // Names the links that must show. Of the two links checked, one that is not passed in must be
  // hidden, so `menu('Email Team')` also proves that Statistics is gone.
  const menu = async (...links: string[]) => {
    await openMenu(page);
    for (const name of ['Statistics', 'Email Team']) {
      await expect(page.getByRole('link', { name })).toBeVisible({ visible: links.includes(name) });
    }
    await page.keyboard.press('Escape');
  };
  await signInAs('morgan@example.com', `${team}/edit`);
  await menu('Statistics', 'Email Team');
  await open(page, 'Team Features');
  await page.getByRole('switch', { name: 'Statistics' }).click();
  await expect(page.getByText('You have successfully updated your team!')).toBeVisible();
  await menu('Email Team');

  // Pushed before the click, since the switch sends its request at once. With `times: 1` only this
  // request is refused, and the later one for Refreshments & Gear passes.
  running.service.interferences.push({ method: 'POST', path: /features/, status: 422, times: 1 });
  await page.getByRole('switch', { name: 'Email Team' }).click();
  await expect(page.getByText('Email Team could not be switched.')).toBeVisible();
  await expect(page.getByText('Email Team: On')).toBeVisible();

  await page.getByRole('switch', { name: 'Refreshments & Gear' }).click();
  await expect(page.getByText('Volunteers')).toBeHidden();
  // Reading the page anew shows that the Statistics switch was stored and not just changed on the
  // screen.
  await page.reload();
  await open(page, 'Team Features');
  await expect(page.getByText('Statistics: Off')).toBeVisible();
  await menu('Email Team');
});

test('event defaults serve the next events, and the planned ones when asked', async ({ page, signInAs, running }) => {
  const [{ events }] = running.service.club.teams;
  // Filters again at each call, because the service changes its events while the test runs.
  const planned = () => events.filter(({ start_time }) => Date.parse(start_time) > Date.now());
  const past = () => events.filter(({ start_time }) => Date.parse(start_time) < Date.now());
  // Kept as text: a second reference to the same array would change along with it and prove
  // nothing.
  const before = JSON.stringify(events);
  await signInAs('morgan@example.com');
  // Two refusals for the two alerts below, each of which has its own "Try again". Pushed after the
  // sign-in, so that nothing read there uses them up.
  running.service.interferences.push({ method: 'GET', path: /event_defaults$/, status: 500, times: 2 });
  await page.goto(`${team}/edit`);
  await open(page, 'Event Defaults');
  await expect(page.getByRole('button', { name: 'Save Event Defaults' })).toBeHidden();
  for (const what of ['event defaults', 'event settings']) {
    await page
      .getByRole('alert')
      .filter({ hasText: `The ${what} could not be loaded.` })
      .getByRole('button', { name: 'Try again' })
      .click();
  }

  await page.getByLabel('Min Players').fill('9');
  // Turning the wheel over the field must take the focus from it and leave the 9 alone. The later
  // checks for 9 would fail if scrolling had altered the number.
  await page.getByLabel('Min Players').hover();
  await page.mouse.wheel(0, 40);
  await expect(page.getByLabel('Min Players')).not.toBeFocused();
  await page.getByRole('button', { name: 'Save Event Defaults' }).click();
  await answer(page, 'No');
  await expect(page.getByText('You have successfully updated your Event Defaults!')).toBeVisible();
  expect(JSON.stringify(events)).toBe(before);
  await page.getByRole('switch', { name: 'Open Events' }).click();
  await expect(page.getByText('You have successfully updated your team!')).toBeVisible();

  // Exact, because "Event Reminder unit" contains this label too.
  await page.getByLabel('Event Reminder', { exact: true }).fill('3');
  await page.getByLabel('Event Reminder unit').click();
  await page.getByRole('option', { name: 'Days' }).click();
  await page.getByRole('button', { name: 'Save Event Defaults' }).click();
  await answer(page, 'Yes, update all events');
  // Polled, as the click returns before the service has changed the events. `every` also holds for
  // an empty list, but the next check needs a first planned event and so rules that out.
  await expect.poll(() => planned().every(({ min_players }) => min_players === 9)).toBe(true);
  expect(planned()[0]).toMatchObject({ reminder_interval: 3, reminder_units: 'days' });
  expect(past().some(({ min_players }) => min_players === 9)).toBe(false);

  await page.goto(`${team}/events/new`);
  await page.getByRole('button', { name: 'Advanced Options' }).click();
  await expect(page.getByLabel('Min Players')).toHaveValue('9');
  await expect(page.getByLabel('Event Reminder', { exact: true })).toHaveValue('3');
  await expect(page.getByText('Open Event: On')).toBeVisible();
});

test('deleting the team leads home, where it is gone', async ({ page, signInAs, running }) => {
  await signInAs('morgan@example.com', `${team}/edit`);
  await open(page, 'Team Details');
  // Exactly: the fading question's "Yes, Delete Team" would match too.
  const press = () => page.getByRole('button', { name: 'Delete Team', exact: true }).click();
  await press();
  await answer(page, 'Cancel');
  // The path pattern fits any path, so the method alone picks the request. Cancelling before this
  // sends no deletion that could matter here; the first "Yes" meets the 500 and the second one
  // deletes.
  running.service.interferences.push({ method: 'DELETE', path: /./, status: 500, times: 1 });
  await press();
  await answer(page, 'Yes, Delete Team');
  await expect(page.getByText('Failed to delete team, please try again later.')).toBeVisible();
  await press();
  await answer(page, 'Yes, Delete Team');
  await expect(page).toHaveURL('/home');
  await expect(page.getByText('Harbour Herons')).toHaveCount(0);
});
