/*
 * Checks that people learn of a refused save even when the place where it would be shown is out of
 * sight. A table lists pairs of actions, one that sends something and one that turns away from it,
 * and a single test body runs each pair while the service's answer is held back. The remaining
 * tests cover a refusal hidden by an open list and one above the button on a phone, where the
 * message itself has to scroll into view and no notice may repeat it.
 */
import { Page } from '@playwright/test';
import { addManyStats } from '../../local/stats/example';
import { PHONE, choose, chooseFile, press } from '../support/controls';
import { addressOf, answer, cardOf, nextGame } from '../support/event-page';
import { expect, test } from '../support/journey';

const TEAM = '/teams/harbour-herons';
/**
 * The element in which Angular Material shows a plain notice. A check against one string also
 * demands that only one notice is open.
 */
const notices = (page: Page) => page.locator('simple-snack-bar');
const saved = (page: Page) => page.getByRole('table', { name: 'Player Statistic History' });

/** What is sent from a form, and how the person turns away from it before the answer. */
const turnings = [
  {
    what: 'a cash entry whose form is closed',
    address: `${TEAM}/payments`,
    refused: /transactions\/cash$/,
    async send(page: Page) {
      const form = page.getByRole('form', { name: 'Add a transaction' });
      await press(page, 'New Transaction');
      await choose(form, 'Payment', 'Referees');
      await form.getByRole('combobox', { name: 'Player' }).press('Enter');
      await page.getByRole('listbox').getByRole('option').first().click();
      await choose(form, 'Currency', 'CAD');
      await press(form, 'Save');
    },
    // The button that opened the form closes it again, while the request is still unanswered.
    turnAway: (page: Page) => press(page, 'New Transaction'),
    notice: 'The transaction could not be saved. Not now.',
  },
  {
    what: 'a statistic on another page of its table',
    address: `${TEAM}/stats/player-stats`,
    refused: /stats/,
    async send(page: Page) {
      await saved(page).getByRole('button', { name: 'Edit' }).first().click();
      await saved(page).getByRole('textbox', { name: 'Value' }).fill('3');
      await press(saved(page), 'Save');
    },
    // The edited row leaves the table with its page, so it can't show the refusal itself.
    turnAway: (page: Page) => page.getByRole('button', { name: 'Next' }).click(),
    notice: 'The statistic could not be changed. Not now.',
  },
  {
    what: 'the settings in a folded panel',
    address: `${TEAM}/edit`,
    refused: /teams\/harbour-herons/,
    async send(page: Page) {
      await page.getByRole('button', { name: 'Team Details' }).click();
      await press(page, 'Save Team Settings');
    },
    turnAway: (page: Page) => page.getByRole('button', { name: 'Team Details' }).click(),
    notice: 'The team settings could not be saved. Not now.',
  },
  {
    what: 'the event defaults in a folded panel',
    address: `${TEAM}/edit`,
    refused: /event_defaults/,
    async send(page: Page) {
      await press(page, 'Event Defaults');
      await press(page, 'Save Event Defaults');
      // The request goes out after this question has been answered; "No" doesn't call off the
      // save.
      await press(page.getByRole('dialog'), 'No');
    },
    turnAway: (page: Page) => press(page, 'Event Defaults'),
    notice: 'The event defaults could not be saved. Not now.',
  },
  {
    what: 'an import behind another tab',
    address: `${TEAM}/events/import`,
    refused: /events$/,
    async send(page: Page) {
      await page.getByRole('radio', { name: 'Upload CSV' }).click();
      // The sample comes from the running server and is handed to the field as text.
      await chooseFile(page, 'File', await (await page.request.get('/local/samples/team-schedule.csv')).text());
      await press(page, 'Import');
    },
    turnAway: (page: Page) => page.getByRole('radio', { name: 'WebCal' }).click(),
    notice: 'The events could not be imported. Not now.',
  },
];

for (const { what, address, refused, send, turnAway, notice } of turnings) {
  test(`a notice tells that the service refused ${what}`, async ({ page, signInAs, running: { service } }) => {
    // Gives the table of statistics a second page, which "Next" needs in the case that turns away
    // by paging. The other cases just carry the additional entries along.
    addManyStats(service.club, 30);
    await signInAs('morgan@example.com', address);
    // Hides the imported helper of the same name within this test. The empty function is replaced
    // at once, since a promise runs its executor immediately.
    let answer = () => undefined as void;
    const turnedAway = new Promise<void>((resolve) => (answer = resolve));
    await page.route(refused, async (route) => {
      // Some of the patterns also match the addresses that a page reads from, so everything but a
      // POST goes on as usual.
      if (route.request().method() !== 'POST') return route.fallback();
      await turnedAway;
      return route.fulfill({ status: 400, json: { fail: 'Not now.' } });
    });
    await send(page);
    // Has to come between sending and answering: if the refusal arrived first, the form would
    // still be there to show it, and the notice would go untested.
    await turnAway(page);
    answer();
    // The expected text joins the app's own sentence with the reason from the answer, here "Not
    // now."
    await expect(notices(page)).toHaveText(notice);
  });
}

test('a notice tells of a refusal that an open list covers', async ({ page, signInAs, running: { service } }) => {
  const [herons] = service.club.teams;
  await signInAs('sam@example.com', addressOf(herons, nextGame(herons)));
  const card = cardOf(page, 'Sam Okafor');
  await answer(card, 'In');
  const items = card.getByRole('combobox', { name: 'Bringing' });
  // The field opens up only once the person's answer is in, so the list can't be opened before
  // that.
  await expect(items).toBeEnabled();
  service.interferences.push({ method: 'POST', path: /assignments/, status: 400, body: { fail: 'Not now.' } });
  await items.press('Enter');
  await page.getByRole('option', { name: 'Oranges' }).click();
  await expect(notices(page)).toHaveText('What Sam Okafor brings could not be saved. Not now.');
});

test.describe('on a phone', () => {
  test.use(PHONE);

  test('a refusal above the button comes into view, and no notice repeats it', async ({ page, signInAs, running }) => {
    const { interferences } = running.service;
    await signInAs('morgan@example.com', `${TEAM}/edit`);
    await page.getByRole('button', { name: 'Team Details' }).click();
    // There is one entry for each press: the first save is refused, the second is only delayed and
    // then succeeds.
    interferences.push(
      { method: 'POST', path: /herons$/, status: 400, body: { fail: 'Not now.' }, times: 1 },
      // Slower than a notice of the refusal would be.
      { method: 'POST', path: /herons$/, delay: 2000, times: 1 },
    );
    await press(page, 'Save Team Settings');
    // The test doesn't scroll after the press, so the page itself has to bring the message into
    // view.
    await expect(page.getByText('Not now.')).toBeInViewport();
    await press(page, 'Save Team Settings');
    await expect(notices(page)).toHaveText('You have successfully updated your team!');
  });
});
