/*
 * Plans, changes and deletes events through the editor, partly on dates around a change of clocks,
 * where a mix-up of zones or a fixed offset would show. The helpers fill in the place and the
 * start and wait for what the form does by itself, so that a test submits a complete form. Results
 * are read from the page and from the events stored in the service. The last tests fail or hold
 * back single requests, to see that an event is stored once and that the user hears of the
 * failure.
 */
import { addDays } from 'date-fns/addDays';
import { format } from 'date-fns/format';
import { Locator, Page } from '@playwright/test';
import { formatInZone } from '../../src/app/core/dates/dates';
import { choose, pickDay } from '../support/controls';
import { chooseAction } from '../support/event-page';
import { expect, test } from '../support/journey';

const manager = 'morgan@example.com';
const events = '/teams/harbour-herons/events';

/** The clocks in Toronto go forward on the second Sunday of March. */
const march = new Date(new Date().getFullYear() + 1, 2, 1);
/**
 * The remainder is the number of days from 1 March to the first Sunday, and 7 more reach the
 * second. From a Monday that is 6 + 7 = 13, so 14 March. From a Sunday it is 0 + 7, so 8 March;
 * without the remainder it would be the 15th.
 */
const clockChange = addDays(march, ((7 - march.getDay()) % 7) + 7);

/**
 * Types key by key, as a user would, to bring up the suggestions. The wait for a name keeps the
 * caller from submitting before the chosen place has filled it in; if a name is there already, the
 * wait ends at once.
 */
async function choosePlace(page: Page, text: string): Promise<void> {
  await page.getByLabel('Location Address').pressSequentially(text);
  await page.getByRole('option', { name: text }).click();
  await expect(page.getByLabel('Location Name')).not.toHaveValue('');
}

/** A new event's end comes from the clock, and follows only a start that passes it: so by way of the day before. */
async function startAt(page: Page, day: Date, time: string): Promise<void> {
  const field = page.getByRole('textbox', { name: 'Start Date' });
  await pickDay(field, addDays(day, -1));
  await choose(page, 'Start Time', time);
  await pickDay(field, day);
}

/**
 * Looks before each press, so a field that already has the focus costs no key. After 20 presses it
 * gives up, and the last line fails the test.
 */
async function tabTo(field: Locator): Promise<void> {
  const isFocused = () => field.evaluate((element) => element === document.activeElement);
  for (let steps = 0; steps < 20 && !(await isFocused()); steps++) await field.page().keyboard.press('Tab');
  await expect(field).toBeFocused();
}

// The two devices are many hours apart, yet the tests expect the same texts on both: the place
// decides the clocks, not the device.
for (const timezoneId of ['America/Toronto', 'Pacific/Auckland']) {
  test.describe(`on a device in ${timezoneId}`, () => {
    test.use({ timezoneId });

    test('a game is planned on the clocks of its place', async ({ page, signInAs }) => {
      await signInAs(manager, `${events}/new`);
      await page.getByLabel('Event Title').fill('Herons vs. Otters');
      await choosePlace(page, 'Citadel Forum');
      await startAt(page, clockChange, '8:00 PM');
      await page.getByRole('button', { name: 'Create Event' }).click();
      await expect(page.getByRole('heading', { name: 'Herons vs. Otters' })).toBeVisible();
      const day = format(clockChange, 'EEE MMM do');
      await expect(page.getByText(`${day} @ 8:00 PM ADT - 9:30 PM`)).toBeVisible();
    });

    test('a weekly practice keeps its hour when the clocks change, and can be changed and deleted', async ({
      page,
      signInAs,
      running: { service },
    }) => {
      test.slow();
      // The Tuesdays before and after the change, and the one after that: with the change on 14
      // March, the 9th, 16th and 23rd. The first is still on EST, the others are on EDT.
      const [first, second, third] = [-5, 2, 9].map((days) => addDays(clockChange, days));
      const on = (day: Date, times: string) => `${format(day, 'EEE, MMM do, yyyy')} ${times}`;
      await signInAs(manager, `${events}/new`);
      await page.getByLabel('Event Title').fill('Skills');
      await choosePlace(page, 'Harbour Rink');
      await startAt(page, first, '6:30 PM');
      await page.getByRole('button', { name: 'Advanced Options' }).click();
      await choose(page, 'Repeat Event', 'Weekly');
      await pickDay(page.getByRole('textbox', { name: 'Repeat Until' }), third);
      await page.getByRole('button', { name: 'Create Event' }).click();
      await expect(page.getByRole('heading', { name: 'Skills' })).toBeVisible();

      await page.goto(events);
      const listed = page.getByRole('link', { name: 'Skills' });
      // The address is awaited first, since after a deletion the app may still be on its way from
      // the event's page to the list.
      const search = async () => {
        await expect(page).toHaveURL(events);
        await page.getByRole('button', { name: 'Search' }).click();
        await page.getByPlaceholder('Search').fill('Skills');
      };
      const dates = page.getByRole('row').filter({ has: listed }).locator('.date');
      await search();
      await expect(dates).toHaveText([on(first, '6:30 PM EST'), on(second, '6:30 PM EDT'), on(third, '6:30 PM EDT')]);

      // The second of the three stays open through both changes and the deletion, so that each
      // shows what becomes of the practices before and after it.
      await listed.nth(1).click();
      const clock = (time: string) => formatInZone(time, 'America/Toronto', 'h:mm a');
      const stored = () =>
        service.club.teams[0].events
          .filter(({ title }) => title.startsWith('Skills'))
          .map(({ title, start_time, end_time }) => `${title} ${clock(start_time)} - ${clock(end_time)}`);
      // The end is not touched and stays at 8:00 PM, as neither of the new starts passes it.
      const change = async (title: string, time: string, which: string) => {
        await chooseAction(page, 'Edit Event');
        await page.getByLabel('Event Title').fill(title);
        await choose(page, 'Start Time', time);
        await page.getByRole('button', { name: 'Save', exact: true }).click();
        await page.getByRole('button', { name: which }).click();
        await expect(page.getByRole('heading', { name: title })).toBeVisible();
      };
      await change('Skills for goalies', '7:00 PM', 'No, just this one');
      expect(stored()).toEqual([
        'Skills 6:30 PM - 8:00 PM',
        'Skills for goalies 7:00 PM - 8:00 PM',
        'Skills 6:30 PM - 8:00 PM',
      ]);
      // The practice before the opened one changes too, as it also lies in the future. The one
      // that was changed by itself loses its own title and time again.
      await change('Skills for all', '7:15 PM', 'Yes, all upcoming events');
      expect(stored()).toEqual(Array(3).fill('Skills for all 7:15 PM - 8:00 PM'));

      await chooseAction(page, 'Delete Event');
      await page.getByRole('button', { name: 'Delete', exact: true }).click();
      await search();
      await expect(dates).toHaveText([on(first, '7:15 PM EST'), on(third, '7:15 PM EDT')]);
    });
  });
}

test('a practice is planned on a phone, by keyboard alone', async ({ page, signInAs }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await signInAs(manager, `${events}/new`);
  await expect(page.getByLabel('Event Title')).toBeFocused();
  await page.keyboard.type('Early skate');
  await tabTo(page.getByRole('button', { name: 'Choose a different country.' }));
  await page.keyboard.press('Enter');
  await expect(page.getByRole('combobox', { name: 'Country:' })).toBeFocused();
  await tabTo(page.getByRole('button', { name: 'Done' }));
  await page.keyboard.press('Enter');
  await tabTo(page.getByRole('combobox', { name: 'Location Address' }));
  await page.keyboard.type('Harbour Rink');
  await expect(page.getByRole('option', { name: 'Harbour Rink' })).toBeVisible();
  await page.keyboard.press('Enter');
  await expect(page.getByLabel('Location Name')).toHaveValue('Harbour Rink');
  await tabTo(page.getByRole('textbox', { name: 'Start Date' }));
  await page.keyboard.press('Enter');
  // A locator is looked up anew at each use, so this follows the focus: today's date at first, and
  // another day after PageDown.
  const day = page.getByRole('dialog').locator(':focus');
  await expect(day).toHaveAttribute('aria-current', 'date');
  await page.keyboard.press('PageDown');
  await expect(day).not.toHaveAttribute('aria-current');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('textbox', { name: 'Start Date' })).toBeFocused();
  await tabTo(page.getByRole('combobox', { name: 'Start Time' }));
  await page.keyboard.press('Enter');
  await expect(page.getByRole('listbox', { name: 'Start Time' })).toBeVisible();
  // The typed keys lead to the entry that starts with them, here 10:00 AM, and Enter takes it.
  for (const key of ['1', '0', 'a', 'Enter']) await page.keyboard.press(key);
  await tabTo(page.getByRole('button', { name: 'Create Event' }));
  await page.keyboard.press('Enter');
  await expect(page.getByRole('heading', { name: 'Early skate' })).toBeVisible();
  await expect(page.getByText(/@ 10:00 AM E[SD]T -/)).toBeVisible();
});

test('the editor says what is missing, and can be left', async ({ page, signInAs, running: { service } }) => {
  await signInAs(manager, `${events}/new`);
  await page.getByRole('button', { name: 'Create Event' }).click();
  await expect(page.getByText('Please check Event Title, Location Address, Location Name.')).toBeVisible();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(page).toHaveURL(events);

  const event = `${events}/${service.club.teams[0].events.at(-1)?.id}`;
  await page.goto(`${event}/edit`);
  await page.getByLabel('Event Title').fill(' ');
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await expect(page.getByText('Please check Event Title.')).toBeVisible();
  // Saving an event that exists is a POST too. The reason in the answer's body has to reach the
  // user word for word.
  service.interferences.push({ method: 'POST', path: /events/, status: 400, body: { fail: 'That title is taken.' } });
  await page.getByLabel('Event Title').fill('Final');
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await expect(page.getByText('That title is taken.')).toBeVisible();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(page).toHaveURL(event);
});

test('an event is stored once, though its page could not be had at first', async ({
  page,
  signInAs,
  running: { service },
}) => {
  // Lets scripts through except those that hold the event's page, so the event is stored and only
  // the page to show it is missing.
  await page.route('**/*.js', async (route) => {
    const response = await route.fetch();
    // The quote right after the name leaves out longer names that begin alike, such as
    // qz-event-trainora-content.
    const isEventPage = /\bqz-event["`]/.test(await response.text());
    return isEventPage ? route.abort() : route.fulfill({ response });
  });
  await signInAs(manager, `${events}/new`);
  await page.getByLabel('Event Title').fill('Photo day');
  await choosePlace(page, 'Harbour Rink');
  // The second round has to save the event that the first one stored, under its new title;
  // creating another would leave two.
  for (const title of ['Photo day', 'Photo day, 9 sharp']) {
    await page.getByLabel('Event Title').fill(title);
    await page.getByRole('button', { name: 'Create Event' }).click();
    await expect(page.getByText('The page could not be loaded.')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Create Event' })).toBeEnabled();
  }
  const stored = () => service.club.teams[0].events.map(({ title }) => title).filter((title) => /^Photo/.test(title));
  await expect.poll(stored).toEqual(['Photo day, 9 sharp']);
});

test('whoever leaves while an event is saved is told that its place could not be had', async ({ page, signInAs }) => {
  await signInAs(manager, events);
  await page.getByRole('link', { name: 'Create Event' }).click();
  await page.getByLabel('Event Title').fill('Photo day');
  // Set up while the form is open: on the list itself it would be fulfilled at once. The request
  // for the place's details waits for it, and so fails only after the user has left.
  const left = page.waitForURL(events);
  await page.route('**/place/details/**', (route) => left.then(() => route.abort()));
  // A name put in by hand lets choosePlace go on although the details are held back.
  await page.getByLabel('Location Name').fill('Rink 2');
  await choosePlace(page, 'Harbour Rink');
  await page.getByRole('button', { name: 'Create Event' }).click();
  await page.goBack();
  await expect(page.getByText('The event could not be saved. Please check Location Address.')).toBeVisible();
});
