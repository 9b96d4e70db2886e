import { test } from './strained';
import { narrowTours, wideTours } from './tours';
import { Typing } from './typing';

test.describe.configure({ timeout: 400_000 });

for (const [name, tour] of Object.entries({ ...narrowTours, ...wideTours })) {
  test.describe(`every screen of ${name}`, () => {
    test.use({ tour });

    test('takes each key that is typed', async ({ page, stops, walk, start, judge }) => {
      const typing = new Typing(page);
      await start();
      for (const stop of stops) {
        await walk.open(stop);
        await judge(stop.name, await typing.faults());
      }
    });
  });
}
