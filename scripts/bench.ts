// Opens the production build as someone with a slow machine would, and prints the medians of several visits.
import { readFile, readdir, writeFile } from 'node:fs/promises';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';
import { CDPSession, Locator, Page, chromium } from 'playwright-core';
import { signIn } from '../e2e/sign-in';
import { startService } from '../local/server';
import { chromium as program } from './chromium';

/**
 * An odd number, so that the median is one of the measured values.
 */
const VISITS = 5;
const TIMES_SLOWER = 4;

interface Visit {
  page: Page;
  devTools: CDPSession;
}

type Figures = Record<string, number>;

/** Each visit has a fresh service and an empty cache. What it gives is printed line by line. */
const subjects: Record<string, (visit: Visit) => Promise<Figures>> = {
  'Until someone can sign in': untilSignIn,
  'The roster of a team with 1,000 members': rosterOfMany,
};

/**
 * Measures the sign-in page from the start of navigation until its email field exists, and adds up
 * what was loaded by then.
 */
async function untilSignIn({ page, devTools }: Visit): Promise<Figures> {
  // Goes on as soon as the answer begins to arrive, so that the wait below sees the field appear
  // rather than the finished page.
  await page.goto('/login', { waitUntil: 'commit' });
  // Asked again and again until the field is there. The result is then the page's own clock, in
  // milliseconds since navigation began.
  const field = await page.waitForFunction(() => document.querySelector('input[type=email]') && performance.now());
  const usable = Number(await field.jsonValue());
  // Read before the field is filled, so that the scripts which typing sets off don't count.
  // ScriptDuration is in seconds, hence the factor of 1000 below.
  const { metrics } = await devTools.send('Performance.getMetrics');
  const scripts = metrics.find(({ name }) => name === 'ScriptDuration');
  // Fails the visit if the field can't in fact be typed into.
  await page.getByLabel('Email').fill('morgan@example.com');

  const { files, firstPaint } = await page.evaluate(() => ({
    files: performance
      .getEntriesByType('resource')
      .map((entry) => entry as PerformanceResourceTiming)
      .map(({ name, responseEnd, encodedBodySize }) => ({ name, responseEnd, encodedBodySize })),
    firstPaint: performance.getEntriesByName('first-contentful-paint')[0].startTime,
  }));
  // Files that arrive later aren't needed to sign in and don't count.
  const needed = files.filter(({ responseEnd }) => responseEnd < usable);
  // Adds up the sizes as sent, which means compressed, and without headers. A kB is 1000 bytes
  // here.
  const kilobytes = (some: typeof files) => some.reduce((sum, file) => sum + file.encodedBodySize, 0) / 1000;
  return {
    'kB of scripts and styles (aim: 180 at most)': kilobytes(needed.filter(({ name }) => /\.(js|css)$/.test(name))),
    'kB of files': kilobytes(needed),
    files: needed.length,
    'ms until something shows': firstPaint,
    'ms until it can be used': usable,
    'ms of these in scripts': (scripts?.value ?? 0) * 1000,
  };
}

/**
 * Opens, sorts and searches a long roster, then edits a name in it. The steps build on each other:
 * the edit is made in the table that the search has left.
 */
async function rosterOfMany({ page }: Visit): Promise<Figures> {
  await signIn(page, 'morgan@example.com');
  await page.goto('/teams/harbour-herons');
  await page.getByRole('button', { name: 'Open Menu' }).click();
  // Lets the page finish its other requests first, so that they don't slow the measured step.
  await page.waitForLoadState('networkidle');
  const opened = await untilRowsShow(page, () => page.getByRole('link', { name: 'Players', exact: true }).click());
  const table = page.locator('qz-roster-table').first();
  const sorted = await untilRowsShow(page, () => table.getByRole('button', { name: 'Name' }).click());
  const found = await untilRowsShow(page, () => table.getByLabel('Search').fill('chen'));
  return {
    'ms from the menu to its rows': opened,
    'ms to sort it': sorted,
    'ms to search it': found,
    'rows redrawn by an edit': await rowsRedrawnByEdit(table.getByRole('table')),
  };
}

/** From what someone does to the first picture with new rows, in milliseconds. */
async function untilRowsShow(page: Page, act: () => Promise<void>): Promise<number> {
  // Not awaited yet: the promise settles only after the action, so waiting here would hang. The
  // page must be listening before the action starts.
  const shown = page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        let start = 0;
        // Capturing on the window comes before the app's own handlers, and only the first event
        // sets the start. Its time stamp runs on the same clock as performance.now(), so the time
        // Playwright needs to find the element is left out.
        addEventListener('click', (event) => (start ||= event.timeStamp), { capture: true });
        addEventListener('input', (event) => (start ||= event.timeStamp), { capture: true });
        new MutationObserver((changes) => {
          const added = changes.flatMap(({ addedNodes }) => [...addedNodes]);
          // Other changes, such as a spinner, are passed over until a row is added.
          if (!added.some(({ nodeName }) => nodeName === 'QZ-ROSTER-ROW')) return;
          // The frame callback runs just before the picture is drawn and the timeout after it, so
          // the drawing is part of the time.
          requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - start)));
        }).observe(document.body, { childList: true, subtree: true });
      }),
  );
  await act();
  return shown;
}

/**
 * Counts the rows that change between an edit of the first name and the end of its saving. A row
 * that changes several times counts once.
 */
async function rowsRedrawnByEdit(table: Locator): Promise<number> {
  // Gives a handle to the set, which stays in the page and goes on filling while the edit runs.
  const redrawn = await table.evaluateHandle((element) => {
    const rows = new Set<Element | null>();
    new MutationObserver((changes) => {
      for (const { target } of changes)
        rows.add((target.parentElement ?? (target as Element)).closest('qz-roster-row'));
    }).observe(element, { attributes: true, characterData: true, childList: true, subtree: true });
    return rows;
  });
  // Starts waiting before the edit, since the answer could otherwise come unnoticed.
  const saved = table.page().waitForResponse(/memberships\/\d+$/);
  await table.getByLabel('Name', { exact: true }).first().fill('Chen');
  await saved;
  // The message goes away after the answer, and the redrawing this causes should count too.
  await table.getByText('Saving...').waitFor({ state: 'detached' });
  return redrawn.evaluate(({ size }) => size);
}

/** Servers send files compressed; so does the local service where it finds them beside the original. */
async function compress(folder: string): Promise<void> {
  // Names from subfolders include their path, so they can be joined to the folder as they are.
  // Files ending in .br don't match the filter, so a second run doesn't compress them again.
  const names = await readdir(folder, { recursive: true });
  await Promise.all(
    names
      .filter((name) => /\.(js|css|svg|json)$/.test(name))
      .map(async (name) => {
        const file = `${folder}/${name}`;
        await writeFile(`${file}.br`, await promisify(brotliCompress)(await readFile(file)));
      }),
  );
}

/**
 * Sorts the numbers in place and takes the middle one: 9, 3, 5, 4 and 7 give 5. Of an even count
 * it takes the upper of the two in the middle.
 */
const median = (numbers: number[]) => numbers.sort((a, b) => a - b)[Math.floor(numbers.length / 2)];

// Must come before the first visit, so that the service finds the compressed files.
await compress('dist/client');
const browser = await chromium.launch({ executablePath: program() });

/**
 * Runs a subject once with its own service and browser context, so that no cache, sign-in or edit
 * carries over to the next visit. The processor is slowed down before the subject opens its first
 * page.
 */
async function visit(subject: (visit: Visit) => Promise<Figures>): Promise<Figures> {
  const { address, stop } = await startService({ members: 1000 });
  const context = await browser.newContext({ baseURL: address, viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  const devTools = await context.newCDPSession(page);
  await devTools.send('Performance.enable');
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: TIMES_SLOWER });
  const figures = await subject({ page, devTools });
  await context.close();
  await stop();
  return figures;
}

for (const [title, subject] of Object.entries(subjects)) {
  console.log(`\n${title}`);
  const visits: Figures[] = [];
  // One visit after another, because visits at the same time would slow each other down.
  while (visits.length < VISITS) visits.push(await visit(subject));
  // The first visit gives the names, so a subject must return the same ones each time.
  for (const name of Object.keys(visits[0])) {
    const figure = median(visits.map((figures) => figures[name]));
    // Rounds to whole numbers and aligns them on the right: 1234.6 is printed as 1235 after four
    // spaces.
    console.log(`${figure.toFixed().padStart(8)} ${name}`);
  }
}
await browser.close();
