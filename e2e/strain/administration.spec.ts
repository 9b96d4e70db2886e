/*
 * Fills the service's administration data with hostile texts, opens each administration page and
 * has it judged along with its accessibility barriers. It then refuses single reads of the mailer
 * page, and expects "Try again" to bring the content.
 */
import { named } from '../screens';
import { expect } from '../support/journey';
import { hostile } from './distortions';
import { barriersOf } from './faults';
import { test } from './strained';

test('the administration pages bear hostile texts and refused reads', async ({ page, running, walk, judge }) => {
  const { club, interferences } = running.service;
  // Gives the list a row to distort, and one that can be looked for after the retry.
  club.mailings.push({ subject: 'Spring season', count: 3, created: 'Mar 1, 2026, 9:00 AM' });
  const { suspects, mailings, teamSources } = club;
  // Copies the distorted entries into the existing object, so whoever holds it sees them.
  Object.assign(suspects, hostile(suspects));
  Object.assign(club, hostile({ mailings, teamSources }));

  for (const name of ['spam', 'mailer', 'scripts']) {
    await page.goto(`/local/admin/${name}`);
    await walk.rest();
    await judge(name, await barriersOf(page));
  }

  for (const [path, shown] of [
    [/dropdown/, page.getByRole('option', { name: 'Riverside Soccer Association' })],
    [/getrecentemails/, page.getByRole('row', { name: 'Spring season' })],
  ] as const) {
    // Only the first matching request gets the 503, so the retry can succeed.
    interferences.push({ path, status: 503, times: 1 });
    await page.goto('/local/admin/mailer');
    await walk.take(named('button', 'Try again'));
    await expect(shown).toBeAttached();
    await judge(`mailer without ${path}`);
  }
});
