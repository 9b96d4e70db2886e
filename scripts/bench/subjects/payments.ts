/*
 * Measures a team's payments with 5,000 transactions: opening them from the menu, sorting by
 * player and searching. The steps share one page and build on each other, so the search runs on
 * the list as sorted.
 */
import { addManyTransactions } from '../../../local/payments/example';
import { Figures, Measurement, Visit } from '../measurement';
import { untilShown } from '../until-shown';

const ROW = 'tbody[qzTransactionRow]';

export const payments: Measurement[] = [
  {
    title: 'The payments of a team with 5,000 transactions',
    fill: (club) => addManyTransactions(club, 5000),
    measure: manyTransactions,
  },
];

async function manyTransactions({ page, signInAs }: Visit): Promise<Figures> {
  await signInAs('morgan@example.com', '/teams/harbour-herons');
  await page.getByRole('button', { name: 'Open Menu' }).click();
  await page.waitForLoadState('networkidle');
  const opened = await untilShown(page, ROW, () => page.getByRole('link', { name: 'Payments', exact: true }).click());
  const list = page.locator('qz-team-transactions-list');
  // untilShown reacts to added elements, so this ends when a matching row is inserted after the
  // click, not at the rows already there.
  const sorted = await untilShown(page, ROW, () => list.getByRole('button', { name: 'Player', exact: true }).click());
  const found = await untilShown(page, ROW, () => list.getByLabel('Search').fill('theo'));
  return { 'ms from the menu to their rows': opened, 'ms to sort them': sorted, 'ms to search them': found };
}
