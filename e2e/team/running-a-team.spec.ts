/*
 * Runs a team's daily business at a phone's and a desktop's width, in a browser whose time zone is
 * far from the team's. The first test follows a manager through seasons, positions and a message
 * to the team; the second follows a player's visit and withdrawn application, then a manager's
 * calendar subscription. The steps within a test build on each other, so their order matters.
 * `herons` and `club` are the service's live records, against which the page's effects are
 * checked.
 */
import { formatInZone } from '../../src/app/core/dates/dates';
import { openPlace, pickDay } from '../support/controls';
import { expect, test } from '../support/journey';

const TEAM = '/teams/harbour-herons';
/**
 * Months count from 0, so 5 is June. Next year's June lies ahead whenever the tests run.
 */
const inJune = (day: number) => new Date(new Date().getFullYear() + 1, 5, day);

for (const width of [390, 1280]) {
  test.describe(`at ${width} px`, () => {
    // Far from the team, whose days count.
    test.use({ viewport: { width, height: 800 }, timezoneId: 'Asia/Tokyo' });

    test('a manager keeps seasons and positions, and writes to the team', async ({ page, signInAs, running }) => {
      const { club } = running.service;
      const [herons] = club.teams;
      await signInAs('morgan@example.com', `${TEAM}/seasons`);

      await test.step('changes and deletes a season', async () => {
        const [{ name, end_date }] = herons.seasons;
        const past = page.getByRole('form', { name });
        // The first seven characters of an ISO date are year and month: "2031-04-30T…" gives
        // "2031-04", and the day picked below is then 12 April 2031.
        const lastMonth = end_date.slice(0, 7);
        await pickDay(past.getByLabel('End Date'), new Date(`${lastMonth}-12T12:00`));
        await past.getByRole('button', { name: 'Save' }).click();
        // Reads the record anew at each poll and shows it in the team's zone. Midnight of the 12th
        // in Tokyo would be the morning of the 11th in Toronto, so a date taken in the browser's
        // zone fails here.
        const end = () => formatInZone(herons.seasons[0].end_date, 'America/Toronto', 'yyyy-MM-dd HH:mm');
        await expect.poll(end).toBe(`${lastMonth}-12 00:00`);
        await past.getByRole('button', { name: 'Delete' }).click();
        await expect(past).toHaveCount(0);
      });

      await test.step('adds a season', async () => {
        const next = page.getByRole('form', { name: 'New Season' });
        await next.getByLabel('Season Name').fill('Playoffs');
        await pickDay(next.getByLabel('End Date'), inJune(10));
        // A start on the 20th comes after the end on the 10th. The form must then empty the end
        // and refuse to add the season, while an end on the same day as the start is accepted
        // below.
        await pickDay(next.getByLabel('Start Date'), inJune(20));
        await expect(next.getByLabel('End Date')).toHaveValue('');
        await expect(next.getByRole('button', { name: 'Add Season' })).toBeDisabled();
        await pickDay(next.getByLabel('End Date'), inJune(20));
        await next.getByRole('button', { name: 'Add Season' }).click();
        await expect(page.getByRole('form').last().getByLabel('Season Name')).toHaveValue('Playoffs');
        await expect(next.getByLabel('Season Name')).toHaveValue('');
        // Midnight in Toronto is 04:00 UTC in June, under daylight saving time. Tokyo's midnight
        // would read 15:00 on the 19th.
        expect(herons.seasons.at(-1)?.start_date).toMatch(/-06-20T04:00:00.000Z$/);
      });

      await test.step('keeps the positions', async () => {
        await openPlace(page, 'Positions');
        const row = (name: string) => page.getByRole('row', { name, exact: true });
        const newPosition = page.getByRole('form', { name: 'New Position' });
        // Focused just once. The loop types blindly, so after each Enter the form has to bring the
        // focus back to the name.
        await newPosition.getByLabel('Position').focus();
        // Goalie exists already and is refused. It stands in the middle to show that a refusal
        // neither stops the typing nor loses the position entered after it.
        for (const [name, minimum] of [
          ['Sweeper', '1'],
          ['Goalie', '2'],
          ['Stopper', ''],
        ]) {
          await page.keyboard.type(name, { delay: 30 });
          await page.keyboard.press('Tab');
          await page.keyboard.type(minimum);
          await page.keyboard.press('Enter');
        }
        await expect(row('Stopper')).toBeVisible();
        // The last two records are Sweeper and Stopper, with no Goalie between them. A minimum
        // left blank is stored as null, not as 0.
        expect(herons.positions.slice(-2).map((one) => [one.name, one.min_players])).toEqual([
          ['Sweeper', 1],
          ['Stopper', null],
        ]);
        // The refused entry stays on the page, and "Edit" puts its name and minimum back into the
        // form.
        const refused = page.getByRole('group', { name: 'Goalie could not be added.' });
        await refused.getByRole('button', { name: 'Edit' }).click();
        await expect(newPosition.getByLabel('Minimum Players')).toHaveValue('2');
        await expect(newPosition.getByLabel('Position')).toBeFocused();
        // Typed without clearing the field: "Edit" must leave the name selected, so that "Rover"
        // replaces "Goalie" and is not added to it.
        await page.keyboard.type('Rover');
        await page.keyboard.press('Enter');
        // Renaming to a name that is taken must be refused as well, and the row must return to its
        // former name.
        await row('Rover').getByLabel('Position').fill('Goalie');
        await page.keyboard.press('Tab');
        await expect(page.getByText('There is such a position.', { exact: true })).toBeVisible();
        await expect(row('Rover').getByLabel('Position')).toHaveValue('Rover');
        await row('Centre').getByRole('button', { name: 'Remove' }).click();
        await expect(row('Centre')).toHaveCount(0);
        await row('Rover').getByLabel('Min. Players').fill('1');
        await page.keyboard.press('Tab');
        // Tab has led from the minimum to the maximum. The 12 is typed and the page left without
        // leaving the field first, so going elsewhere must still save it.
        await page.keyboard.type('12');
        await openPlace(page, 'Email Team');
        await expect
          .poll(() => herons.positions.at(-1))
          .toMatchObject({ name: 'Rover', min_players: 1, max_players: 12 });
      });

      await test.step('writes to the team', async () => {
        await page.getByLabel('Subject').fill('New jerseys');
        await page.getByRole('textbox', { name: 'Message' }).fill('They have come.');
        await page.getByRole('button', { name: 'Email Team' }).click();
        await expect(page.locator('qz-email-team li').first()).toHaveText(/New jerseys.*Sent by: Morgan Reyes at \w+/);
        await expect(page.getByLabel('Subject')).toHaveValue('');
        // Sending empties the form, and the emptied fields must not complain at once that they are
        // required.
        await expect(page.getByText('is required')).toHaveCount(0);
        expect(club.mail).toContainEqual({ to: 'sam@example.com', subject: 'New jerseys', text: 'They have come.' });
      });
    });

    test('people visit their team, withdraw an application and subscribe to the calendar', async ({
      page,
      signInAs,
      running,
    }) => {
      const { club, log } = running.service;
      await signInAs('priya@example.com');
      const dialog = page.getByRole('dialog');

      await test.step('a player visits the team', async () => {
        await page.getByRole('link', { name: 'Harbour Herons', exact: true }).click();
        await expect(page.getByRole('tab', { name: 'Next Event' })).toHaveAttribute('aria-selected', 'true');
        await expect(page.getByRole('region', { name: 'Activity' })).toBeVisible();
        // Counts the requests for scores in the service's log. None may be made before "Previous
        // Event" is opened, and opening it a second time must use what was read the first time.
        const scores = () => log.filter((line) => /score/i.test(line)).length;
        expect(scores()).toBe(0);
        for (const name of ['Previous Event', 'Next Event', 'Previous Event'])
          await page.getByRole('tab', { name }).click();
        await expect(page.getByRole('heading', { name: 'Results' })).toBeVisible();
        await expect.poll(scores).toBe(1);
        // At 390 px the shortcuts are behind a button; at 1280 px they are on the page already.
        if (width === 390) await page.getByRole('button', { name: 'Actions' }).click();
        // The pattern takes in four shortcuts and the filter drops hidden ones, so the check shows
        // both that "View Events" is there and that a player is not offered the other three.
        const shortcuts = page.getByText(/^ ?(Create Event|Import Events|View Events|View Dashboard) ?$/);
        await expect(shortcuts.filter({ visible: true })).toHaveText(['View Events']);
      });

      await test.step('withdraws an application', async () => {
        await page.keyboard.press('Escape');
        await page.getByRole('link', { name: 'Vantreo Logo' }).click();
        await page.getByRole('button', { name: 'View Pending' }).click();
        await page.getByRole('button', { name: 'Cancel Request' }).click();
        await expect(dialog).toContainText('pending membership to Riverside United');
        // Going back must close the dialog and nothing more: the address stays at the home and the
        // application is still there to be cancelled.
        await page.evaluate(() => history.back());
        await expect(dialog).toHaveCount(0);
        await expect(page).toHaveURL('/home');
        await page.getByRole('button', { name: 'Cancel Request' }).click();
        await dialog.getByRole('button', { name: 'Confirm' }).click();
        await expect(page.getByText('Successfully cancelled your pending membership.')).toBeVisible();
        // The application remains in the list with a new state; it is not removed.
        expect(club.teams[1].applications[0].state).toBe(4);
      });

      await test.step('a manager subscribes to the calendar', async () => {
        await signInAs('morgan@example.com', '/calendar');
        await page.getByRole('button', { name: 'Subscribe' }).click();
        // Swaps the scheme and keeps host and port, since calendar programs subscribe through
        // "webcal:".
        const feeds = running.address.replace('http:', 'webcal:');
        await expect(dialog.getByLabel('Subscribe Url')).toHaveValue(`${feeds}/users/1/ical`);
        await dialog.getByRole('combobox').click();
        await page.getByRole('listbox').getByRole('option', { name: 'Harbour Herons' }).click();
        // Replaces `window.open` by a function that notes the address in `window.name`, where the
        // test can read it. It lasts until the page is loaded anew, so it has to come right before
        // the press.
        await page.evaluate(() => Object.assign(window, { open: (address: string) => (window.name = address) }));
        await dialog.getByRole('button', { name: 'Subscribe to Harbour Herons' }).click();
        await expect.poll(() => page.evaluate(() => window.name)).toBe(`${feeds}${TEAM}/ical`);
      });
    });
  });
}
