import { people } from '../screens';
import { test as journey, expect } from '../support/journey';
import { faultsOf } from './faults';
import { addApplication } from './insides';
import { Stop, Tour, narrowTours, stopsOf } from './tours';
import { Walk } from './walk';

interface Strain {
  tour: Tour;
  stops: Stop[];
  walk: Walk;
  /** Opens the client for the tour's role. */
  start(): Promise<void>;
  /** Notes what is wrong with the page and goes on, so that one run tells all. */
  judge(where: string, more?: string[]): Promise<void>;
}

const asideOf = ({ role, root }: Tour) => root + (people[role] ? '/identity/password/change' : '/');

export const test = journey.extend<Strain>({
  tour: [narrowTours['a visitor'], { option: true }],
  viewport: async ({ tour }, use) => use({ width: tour.width, height: 844 }),
  contextOptions: { reducedMotion: 'reduce' },
  actionTimeout: 15_000,
  stops: async ({ running, tour }, use) => use(stopsOf(tour, running)),
  walk: async ({ page, tour }, use) => use(new Walk(page, asideOf(tour))),
  start: async ({ page, running, tour, walk, signInAs }, use) =>
    use(async () => {
      // Nothing that is pressed on the way changes the club.
      running.service.interferences.push({ method: 'DELETE', path: /^\/api/, status: 503 });
      addApplication(running.service.club);
      const email = people[tour.role];
      await (email ? signInAs(email, asideOf(tour)) : page.goto(asideOf(tour)));
      await walk.rest();
    }),
  judge: async ({ page, uncaught }, use) => {
    const found: string[] = [];
    let told = 0;
    await use(async (where, more = []) => {
      const faults = await faultsOf(page);
      const thrown = uncaught.unexpected().slice(told);
      told += thrown.length;
      found.push(...[...new Set([...thrown, ...faults, ...more])].map((fault) => `${where}: ${fault}`));
    });
    expect(found).toEqual([]);
  },
});
