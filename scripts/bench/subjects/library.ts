/*
 * Measures how the training library opens a category with 300 drills. It opens the filter menu,
 * lets the network settle, and then times the choice of a category until its first row is drawn.
 */
import { addManyDrills } from '../../../local/library/example/many-drills';
import { Figures, Measurement, Visit } from '../measurement';
import { untilShown } from '../until-shown';

const ROW = 'qz-trainora-media-list-item';

export const library: Measurement[] = [
  {
    title: 'A list of 300 drills in the training library',
    fill: (club) => addManyDrills(club, 300),
    measure: manyDrills,
  },
];

async function manyDrills({ page, signInAs }: Visit): Promise<Figures> {
  await signInAs('morgan@example.com', '/vantreo/library/hockey/media/animated-drills/passing');
  await page.getByRole('button', { name: 'Open Filter' }).click();
  await page.waitForLoadState('networkidle');
  // Counted from here on, so pictures of the page before don't matter; the count is read once the
  // last of the 300 rows is attached.
  let pictures = 0;
  page.on('request', (request) => (pictures += Number(request.resourceType() === 'image')));
  const opened = await untilShown(page, ROW, () => page.getByRole('menuitem', { name: 'Skating' }).click());
  await page.locator(ROW).nth(299).waitFor({ state: 'attached' });
  return { 'ms from the menu to its rows': opened, 'pictures asked for without scrolling': pictures };
}
