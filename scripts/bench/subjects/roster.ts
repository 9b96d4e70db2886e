/*
 * Measures a roster of 1,000 members: opening it from the menu, sorting, searching, and how many
 * rows an edit redraws. Each step starts from the page as the one before left it, so the edit
 * changes the first row that the search has left.
 */
import { Locator } from 'playwright-core';
import { addCrowd } from '../../../local/roster/example/members';
import { Figures, Measurement, Visit } from '../measurement';
import { rowsRedrawn } from '../rows-redrawn';
import { untilShown } from '../until-shown';

const ROW = 'qz-roster-row';

export const roster: Measurement[] = [
  { title: 'The roster of a team with 1,000 members', fill: (club) => addCrowd(club, 1000), measure: rosterOfMany },
];

async function rosterOfMany({ page, signInAs }: Visit): Promise<Figures> {
  await signInAs('morgan@example.com', '/teams/harbour-herons');
  await page.getByRole('button', { name: 'Open Menu' }).click();
  await page.waitForLoadState('networkidle');
  const opened = await untilShown(page, ROW, () => page.getByRole('link', { name: 'Players', exact: true }).click());
  const table = page.locator('qz-roster-table').first();
  const sorted = await untilShown(page, ROW, () => table.getByRole('button', { name: 'Name' }).click());
  const found = await untilShown(page, ROW, () => table.getByLabel('Search').fill('chen'));
  const rows = table.getByRole('table');
  return {
    'ms from the menu to its rows': opened,
    'ms to sort it': sorted,
    'ms to search it': found,
    'rows redrawn by an edit': await rowsRedrawn(rows, ROW, () => editName(rows)),
  };
}

async function editName(table: Locator): Promise<void> {
  // Starts listening before the name is filled in, or a quick answer could be missed. The pattern
  // wants an address that ends in a number, as that of a single membership does.
  const saved = table.page().waitForResponse(/memberships\/\d+$/);
  await table.getByLabel('Name', { exact: true }).first().fill('Chen');
  await saved;
  // The edit counts as finished once the saving note has gone too, so redrawing up to then is
  // included.
  await table.getByText('Saving...').waitFor({ state: 'detached' });
}
