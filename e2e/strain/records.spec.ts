/*
 * Walks through each tour while the service's answers are distorted, and has every stop judged.
 * Hostile texts are tried on narrow and wide tours alike, together with the accessibility
 * barriers. Incomplete records are tried on the narrow ones only, where the walk must still end at
 * the stop's address.
 */
import { Step } from '../screens';
import { expect } from '../support/journey';
import { hostile, sparse } from './distortions';
import { barriersOf } from './faults';
import { test } from './strained';
import { narrowTours, wideTours } from './tours';

// One test visits all the stops of a tour, hence the long limit.
test.describe.configure({ timeout: 400_000 });

/** A dialog's own element has no box. */
const whole =
  (selector: string): Step =>
  (page) =>
    page.locator(`${selector}, ${selector} > *`);

for (const [name, tour] of Object.entries({ ...narrowTours, ...wideTours })) {
  test.describe(`every screen of ${name}`, () => {
    test.use({ tour });

    test('bears hostile texts, and has no serious barrier', async ({ page, running, stops, walk, start, judge }) => {
      const { service } = running;
      // Set before `start`, so that even the first answers are distorted.
      service.distort = hostile;
      service.club.chat = hostile(service.club.chat);
      await start();
      for (const stop of stops) {
        await walk.open(stop);
        await expect(page).toHaveURL(stop.address);
        if (stop.shows) await expect(walk.targetOf(whole(stop.shows)), stop.name).toBeVisible();
        await judge(stop.name, await barriersOf(page));
      }
    });

    // A tour that isn't among the narrow ones gets an empty list, and so no further tests.
    for (const [records, distort] of name in narrowTours ? Object.entries(sparse) : []) {
      test(`bears ${records}`, async ({ page, running, stops, walk, start, judge }) => {
        running.service.distort = distort;
        await start();
        for (const stop of stops) {
          await (stop.shows ? walk.approach(stop) : walk.open(stop));
          await judge(stop.name, page.url().endsWith(stop.address) ? [] : [`Led to ${page.url()}`]);
        }
      });
    }
  });
}
