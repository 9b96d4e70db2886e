/*
 * Checks that the pages stay usable when the service refuses requests, when its data has gaps and
 * when addresses are malformed. Interferences make chosen requests fail or wait, and the tests
 * then look for a message, a way to try again or a sensible page to land on. They also read the
 * service's log and the headers of the browser's requests, to see what was sent as well as what
 * was shown.
 */
import { oneTapLink } from '../../local/identity/one-tap-links';
import { expect, test } from '../support/journey';
import { submitSignIn } from '../support/sign-in';

test('a team opens without its profile and the own places, says so, and stores no city that was typed over', async ({
  page,
  signInAs,
  running: { service },
}) => {
  // Several alerts can be open at once, so the button is looked for within the one that names the
  // missing part.
  const tryAgain = (what: string) =>
    page
      .getByRole('alert')
      .filter({ hasText: `${what} could not be loaded.` })
      .getByRole('button')
      .click();
  for (const path of [/discovery\/profile$/, /memberships\/self$/, /positions$/]) {
    service.interferences.push({ method: 'GET', path, status: 503 });
  }
  await signInAs('morgan@example.com', '/teams/harbour-herons/players');
  await expect(page.getByText('Avery Quinn')).toBeVisible();
  // Emptying the array in place ends the refusals for the service, which holds the same array.
  // They have no limit of their own, so trying again would otherwise fail too.
  service.interferences.length = 0;
  await tryAgain('Your place on this team');
  await tryAgain('The positions');
  await expect(page.getByLabel('Primary Position').first()).toContainText('Right Wing');

  // After three refusals the profile is answered again, which the retry of the team details
  // further down relies on.
  service.interferences.push({ method: 'GET', path: /discovery\/profile$/, status: 503, times: 3 });
  await page.goto('/teams/harbour-herons/events/new');
  await expect(page.getByLabel('Event Title')).toBeFocused();
  await expect(page.getByRole('dialog')).toBeHidden();

  await page.goto('/teams/harbour-herons/edit');
  await page.getByRole('button', { name: 'Team Details' }).click();
  await tryAgain('The team details');
  await expect(page.getByLabel('Description')).toHaveValue(/Tuesday nights/);
  await page.getByRole('combobox', { name: 'City' }).fill('Vancouver');
  // Waiting for the suggestion shows that Vancouver could have been chosen. The text was merely
  // typed, and that is what the save has to object to.
  await expect(page.getByRole('option', { name: /Vancouver/ }).first()).toBeVisible();
  await page.getByRole('button', { name: 'Save Team Settings' }).click();
  await expect(page.getByText('You must choose a city from the drop-down list.')).toBeVisible();
  // The log must not hold a single POST, so the save was stopped in the page and not by the
  // service.
  expect(service.log.filter((line) => line.startsWith('POST'))).toEqual([]);
});

test('a member without a name and an event in an unknown zone can be worked with', async ({
  page,
  signInAs,
  running: { service },
}) => {
  await signInAs('sam@example.com', '/teams/riverside-united/players');
  await expect(page.getByRole('row', { name: 'Ella Park' })).toBeVisible();
  await page.getByRole('row', { name: 'N/A' }).getByRole('button', { name: 'Details' }).click();
  await expect(page.getByText('striker15@example.com')).toBeVisible();

  const friendly = service.club.teams[1].events.find(({ title }) => title.startsWith('Friendly'));
  await page.goto(`/teams/riverside-united/events/${friendly?.id}/edit`);
  // The pattern takes PST as well as PDT, since the season of the event decides which one is
  // shown.
  await expect(page.getByRole('combobox', { name: 'Start Time' })).toHaveValue(/^\d:00 PM P[SD]T$/);
});

test('odd addresses and refusals at the entrance keep nobody waiting', async ({ page, running: { service } }) => {
  // A lone percent sign is no valid escape, and decoding it with decodeURIComponent would throw.
  await page.goto('/vade/abc?pl=%');
  await expect(page.getByRole('alert')).toContainText('does not have the required permissions');

  service.interferences.push({
    path: /insecure\/authorize/,
    status: 401,
    body: { errors: [{ message: 'Who are you?' }] },
  });
  await page.goto('/local/outside-client');
  await page.getByRole('link', { name: 'Connect' }).click();
  await expect(page.getByRole('dialog', { name: 'Error' })).toContainText('Who are you?');

  // The address has the same kind of broken escape, and the destination is no path within the
  // site. The first is shown as typed, the second gives way to the home page.
  await page.goto('/login?email=100%&dest=.x');
  await expect(page.getByLabel('Email')).toHaveValue('100%');
  await submitSignIn(page, 'sam@example.com');
  await expect(page).toHaveURL('/home');

  // Going back from the refusal leads to the page before, also to one that takes a while to open.
  await page.getByRole('link', { name: 'Harbour Herons' }).first().click();
  await expect(page).toHaveURL('/teams/harbour-herons');
  await page.evaluate(() => {
    history.pushState(null, '', '/oauth/authorize');
    // Calling pushState changes the address without telling anybody. The event makes the running
    // program notice it, without the page load that goto would cause.
    dispatchEvent(new PopStateEvent('popstate'));
  });
  await expect(page.getByRole('dialog', { name: 'Error' })).toContainText('Required fields are missing.');
  service.interferences.push({ path: /teams\/harbour-herons$/, delay: 500, times: 1 });
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Harbour Herons' })).toBeVisible();
  await expect(page).toHaveURL('/teams/harbour-herons');

  const referrers: string[] = [];
  // Listening starts before the link is opened, so its first requests are included. Requests
  // without a referrer count as empty, and none may pass on the link's address.
  page.on('request', (request) => referrers.push(request.headers()['referer'] ?? ''));
  await page.goto(oneTapLink(service.club, service.club.people[1], '.x'));
  await expect(page).toHaveURL(/\/login/);
  expect(referrers.filter((address) => address.includes('/vade/'))).toEqual([]);
});
