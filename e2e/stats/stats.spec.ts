/*
 * Takes a manager, and then a player, through the statistics of one team, at a wide and a narrow
 * window. Each step builds on what the earlier ones left behind: the categories that the first
 * creates are used by the entries of the second and fourth, and the season chosen on the way still
 * filters the totals later. The checks look both at the page and at the objects that the running
 * service holds in memory, which the test also changes directly to set up a season, a withdrawn
 * position and a star. The steps therefore can't be reordered or run alone.
 */
import { Page } from '@playwright/test';
import { eventFile } from '../../local/schedule/event-file';
import { choose, pickDay, press } from '../support/controls';
import { addressOf, cardOf } from '../support/event-page';
import { expect, test } from '../support/journey';

/**
 * The address of the totals. The editor of player statistics lies below it, and a player who asks
 * for that one is expected to end up here.
 */
const STATS = '/teams/harbour-herons/stats';

async function openEditor(page: Page, name: string): Promise<void> {
  // By keyboard: a toast may lie over them.
  await page.getByRole('button', { name: 'Actions' }).press('Enter');
  await page.getByRole('menuitem', { name }).press('Enter');
}

// The team is three hours behind the browser in the one, and sixteen in the other.
for (const [width, timezoneId] of [
  [1280, 'America/Toronto'],
  [390, 'Asia/Tokyo'],
] as const) {
  // Size and zone are both in the title, so that the two runs have different names and a failure
  // tells which one it was.
  test.describe(`at ${width} px in ${timezoneId}`, () => {
    test.use({ viewport: { width, height: 800 }, timezoneId });

    test('a manager sets up categories and enters statistics, and the totals follow', async ({
      page,
      signInAs,
      anotherPage,
      running: { service },
    }) => {
      // This changes the service's own team before anybody signs in, so that the first page
      // already gets the zone and the season.
      const [herons] = service.club.teams;
      herons.team.time_zone = 'America/Vancouver';
      // Both are midnight in Vancouver: Mar 5 at eight hours behind UTC, and Mar 20 at seven,
      // because summer time begins there on Mar 10. In Tokyo the same moments fall in the
      // afternoon, so a calendar that reckoned in the browser's zone would draw the limits
      // elsewhere.
      const [start_date, end_date] = ['2024-03-05T08:00:00.000Z', '2024-03-20T07:00:00.000Z'];
      herons.seasons.push({ id: 9, name: 'March 2024', start_date, end_date });
      const season = page.getByRole('combobox', { name: 'Season' });
      // Locators look the element up anew at each use, so these helpers can be defined before the
      // page is open and still work after each navigation.
      const tile = (name: string) => cardOf(page, 'Record').getByRole('listitem').filter({ hasText: name });
      // The page is a parameter because the last step reads the same table in the player's window.
      // A row's header has a role of its own, so only the cells with values are counted.
      const totalsOf = (where: Page, name: string) =>
        where.getByRole('table', { name: 'Player Statistics' }).getByRole('row', { name }).getByRole('cell');

      await test.step('categories', async () => {
        await signInAs('morgan@example.com', STATS);
        await expect(tile('Wins')).toHaveText('1 Wins');
        await expect(tile('Shots')).toHaveText('25.00 Shots');
        await openEditor(page, "Edit team's stat categories");
        await choose(cardOf(page, 'Add Team Category'), 'Category', 'Ties');
        await press(cardOf(page, 'Add Team Category'), 'Add');
        const ties = page.getByRole('form', { name: 'Ties' });
        // An order of 0 moves the form to the top of the list before anything is saved. The focus
        // has to stay in the field while its form moves, or somebody who is typing would lose
        // their place.
        await ties.getByLabel('Order').fill('0');
        await expect(cardOf(page, 'Team Categories').getByLabel('Name').first()).toHaveValue('Ties');
        await expect(ties.getByLabel('Order')).toBeFocused();
        await press(ties, 'Save');
        await expect(page.getByText('Team Statistic Category saved successfully!')).toBeVisible();

        await openEditor(page, 'Edit player stat categories');
        const form = cardOf(page, 'Add Player Category');
        await form.getByLabel('Category Name').fill('Blocks');
        // The abbreviation is taken on purpose: the first "Add" must be refused with a message,
        // whose "Edit" leads back to the form. The name typed before is kept, so only the
        // abbreviation is filled in again.
        await form.getByLabel('Abbreviation').fill('GP');
        await press(form, 'Add');
        await press(form.getByRole('group', { name: 'The totals have "GP" already.' }), 'Edit');
        await form.getByLabel('Abbreviation').fill('B.');
        await form.getByRole('combobox', { name: 'Positions' }).press('Enter');
        await page.getByRole('option', { name: 'Defence' }).click();
        // Closes the list of positions before "Add" is pressed.
        await form.getByRole('combobox', { name: 'Positions' }).press('Escape');
        await press(form, 'Add');
        await expect(page.getByRole('form', { name: 'Blocks' })).toContainText('Defence');
        // An emptied name shows that the form is ready for another category.
        await expect(form.getByLabel('Category Name')).toHaveValue('');
      });

      await test.step('a team statistic on a day of the team’s calendar', async () => {
        await openEditor(page, "Edit team's stats");
        const form = cardOf(page, 'Add Team Statistic');
        await choose(form, 'Category', 'Ties');
        await form.getByLabel('Value').fill('2');
        // The season comes before the date, as it limits the days that the calendar offers: it
        // starts on Mar 5, so Mar 4 must be disabled.
        await season.selectOption('March 2024');
        await form.getByLabel('Enter date').click();
        await expect(page.getByRole('button', { name: 'Mar 4, 2024' })).toBeDisabled();
        await page.getByRole('button', { name: 'Mar 10, 2024' }).click();
        await press(form, 'Add Team Stat');
        const history = page.getByRole('table', { name: 'Team Statistic History' });
        await expect(history).toContainText('Sun, Mar 10th, 2024');
        // The day is stored as midnight in the team's zone. Summer time begins two hours later on
        // that very day, so the offset is still eight hours. Midnight in Toronto would have given
        // 05:00 UTC, and in Tokyo 15:00 UTC on Mar 9.
        expect(herons.stats.entries.at(-1)?.date).toBe('2024-03-10T08:00:00.000Z');

        await press(history, 'Edit');
        // A value that isn't a number must be refused without closing the row. The date picked
        // next survives the refusal, so correcting the value alone is enough to save both.
        await history.getByRole('textbox', { name: 'Value' }).fill('many');
        // Months count from 0 here, so 2 is March.
        await pickDay(history.getByRole('textbox', { name: 'Date' }), new Date(2024, 2, 20));
        await press(history, 'Save');
        await expect(history.getByRole('alert')).toHaveText('Please give a number as the value.');
        // Measured while the row shows its fields and the message, when it needs the most room:
        // the page may not become wider than the window, which is 390 px in the narrow run.
        expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBeLessThanOrEqual(width);
        await history.getByRole('textbox', { name: 'Value' }).fill('3');
        await press(history, 'Save');
        await expect(history).toContainText('Wed, Mar 20th, 2024');
      });

      await test.step('the totals by season', async () => {
        await page.getByRole('link', { name: 'View stats' }).press('Enter');
        // March 2024 is still chosen. The ties are dated on its last day and count all the same,
        // and they come first because of the order 0 saved earlier. The win lies outside the
        // season, so it drops to 0 until "All-Time" brings it back.
        await expect(cardOf(page, 'Record').getByRole('listitem').first()).toHaveText('3 Ties');
        await expect(tile('Wins')).toHaveText('0 Wins');
        await expect(cardOf(page, 'Record')).toContainText('Manually Entered - Mar 20th, 2024');
        // A list of texts also fixes the number of cells, so a missing or an extra column fails
        // too.
        await expect(totalsOf(page, 'Morgan Reyes')).toHaveText(['0', '0', '0', '0', '0']);
        await season.selectOption('All-Time');
        await expect(tile('Wins')).toHaveText('1 Wins');
      });

      await test.step('a player statistic in a report, corrected on the players’ page', async () => {
        await page.goto(addressOf(herons, herons.events[0]));
        const form = cardOf(page, 'Add Player Statistic');
        await choose(form, 'Player', 'Sam Okafor');
        await choose(form, 'Category', 'Save Percentage');
        await choose(form, 'Position', 'Goalie');
        await form.getByLabel('Value').fill('7');
        await press(form, 'Add Membership Stat');
        const history = page.getByRole('table', { name: 'Player Statistic History' });
        await expect(history.getByRole('row', { name: 'Sam Okafor Save Percentage Goalie 7' })).toBeVisible();
        // Two fields remain of the three: the player is kept for the next entry, the category is
        // empty, and the position has gone with it.
        await expect(form.getByRole('combobox')).toHaveText(['Sam Okafor', '']);

        await page.goto(`${STATS}/player-stats`);
        // The two words aren't next to each other in "Sam Okafor Save Percentage", so the search
        // has to match them separately.
        await page.getByLabel('Search').fill('sam percentage');
        await expect(page.getByText('Showing 1 to 1 of 1 Membership Stats')).toBeVisible();
        await press(history, 'Edit');
        // Blocks was set up with Defence as its position in the first step. The next step needs an
        // entry with just this pair.
        await history.getByRole('combobox', { name: 'Category' }).selectOption('Blocks');
        await history.getByRole('combobox', { name: 'Position' }).selectOption('Defence');
        await press(history, 'Save');
        await expect(page.getByText('Player Statistic saved successfully!')).toBeVisible();
      });

      await test.step('a position that has left its category goes with the next save', async () => {
        const { memberCategories, memberEntries } = herons.stats;
        // Changes the category behind the page's back, so the entry now has a position that its
        // category doesn't offer. Only the reload brings this to the page.
        Object.assign(memberCategories.find(({ name }) => name === 'Blocks') ?? {}, { positions: ['Goalie'] });
        await page.reload();
        await page.getByLabel('Search').fill('sam blocks defence');
        await expect(page.getByText('Showing 1 to 1 of 1 Membership Stats')).toBeVisible();
        await press(page.getByRole('table', { name: 'Player Statistic History' }), 'Edit');
        await expect(
          page.getByRole('combobox', { name: 'Position' }).getByRole('option', { selected: true }),
        ).toHaveText('No Position');
        // Nothing is edited before saving: the save by itself must drop the old position. The
        // request takes a while to reach the service, hence the polling of its entries.
        await press(page.getByRole('table', { name: 'Player Statistic History' }), 'Save');
        await expect.poll(() => memberEntries.filter(({ position_name }) => position_name === 'Defence')).toEqual([]);
      });

      await test.step('a player sees the totals, and no editor', async () => {
        const player = await anotherPage('sam@example.com', `${STATS}/player-stats`);
        // The player asked for the editor's address and has to land on the totals.
        await expect(player).toHaveURL(STATS);
        await expect(totalsOf(player, 'Sam Okafor').last()).toHaveText('7');
        await expect(player.getByRole('button', { name: 'Actions' })).toBeHidden();

        // The star is given to member 102 before the page is opened, so that its first answer
        // counts it. It shows as 1 at first and as 0 in March 2024, since it was won outside that
        // season.
        Object.assign(eventFile(herons, herons.events[0]).stars[0], { member_id: 102 });
        await player.goto('/teams/harbour-herons/players');
        const stars = player.locator('qz-membership-star-totals');
        await press(stars, 'Stars');
        await expect(stars.getByRole('cell').first()).toHaveText('1');
        await stars.getByLabel('Season').selectOption('March 2024');
        await expect(stars.getByRole('cell')).toHaveText(['0', '0', '0']);
      });
    });
  });
}
