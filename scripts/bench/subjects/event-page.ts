/*
 * Measures an event's page for a team with 1,000 members: opening it from the list, searching its
 * roster and answering for one member. The steps run on the same page, so the answer is given in
 * the roster that the search has narrowed.
 */
import { addCrowd } from '../../../local/roster/example/members';
import { Figures, Measurement, Visit } from '../measurement';
import { rowsRedrawn } from '../rows-redrawn';
import { untilShown } from '../until-shown';

const ROW = 'qz-event-roster tbody tr';

export const eventPage: Measurement[] = [
  { title: 'An event of a team with 1,000 members', fill: (club) => addCrowd(club, 1000), measure: eventOfMany },
];

async function eventOfMany({ page, signInAs }: Visit): Promise<Figures> {
  await signInAs('morgan@example.com', '/teams/harbour-herons/events');
  await page.waitForLoadState('networkidle');
  const game = page.getByRole('link', { name: 'Harbour Herons vs. Lakeside Lynx' }).first();
  const opened = await untilShown(page, ROW, () => game.click());
  // The rest of the page's requests should be over before the search is timed.
  await page.waitForLoadState('networkidle');

  const table = page.getByRole('table', { name: 'Roster' });
  await table.getByRole('button', { name: 'Member' }).click();
  await page.getByRole('button', { name: 'Search the roster' }).click();
  const found = await untilShown(page, ROW, () => page.getByPlaceholder('Search').fill('chen'));
  // Waits for the new summary, so that the rows it redraws count along with the one clicked.
  const redrawn = await rowsRedrawn(table, ROW, async () => {
    const counted = page.waitForResponse(/attendanceSummary$/);
    // Picks a button that isn't pressed yet, so that the click changes an answer.
    await table.getByRole('button', { name: 'Out', pressed: false }).first().click();
    await counted;
  });
  return { 'ms from the list to its rows': opened, 'ms to search it': found, 'rows redrawn by an answer': redrawn };
}
