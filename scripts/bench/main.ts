// Opens the production build as someone with a slow machine would, and prints the medians of several visits.
import { readFile, readdir, writeFile } from 'node:fs/promises';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';
import { chromium } from 'playwright-core';
import { signIn } from '../../e2e/support/sign-in';
import { startService } from '../../local/server';
import { chromium as program } from '../chromium';
import { Figures, Measurement } from './measurement';
import { subjects } from './subjects';

const VISITS = 5;
const TIMES_SLOWER = 4;

/** The named subjects, or all if none is named. */
function chosen(names: string[]): Measurement[] {
  // Looks only at the record's own keys, so that a name like "toString" is refused as well.
  const unknown = names.find((name) => !Object.hasOwn(subjects, name));
  if (unknown) throw new Error(`There is no subject "${unknown}". There are: ${Object.keys(subjects).join(', ')}.`);
  // A subject can hold several measurements, which are joined into one list. They run in the order
  // named, and a subject named twice runs twice.
  return names.length > 0 ? names.flatMap((name) => subjects[name]) : Object.values(subjects).flat();
}

/** Servers send files compressed; so does the local service where it finds them beside the original. */
async function compress(folder: string): Promise<void> {
  const names = await readdir(folder, { recursive: true });
  await Promise.all(
    names
      .filter((name) => /\.(js|css|svg|json)$/.test(name))
      .map(async (name) => {
        const file = `${folder}/${name}`;
        // The compressed copy goes beside its original, which stays as it is.
        await writeFile(`${file}.br`, await promisify(brotliCompress)(await readFile(file)));
      }),
  );
}

/**
 * Sorts in place and takes the middle value, the third of five.
 */
const median = (numbers: number[]) => numbers.sort((a, b) => a - b)[Math.floor(numbers.length / 2)];

/**
 * Comes before the compressing and the browser, so that a misspelt name fails at once.
 */
const measurements = chosen(process.argv.slice(2));
await compress('dist/client');
const browser = await chromium.launch({ executablePath: program() });

/**
 * Gives each measurement a new service and browser context, so that what one visit fills in or
 * changes is gone in the next.
 */
async function visit({ fill, measure }: Measurement): Promise<Figures> {
  const { address, service, stop } = await startService();
  // Fills the club before any page is open, so that the first request already finds the additional
  // data.
  fill?.(service.club);
  const context = await browser.newContext({ baseURL: address, viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  const devTools = await context.newCDPSession(page);
  await devTools.send('Performance.enable');
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: TIMES_SLOWER });
  const figures = await measure({
    page,
    devTools,
    service,
    // Ties signing in to this visit's page and club, so that a measurement need name only the
    // person and where to go.
    signInAs: (email, path) => signIn(page, service.club, email, path),
  });
  await context.close();
  await stop();
  return figures;
}

for (const measurement of measurements) {
  console.log(`\n${measurement.title}`);
  const visits: Figures[] = [];
  while (visits.length < VISITS) visits.push(await visit(measurement));
  // The lines follow the first visit's names, so a measurement must return the same ones each
  // time.
  for (const name of Object.keys(visits[0])) {
    const figure = median(visits.map((figures) => figures[name]));
    console.log(`${figure.toFixed().padStart(8)} ${name}`);
  }
}
await browser.close();
