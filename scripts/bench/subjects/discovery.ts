/*
 * Measures a search for teams near a city that finds 1,000 of them, first until cards show and
 * then while a name filter narrows and widens the list.
 */
import { addManyOpenTeams } from '../../../local/discovery/open-teams';
import { Figures, Measurement, Visit } from '../measurement';
import { untilShown } from '../until-shown';

const CARD = 'qz-found-team';

export const discovery: Measurement[] = [
  { title: 'A search that finds 1,000 teams', fill: (club) => addManyOpenTeams(club, 1000), measure: manyTeams },
];

async function manyTeams({ page }: Visit): Promise<Figures> {
  await page.goto('/discovery/home');
  await page.getByLabel('City').fill('Toronto, Ontario');
  const found = await untilShown(page, CARD, () => page.getByRole('option').first().click());
  // Counting starts at 0, so this is the thousandth card. Filtering is timed only with the full
  // list in place.
  await page.locator(CARD).nth(999).waitFor({ state: 'attached', timeout: 120_000 });
  // Sets the field and times the result within the page, so that Playwright's messages to the
  // browser aren't part of it.
  const filter = (text: string) =>
    page.getByLabel('Team', { exact: true }).evaluate(async (field: HTMLInputElement, value) => {
      const start = performance.now();
      field.value = value;
      field.dispatchEvent(new Event('input'));
      // A timeout set in a frame callback runs after that frame is drawn.
      await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)));
      return performance.now() - start;
    }, text);
  return {
    'ms from the city to the first cards': found,
    'ms to filter them': await filter('hawk'),
    'ms to show all again': await filter(''),
  };
}
