/*
 * Measures the history of 10,000 player statistics: opening it from the menu, sorting, searching,
 * and what saving one value costs. That cost is given as rows redrawn in the page and as lists
 * requested again from the service, whose log is compared before and after.
 */
import { addManyStats } from '../../../local/stats/example';
import { Figures, Measurement, Visit } from '../measurement';
import { rowsRedrawn } from '../rows-redrawn';
import { untilShown } from '../until-shown';

const ROW = 'qz-stat-history tbody';

export const stats: Measurement[] = [
  { title: '10,000 player statistics', fill: (club) => addManyStats(club, 10_000), measure: historyOfMany },
];

async function historyOfMany({ page, service, signInAs }: Visit): Promise<Figures> {
  await signInAs('morgan@example.com', '/teams/harbour-herons/stats');
  await page.getByRole('button', { name: 'Actions' }).click();
  await page.waitForLoadState('networkidle');
  const opened = await untilShown(page, ROW, () => page.getByRole('menuitem', { name: 'Edit player stats' }).click());
  const table = page.getByRole('table', { name: 'Player Statistic History' });
  const sorted = await untilShown(page, ROW, () => table.getByRole('button', { name: 'Player' }).click());
  const found = await untilShown(page, ROW, () => page.getByLabel('Search').fill('mar 2024'));

  // Marks the end of the log before the save. If it holds 40 lines now, only those from index 40
  // on are counted below, and of them only GET requests whose path ends in _stats, with or without
  // a query.
  const asked = service.log.length;
  const redrawn = await rowsRedrawn(table, 'tbody', async () => {
    await table.getByRole('button', { name: 'Edit' }).first().click();
    await table.getByRole('textbox', { name: 'Value' }).fill('3');
    await table.getByRole('button', { name: 'Save' }).click();
    await page.getByText('Player Statistic saved successfully!').waitFor();
  });
  return {
    'ms from the menu to its rows': opened,
    'ms to sort them': sorted,
    'ms to search them for a month': found,
    'rows redrawn by a save': redrawn,
    'lists read by it': service.log.slice(asked).filter((line) => /^GET .*_stats(\?|$)/.test(line)).length,
  };
}
