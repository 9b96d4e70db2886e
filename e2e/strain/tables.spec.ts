import { readdirSync, readFileSync } from 'node:fs';
import { screensOf, statesWithoutScreen } from '../screens';
import { expect, test } from '../support/journey';
import { dialogsNotOpened, insides } from './insides';
import { narrowTours, stopsOf, wideTours } from './tours';

/** What the pattern's group finds in the client's files. */
const declared = (files: RegExp, pattern: RegExp): string[] =>
  readdirSync('src/app', { recursive: true, encoding: 'utf8' })
    .filter((file) => files.test(file))
    .flatMap((file) => [...readFileSync(`src/app/${file}`, 'utf8').matchAll(pattern)].map(([, name]) => name));

test('the tables have every state and every dialog', ({ running }) => {
  const states = Object.values(screensOf(running)).flatMap((area) => area.map(({ state }) => state));
  expect([...states, ...statesWithoutScreen].sort()).toEqual(declared(/\bstates\.ts$/, /\bname: '(.+?)'/g).sort());

  const toured = Object.values({ ...narrowTours, ...wideTours }).flatMap((tour) =>
    tour.only ? [] : stopsOf(tour, running),
  );
  const shown = toured.flatMap(({ shows }) => shows ?? []);
  expect(shown, 'Each inside is on a screen that its role gets to see').toHaveLength(insides.length);
  const dialogs = declared(/(?<!\.spec)\.ts$/, /selector: '(.+?)'(?=.* extends Dialog\b)/gs);
  expect(dialogs.filter((dialog) => !shown.includes(dialog)).sort()).toEqual(dialogsNotOpened);
});
