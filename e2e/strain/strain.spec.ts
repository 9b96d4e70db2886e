import { readdirSync, readFileSync } from 'node:fs';
import { test as journey, expect } from '../support/journey';
import { Role, Screen, people, screensOf, statesWithoutScreen } from '../screens';
import { distortions, hostile } from './distortions';
import { barriersOf, faultsOf } from './faults';
import { Walk } from './walk';

interface Strain {
  role: Role;
  screens: Screen[];
  /** Opens the client for the role. */
  start(): Promise<Walk>;
  /** Notes what is wrong with the page and goes on, so that one run tells all. */
  judge(where: string, more?: string[]): Promise<void>;
}

const test = journey.extend<Strain>({
  role: ['visitor', { option: true }],
  screens: async ({ running, role }, use) =>
    use(Object.values(screensOf(running)).flatMap((area) => area.filter(({ roles }) => roles.includes(role)))),
  start: async ({ page, role, signInAs }, use) =>
    use(async () => {
      const email = people[role];
      const aside = email ? '/identity/password/change' : '/';
      const walk = new Walk(page, aside);
      await (email ? signInAs(email, aside) : page.goto(aside));
      await walk.rest();
      return walk;
    }),
  judge: async ({ page, uncaught }, use) => {
    const found: string[] = [];
    let told = 0;
    await use(async (where, more = []) => {
      const faults = await faultsOf(page);
      const thrown = uncaught.unexpected().slice(told);
      told += thrown.length;
      found.push(...[...new Set(thrown), ...faults, ...more].map((fault) => `${where}: ${fault}`));
    });
    expect(found).toEqual([]);
  },
});

test.use({ viewport: { width: 390, height: 844 }, contextOptions: { reducedMotion: 'reduce' }, actionTimeout: 15_000 });
test.describe.configure({ timeout: 400_000 });

test('the table of screens has every state', ({ running }) => {
  const files = readdirSync('src/app', { recursive: true, encoding: 'utf8' }).filter((file) =>
    /\bstates\.ts$/.test(file),
  );
  const declared = files.flatMap((file) =>
    [...readFileSync(`src/app/${file}`, 'utf8').matchAll(/\bname: '(.+?)'/g)].map(([, name]) => name),
  );
  const listed = Object.values(screensOf(running)).flatMap((area) => area.map(({ state }) => state));
  expect([...listed, ...statesWithoutScreen].sort()).toEqual(declared.sort());
});

/** More often than any screen asks. */
const OFTEN = 1000;

/** The same read of another record counts as the same. */
const kindOf = (line: string) => line.split(/[ ?]/)[1].replace(/\/\d+(?=\/|$)/g, '/\\d+');

for (const role of Object.keys(people) as Role[]) {
  test.describe(`every screen of a ${role}`, () => {
    test.use({ role });

    test('has no serious barrier', async ({ page, screens, start, judge }) => {
      const walk = await start();
      for (const screen of screens) {
        await walk.open(screen);
        await expect(page).toHaveURL(screen.address);
        await judge(screen.state, await barriersOf(page));
      }
    });

    for (const [name, distort] of Object.entries(distortions)) {
      test(`bears ${name}`, async ({ page, running: { service }, screens, start, judge }) => {
        service.distort = distort;
        if (distort === hostile) service.club.chat = hostile(service.club.chat);
        const walk = await start();
        for (const screen of screens) {
          await walk.open(screen);
          await judge(screen.state, page.url().endsWith(screen.address) ? [] : [`Led to ${page.url()}`]);
        }
      });
    }

    test('bears each of its reads being refused', async ({ page, running: { service }, screens, start, judge }) => {
      const walk = await start();
      const refused = new Set<string>();
      for (const screen of screens) {
        await walk.open(screen);
        await expect(page).toHaveURL(screen.address);
        const reads = [...new Set(service.log.filter((line) => line.startsWith('GET ')).map(kindOf))];
        const fresh = reads.filter((read) => !refused.has(read));
        if (fresh.length > 0) await walk.stepAside();
        for (const read of fresh) {
          const path = new RegExp(`^${read}(\\?|$)`);
          const refusal = { method: 'GET' as const, path, status: 503, times: OFTEN };
          service.interferences.push(refusal);
          await walk.provoke(screen, () => refusal.times < OFTEN);
          await judge(`${screen.state} without ${read}`);
          // One that the screen before had sent late is left for the next screen that sends it.
          if (refusal.times < OFTEN) refused.add(read);
          service.interferences.length = 0;
          await walk.stepAside();
        }
        service.log.length = 0;
      }
      expect([...refused]).toContain('/api/v1/teams/harbour-herons/positions');
    });
  });
}
