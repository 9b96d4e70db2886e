/*
 * Measures the import of a league's CSV file and of a team's calendar file. Both are generated
 * here and handed to the page's file field, while untilShown waits for the preview or the first
 * rows. The league's page gets three files in a row: the first run includes looking up the places,
 * and the later ones use places that it has met before.
 */
import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Page } from 'playwright-core';
import { dayAfter, season } from '../../../local/schedule/import/sample-season';
import { csvOf } from '../../../local/schedule/import/samples';
import { CSVHeaderProperties as Header, leagueColumns } from '../../../src/app/schedule/import/csv/csv-columns';
import { Figures, Measurement, Visit } from '../measurement';
import { untilShown } from '../until-shown';

const PLACES = 50;
const ROW = 'qz-importer-event-row';

export const imports: Measurement[] = [
  { title: "A league's file of 2 MB: 20,000 rows at 50 places", measure: leagueFile },
  { title: 'A calendar of 2,000 events', measure: longCalendar },
];

async function leagueFile({ page, signInAs }: Visit): Promise<Figures> {
  let lookUps = 0;
  page.on('request', (request) => request.url().includes('/geocode/') && lookUps++);
  await signInAs('morgan@example.com', '/leagues/lakeshore-league/upload-schedule');
  // A file on disk: one that is handed to the page would itself keep it busy.
  const folder = await mkdtemp(join(tmpdir(), 'league-'));
  // The file is written before untilShown starts, so making it isn't part of the time.
  const preview = async (rows: number) => {
    const file = join(folder, `${rows}.csv`);
    await writeFile(file, leagueRows(rows));
    return untilShown(page, 'qz-league-schedule-events-table', () => page.locator('[type=file]').setInputFiles(file));
  };
  await page.getByRole('button', { name: 'File' }).waitFor();
  // Must start before the first file. The handle refers to the live object in the page, so reading
  // it later gives the longest task up to then.
  const longestTask = await page.evaluateHandle(watchLongTasks);
  // The entries are computed in this order, and it matters: the look-ups and the longest task are
  // read after the first preview and before the second, so they describe the first alone.
  const figures = {
    'ms to its preview, with the look-ups': await preview(20_000),
    'look-ups': lookUps,
    'ms of the longest task meanwhile': await longestTask.evaluate(({ duration }) => duration),
    'ms for 2,000 rows at known places': await preview(2000),
    'ms for 20,000 rows at known places': await preview(20_000),
  };
  await rm(folder, { recursive: true });
  return figures;
}

function leagueRows(count: number): string {
  const [game] = season(1);
  const short: [string, string][] = [
    [Header.TITLE, 'G'],
    [Header.LOCATION_NAME, 'Rink'],
    [Header.TEAM_ONE, 'A'],
    [Header.TEAM_TWO, 'B'],
  ];
  const rows = Array.from({ length: count }, (_, index) => {
    const day = dayAfter(index % 300);
    // Addresses repeat after 50 rows and days after 300: row 350 is at 1 Elm St again, like row 0,
    // but on day 50.
    const address = `${(index % PLACES) + 1} Elm St, Toronto`;
    // In a Map the last entry for a key wins, so the short texts, days and address replace those
    // of the sample game.
    return new Map([
      ...game,
      ...short,
      [Header.START_DATE, day],
      [Header.END_DATE, day],
      [Header.LOCATION_ADDRESS, address],
    ]);
  });
  return csvOf(leagueColumns, rows);
}

function watchLongTasks() {
  // Browsers report only tasks longer than 50 ms, so this stays 0 when there are none.
  const longest = { duration: 0 };
  new PerformanceObserver((tasks) => {
    for (const { duration } of tasks.getEntries()) longest.duration = Math.max(longest.duration, duration);
  }).observe({ type: 'longtask' });
  return longest;
}

async function longCalendar({ page, signInAs }: Visit): Promise<Figures> {
  await signInAs('morgan@example.com', '/teams/harbour-herons/events/import');
  await page.getByRole('radio', { name: 'WebCal' }).click();
  const listed = await untilShown(page, ROW, () => chooseCalendar(page, 2000));
  // Counted from 0, so this is row 2,000. Waiting for it keeps the arrival of the other rows out
  // of the time to open one.
  await page.locator(ROW).nth(1999).waitFor({ state: 'attached', timeout: 120_000 });
  const edit = page.locator(`${ROW} [title=Edit]`).first();
  return {
    'ms from the file to its first rows': listed,
    'ms to open a row for editing': await untilShown(page, 'input', () => edit.click()),
  };
}

function chooseCalendar(page: Page, count: number): Promise<void> {
  const events = Array.from({ length: count }, (_, index) => {
    const day = dayAfter(index + 1).replaceAll('-', '');
    return `BEGIN:VEVENT\nUID:${index}\nSUMMARY:Game ${index}\nDTSTART:${day}T180000Z\nDTEND:${day}T190000Z\nEND:VEVENT\n`;
  });
  const buffer = Buffer.from(`BEGIN:VCALENDAR\n${events.join('')}END:VCALENDAR\n`);
  return page.locator('[accept=".ics"]').setInputFiles({ name: 'long.ics', mimeType: 'text/calendar', buffer });
}
