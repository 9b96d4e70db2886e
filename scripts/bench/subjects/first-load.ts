/*
 * Measures how long the sign-in page takes until its email field exists, and what was loaded and
 * run by then. The time comes from the page's own clock, which starts with the navigation.
 */
import { Figures, Measurement, Visit } from '../measurement';

export const firstLoad: Measurement[] = [{ title: 'Until someone can sign in', measure: untilSignIn }];

async function untilSignIn({ page, devTools }: Visit): Promise<Figures> {
  await page.goto('/login', { waitUntil: 'commit' });
  // Gives null until the field exists, which makes Playwright ask again, and then the time.
  const field = await page.waitForFunction(() => document.querySelector('input[type=email]') && performance.now());
  const usable = Number(await field.jsonValue());
  const { metrics } = await devTools.send('Performance.getMetrics');
  // Counted in seconds, unlike the other times, so it is multiplied by 1000 below.
  const scripts = metrics.find(({ name }) => name === 'ScriptDuration');
  await page.getByLabel('Email').fill('morgan@example.com');

  const { files, firstPaint } = await page.evaluate(() => ({
    files: performance
      .getEntriesByType('resource')
      .map((entry) => entry as PerformanceResourceTiming)
      .map(({ name, responseEnd, encodedBodySize }) => ({ name, responseEnd, encodedBodySize })),
    firstPaint: performance.getEntriesByName('first-contentful-paint')[0].startTime,
  }));
  // Leaves out files that finish after the field is there, such as those loaded ahead for other
  // pages.
  const needed = files.filter(({ responseEnd }) => responseEnd < usable);
  // Adds the compressed sizes: files of 90,000 and 60,000 bytes make 150 kB.
  const kilobytes = (some: typeof files) => some.reduce((sum, file) => sum + file.encodedBodySize, 0) / 1000;
  return {
    'kB of scripts and styles (aim: 157 at most)': kilobytes(needed.filter(({ name }) => /\.(js|css)$/.test(name))),
    'kB of files': kilobytes(needed),
    files: needed.length,
    'ms until something shows': firstPaint,
    'ms until it can be used': usable,
    'ms of these in scripts': (scripts?.value ?? 0) * 1000,
  };
}
