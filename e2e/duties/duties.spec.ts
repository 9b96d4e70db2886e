/*
 * Takes a team's items through their whole life, from being made and assigned to being reported as
 * brought or forgotten, with a manager and a player on separate pages. The tests hold the
 * service's live team and game objects and change them in place, to move a game into the past or
 * to undo assignments, and the page sees this once it loads again. The steps of the long test
 * depend on one another: the report at its end needs the two assignments made before it, in that
 * order.
 */
import { Locator } from '@playwright/test';
import { comingTo } from '../../local/duties/assignments';
import { HOUR } from '../../src/app/core/dates/durations';
import { press } from '../support/controls';
import { addressOf, answer, cardOf, nextGame, rowOf } from '../support/event-page';
import { expect, test } from '../support/journey';

const ITEMS = '/teams/harbour-herons/refreshments-and-gear';

/** Picks an item under "Bringing", and closes the list, whether or not the service has taken it yet. */
async function bring(place: Locator, item: string): Promise<void> {
  const [page, select] = [place.page(), place.getByRole('combobox', { name: 'Bringing' })];
  // Pressing a key does not itself wait for the control to be enabled, so an early Enter would be
  // lost.
  await expect(select).toBeEnabled();
  await select.press('Enter');
  await page.getByRole('option', { name: item }).click();
  // Picking an option leaves the list open, since several items can be picked in turn; leaving the
  // field is what closes it.
  await select.press('Tab');
  await expect(page.getByRole('listbox')).toBeHidden();
  await expect(select).toContainText(item);
}

for (const width of [390, 1280]) {
  // The width is part of the title because two tests in a file may not share one.
  test(`items are made, handed out, brought or forgotten, and counted, at ${width} px`, async ({
    page,
    signInAs,
    anotherPage,
    running: { service },
  }) => {
    const [herons] = service.club.teams;
    const game = nextGame(herons);
    await page.setViewportSize({ width, height: 800 });

    await test.step('a manager makes one for the service to assign, and one for volunteers', async () => {
      await signInAs('morgan@example.com', ITEMS);
      const form = cardOf(page, 'New Item');
      await press(page.getByRole('main'), 'New');
      await form.getByLabel('Item Name').fill('Water');
      // Six characters twenty times over make 120, beyond the 100 allowed.
      await form.getByLabel('Description').fill('Cold. '.repeat(20));
      await press(form, 'Show Options');
      await form.getByLabel('Automatically assign this item?').check();
      await form.getByLabel('Before Event').fill('30');
      await press(form, 'Save');
      await expect(form.getByRole('alert')).toContainText('at most 100 characters');
      await form.getByLabel('Description').fill('Cold.');
      await expect(form.getByRole('alert')).toBeHidden();
      await press(form, 'Save');
      await expect(cardOf(page, 'Water')).toContainText('Auto Assignment');

      await press(page.getByRole('main'), 'New');
      await form.getByLabel('Item Name').fill('bananas');
      await form.getByLabel('Description').fill('A bunch.');
      await press(form, 'Show Options');
      await form.getByLabel('Allow volunteers to bring this item').check();
      await press(form, 'Save');
      await expect(cardOf(page, 'bananas')).toContainText('Volunteers');
      await press(cardOf(page, 'Jerseys'), 'Delete');
      // Proves three things at once: "Jerseys" is gone, nothing else is left over, and sorting
      // ignores case. By character codes, the lower-case "bananas" would come after "Water".
      await expect(page.getByRole('main').getByRole('heading', { level: 2 })).toHaveText([
        'bananas',
        'Oranges',
        'Pucks and cones',
        'Water',
      ]);
    });

    await test.step('a player volunteers, and may only look at the items', async () => {
      const player = await anotherPage('sam@example.com', addressOf(herons, game));
      // The size set on the manager's page does not carry over to this one.
      await player.setViewportSize({ width, height: 800 });
      const summary = cardOf(player, 'Refreshments & Gear').getByRole('definition');
      // One item already has somebody, and the pattern leaves open who. The last entry is the one
      // that changes when the player volunteers for the bananas.
      await expect(summary).toHaveText(['No one assigned.', 'No one assigned.', /^(?!No one)/, 'No one assigned.']);
      await answer(cardOf(player, 'Sam Okafor'), 'In');
      await bring(cardOf(player, 'Sam Okafor'), 'bananas');
      await expect(summary.last()).toHaveText('Sam Okafor');
      await player.getByRole('combobox', { name: 'Bringing' }).press('Enter');
      await expect(player.getByRole('option', { name: 'Water' })).toBeDisabled();
      // At first the service takes the item back, but its answer gets lost.
      herons.dutyAssignments.pop();
      service.interferences.push({ method: 'DELETE', path: /assignments/, status: 504, times: 1 });
      // The list stays open, so each click toggles the item: off, on, off, on. The first removal
      // meets the 504 with the record already gone, and must still show as done; the second
      // reaches the service undisturbed. Ending on "Sam Okafor" leaves the assignment that the
      // report needs later.
      for (const bringing of ['No one assigned.', 'Sam Okafor', 'No one assigned.', 'Sam Okafor']) {
        await player.getByRole('option', { name: 'bananas' }).click();
        await expect(summary.last()).toHaveText(bringing);
      }

      await player.goto(ITEMS);
      await expect(cardOf(player, 'bananas')).toContainText('Volunteers');
      await expect(player.getByRole('button', { name: /^(New|Edit|Delete)$/ })).toHaveCount(0);
    });

    await test.step('the manager gives him another', async () => {
      await page.goto(addressOf(herons, game));
      await press(rowOf(page, 'Sam Okafor'), 'Show Details');
      await bring(page.getByRole('dialog'), 'Pucks and cones');
    });

    await test.step('the report says what he brought and forgot, and the history counts it', async () => {
      const hoursAgo = (hours: number) => new Date(Date.now() - hours * HOUR).toISOString();
      // Turns the upcoming game into one that ended two days ago, so that after the reload the
      // page asks what was brought.
      Object.assign(game, { start_time: hoursAgo(50), end_time: hoursAgo(48) });
      await page.reload();
      const choice = (item: string, name: string) =>
        page.getByRole('radiogroup', { name: `Sam Okafor, ${item}` }).getByRole('radio', { name });
      service.interferences.push({ method: 'POST', path: /assignments/, status: 500, times: 1 });
      await choice('bananas', 'Brought').click();
      await expect(page.getByRole('row', { name: 'bananas' }).getByRole('alert')).toContainText('500');
      // A refused answer must not stay ticked, or the manager would take it for saved.
      await expect(choice('bananas', 'Brought')).not.toBeChecked();
      await choice('bananas', 'Brought').click();
      await choice('Pucks and cones', 'Forgot').click();
      // The last two records are the bananas and then the pucks and cones, in the order in which
      // they were assigned. Polled, as the clicks don't wait for the service.
      await expect.poll(() => herons.dutyAssignments.slice(-2).map(({ status }) => status)).toEqual([1, 2]);

      await page.goto(ITEMS);
      // The cells hold the times brought and then the times forgotten, so one answer of each kind
      // gives 1 and 0 for the bananas, 0 and 1 for the other.
      for (const [item, counts] of Object.entries({ bananas: ['1', '0'], 'Pucks and cones': ['0', '1'] })) {
        await press(cardOf(page, item), 'See History');
        await expect(cardOf(page, item).getByRole('row', { name: 'Sam Okafor' }).getByRole('cell')).toHaveText(counts);
        await press(cardOf(page, item), 'Back');
      }
    });
  });
}

test('a game that nobody looked at beforehand has its assignments, and takes more afterwards', async ({
  page,
  signInAs,
  running: { service },
}) => {
  const [herons] = service.club.teams;
  const [game] = herons.events;
  const name = comingTo(herons, game).at(-1)?.player_name ?? '';
  herons.dutyAssignments.length = 0;
  // With the assignments emptied and this set back to 0, the jerseys expected below can only have
  // been assigned after this point.
  for (const settings of herons.dutySettings.values()) settings.assignedUntil = 0;

  await signInAs('morgan@example.com', addressOf(herons, game));
  await expect(page.getByRole('radiogroup', { name: 'Jerseys' })).toBeVisible();
  await press(rowOf(page, name), 'Show Details');
  // Holds the answer back, so that the dialog can be closed while the request is still under way;
  // the new item must appear in the report all the same.
  service.interferences.push({ method: 'POST', path: /assignments/, delay: 1000 });
  await bring(page.getByRole('dialog'), 'Oranges');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('radiogroup', { name: `${name}, Oranges` })).toBeVisible();
});
