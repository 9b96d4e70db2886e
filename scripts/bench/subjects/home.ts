/*
 * Measures how fast the home, a team's past events and a month of the calendar appear. Each entry
 * of the exported list names a function that signs in, drives the page and returns its figures;
 * two entries also fill the club with events. The home is timed by a mark set inside the page, the
 * other two by untilShown.
 */
import { Club } from '../../../local/club';
import { addEventsFrom } from '../../../local/schedule/example/events';
import { HOUR } from '../../../src/app/core/dates/durations';
import { Figures, Measurement, Visit } from '../measurement';
import { untilShown } from '../until-shown';

/**
 * Matches a title only in a table that directly follows another one, so a single table with rows
 * isn't enough.
 */
const ROW = 'qz-events-table + qz-events-table .title';

export const home: Measurement[] = [
  { title: 'Signed in, until the home shows the next event', measure: untilNextEvent },
  {
    title: 'A list of 2,000 past events',
    // Starting 2,001 days back, 2,000 events a day apart end about two days ago, so none is still
    // to come.
    fill: (club) => addEventsFrom(club, Date.now() - 2001 * 24 * HOUR, 2000, 24 * HOUR),
    measure: pastEvents,
  },
  { title: 'A month of 300 events', fill: fillNextMonth, measure: fullMonth },
];

async function untilNextEvent({ page, signInAs }: Visit): Promise<Figures> {
  // Must come before the sign-in, since an init script takes effect only in documents that load
  // afterwards.
  await page.addInitScript(() => {
    new MutationObserver((_, observer) => {
      if (!document.querySelector('qz-event-brief')) return;
      observer.disconnect();
      requestAnimationFrame(() => performance.mark('next event'));
    }).observe(document, { childList: true, subtree: true });
  });
  await signInAs('morgan@example.com');
  await page.waitForFunction(() => performance.getEntriesByName('next event').length > 0);
  return page.evaluate(() => {
    const [{ startTime: shown }] = performance.getEntriesByName('next event');
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    // Files that were still arriving at the mark don't count.
    const loaded = files.filter(({ responseEnd }) => responseEnd < shown);
    return {
      'ms until it shows': shown,
      'kB loaded until then': loaded.reduce((sum, file) => sum + file.encodedBodySize, 0) / 1000,
    };
  });
}

async function pastEvents({ page, signInAs }: Visit): Promise<Figures> {
  await page.setViewportSize({ width: 1280, height: 800 });
  await signInAs('morgan@example.com', '/teams/harbour-herons/events');
  await page.waitForLoadState('networkidle');
  const opened = await untilShown(page, ROW, () => page.getByRole('radio', { name: 'Past' }).click());
  await page.getByRole('button', { name: 'Search' }).click();
  const found = await untilShown(page, ROW, () => page.getByPlaceholder('Search').fill('session 1999'));
  return { 'ms to open it': opened, 'ms to search it': found };
}

function fillNextMonth(club: Club): void {
  const today = new Date();
  // In December, month 12 rolls over to January. 300 events 1.6 hours apart take 480 hours, or 20
  // days, so from the 8th they fit even into a February.
  addEventsFrom(club, +new Date(today.getFullYear(), today.getMonth() + 1, 8), 300, 1.6 * HOUR);
}

async function fullMonth({ page, signInAs }: Visit): Promise<Figures> {
  await signInAs('morgan@example.com', '/calendar');
  await page.waitForLoadState('networkidle');
  const turned = await untilShown(page, '.more:not([aria-hidden])', () =>
    page.getByRole('button', { name: 'Next month' }).click(),
  );
  return { 'ms to turn to it': turned };
}
