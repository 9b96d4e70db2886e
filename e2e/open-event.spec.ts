/*
 * Registers an outsider for an open event through the API, then follows the link in the mail and
 * checks that the event counts them as in.
 */
import { expect, test } from './journey';

test('someone from outside the team joins an open event, and is in once they confirm', async ({
  page,
  request,
  running: { service },
}) => {
  const event = service.club.teams[0].events.find(({ is_open_event }) => is_open_event);
  const register = () =>
    request.post(`/api/v1/teams/harbour-herons/events/${event?.id}/register`, {
      headers: { 'API-Version': '1.0.5' },
      data: { name: 'Toni Berg', email: 'toni@example.com', position_name: 'Goalie' },
    });
  expect(await (await register()).json()).toEqual({ ok: { hasError: false } });
  // The same data sent again is also answered under `ok`, but with `hasError` set.
  expect(await (await register()).json()).toMatchObject({ ok: { hasError: true } });

  await page.goto('/local/mail');
  await page.getByRole('article').filter({ hasText: 'Please confirm' }).getByRole('link', { name: 'Open' }).click();
  await expect(page.getByText('Toni Berg: In')).toBeVisible();
});
