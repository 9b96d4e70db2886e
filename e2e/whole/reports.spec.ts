/*
 * Checks what the app reports to outside services: page views, the person and crashes, including a
 * crash during the start, but no sign-in token. The reports are read from the club's record of
 * them.
 */
import { oneTapLink } from '../../local/identity/one-tap-links';
import { expect, test } from '../support/journey';

test('outside services hear what people do and what fails, but never a sign-in token', async ({
  page,
  uncaught,
  running: {
    service: { club },
  },
}) => {
  const link = oneTapLink(club, club.people[1], 'team.players', { team_token: 'harbour-herons' });
  // '/a/b?c' would split into '', 'a', 'b' and 'c', so index 2 takes the second part of the path.
  const token = link.split(/[/?]/)[2];
  await page.goto(link);
  await expect(page).toHaveURL('/teams/harbour-herons/players');
  await page.getByRole('link', { name: 'Vantreo Logo' }).click();
  // No failure, so nobody hears of it.
  const harmless = 'ResizeObserver loop completed with undelivered notifications.';
  await page.evaluate((message) => void dispatchEvent(new ErrorEvent('error', { message })), harmless);
  uncaught.allow(/Lost at/);
  // The timer lets evaluate() finish first, so the rejection stays unhandled in the page. The
  // message holds the link, token included.
  await page.evaluate((address) => void setTimeout(() => Promise.reject(new Error(`Lost at ${address}`))), link);

  const heard = () => JSON.stringify(club.reported);
  await expect.poll(heard, { timeout: 20_000 }).toContain('"crash":');
  await expect.poll(heard).toContain('"page":');
  await expect.poll(heard, { timeout: 20_000 }).toContain('sam@example.com');
  expect(heard()).toContain('Lost at ');
  // Comes last, because a missing token means nothing until the reports have arrived.
  expect(heard()).not.toContain(token);
});

test('an error that keeps the first screen from coming is reported too', async ({ page, uncaught, running }) => {
  uncaught.allow(/Lost at the start/);
  await page.addInitScript(() => {
    history.replaceState = () => {
      throw new Error('Lost at the start');
    };
  });
  await page.goto('/');
  await expect.poll(() => JSON.stringify(running.service.club.reported)).toContain('Lost at the start');
});
