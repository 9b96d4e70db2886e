/*
 * Checks how tabs renew, share and end a session once the service stops accepting its token. The
 * tests cause this on the service's side, by setting expiresAt to 0 or removing the sessions, and
 * let the page run into it with its next request. The service's log and the responses seen by the
 * browser then show how often a renewal took place. Pages of one context act as tabs of one
 * browser, with the token in their common localStorage.
 */
import { Page, Route } from '@playwright/test';
import { Club, Person } from '../../local/club';
import { oneTapLink } from '../../local/identity/one-tap-links';
import { button, openMenu, press } from '../support/controls';
import { expect, test } from '../support/journey';

/**
 * Has the form of a line in the service's log, with which it is compared as a whole.
 */
const RENEWAL = 'POST /api/v1/identity/token';

/**
 * The sessions stay in the list, so they can still be renewed. Emptying the list instead rules
 * that out.
 */
const expire = ({ sessions }: Club) => sessions.forEach((session) => (session.expiresAt = 0));

/** Holds back the service's answer to the page's next token request. */
async function holdToken(page: Page) {
  // The empty functions are placeholders. A Promise runs its callback at once, so both names hold
  // the real resolvers before the route is set up.
  let [answered, release] = [() => undefined as void, () => undefined as void];
  const isAnswered = new Promise<void>((resolve) => (answered = resolve));
  const isReleased = new Promise<void>((resolve) => (release = resolve));
  const hold = async (route: Route) => {
    // The request reaches the service without delay, and just the answer waits. Once isAnswered
    // resolves, the service has dealt with the renewal, but the tab does not know it yet.
    const response = await route.fetch();
    answered();
    await isReleased;
    await route.fulfill({ response });
  };
  await page.route('**/identity/token', hold, { times: 1 });
  return { isAnswered, release };
}

test('a token refused in mid-session is renewed once, and each request is sent once more', async ({
  page,
  signInAs,
  running: { service },
}) => {
  await signInAs('morgan@example.com');
  await expect(page.getByRole('link', { name: 'Harbour Herons' })).toBeVisible();
  // Requests left over from the first screen would otherwise mix with those recorded below.
  await page.waitForLoadState('networkidle');
  const answered = { 200: [] as string[], 401: [] as string[] };
  page.on('response', (answer) => {
    if (answer.url().includes('/api/')) answered[answer.status() as 200 | 401].push(answer.url());
  });
  for (const session of service.club.sessions) session.expiresAt = 0;
  // Keeps the renewal open for half a second, so that other refused requests have to wait for it
  // instead of starting their own.
  service.interferences.push({ path: /identity\/token/, delay: 500 });
  service.log.length = 0;

  await page.getByRole('link', { name: 'Vantreo Logo' }).click();
  await expect.poll(() => answered[401].length).toBeGreaterThan(1);
  // Repeats until the requests have been sent again. With a and b refused, and b, a and c
  // answered, c is filtered out and the sorted rest matches. An address answered twice would not.
  await expect(() => {
    const again = answered[200].filter((address) => answered[401].includes(address));
    expect(again.toSorted()).toEqual(answered[401].toSorted());
  }).toPass();
  expect(service.log.filter((line) => line === RENEWAL)).toHaveLength(1);
});

test('when the session can not be renewed, the login screen shows and nothing more is sent', async ({
  page,
  signInAs,
  running: { service },
}) => {
  await signInAs('morgan@example.com');
  // Otherwise the page in place might find out first, and end the session itself.
  await page.goto('about:blank');
  service.club.sessions.length = 0;
  service.log.length = 0;
  await page.goto('/home');
  await expect(page.getByLabel('Password')).toBeVisible();
  await page.waitForLoadState('networkidle');
  expect(service.log).toContain(RENEWAL);
  // Compares the log with itself freed of duplicates, so a request sent twice, the renewal
  // included, makes it fail.
  expect(service.log.toSorted()).toEqual([...new Set(service.log)].toSorted());
});

test('two tabs that open over an expired token both stay signed in', async ({
  page,
  context,
  signInAs,
  running: { service },
}) => {
  await signInAs('morgan@example.com');
  await page.evaluate(() => {
    const token = JSON.parse(localStorage['oAuthToken']);
    // Dates the token back by two hours, 2 * 3600_000 milliseconds, so that the tabs can find it
    // too old as they open.
    localStorage['oAuthToken'] = JSON.stringify({ ...token, obtainedAt: token.obtainedAt - 2 * 3600_000 });
  });
  await page.close();
  for (const session of service.club.sessions) session.expiresAt = 0;
  const renewals: string[] = [];
  context.on('response', (answer) => {
    if (answer.ok() && answer.url().endsWith('/identity/token')) renewals.push(answer.url());
  });

  const tabs = await Promise.all([context.newPage(), context.newPage()]);
  await Promise.all(tabs.map((tab) => tab.goto('/home')));
  for (const tab of tabs) await expect(tab.getByRole('link', { name: 'Harbour Herons' })).toBeVisible();
  // A browser may tell a tab late what another one has stored. The tab then tries too, and its refusal does no harm.
  expect(renewals).toHaveLength(1);

  // The first now finds its token refused, and the second goes on with what the first has put in its place.
  for (const session of service.club.sessions) session.expiresAt = 0;
  // The first tab waits for its roster, and so for its renewal, before the second one clicks. That
  // adds one renewal to the one from above.
  for (const tab of tabs) {
    await tab.getByRole('link', { name: 'Harbour Herons' }).click();
    await expect(tab.getByRole('heading', { name: 'Confirmed Roster' })).toBeVisible();
  }
  expect(renewals).toHaveLength(2);
});

test('a sign-out also ends the session of a tab that is renewing it', async ({
  page,
  context,
  signInAs,
  running: { service },
}) => {
  await signInAs('morgan@example.com');
  const other = await context.newPage();
  await other.goto('/home');
  const team = other.getByRole('link', { name: 'Harbour Herons' });
  await expect(team).toBeVisible();
  // Has to be in place before the click sets off the renewal. The sign-out then falls between the
  // service's answer and its arrival in the tab.
  const renewal = await holdToken(other);
  expire(service.club);
  await team.click();
  await renewal.isAnswered;
  await page.bringToFront();
  await openMenu(page);
  await press(page, 'Morgan Reyes');
  // Also without a connection: the page would otherwise go on in the next person's session.
  const files = /chunk-.*\.js|splash\.svg/;
  await page.route(files, (route) => route.abort());
  await press(page, 'Logout');
  await expect(page).toHaveURL('/');
  // Not the browser's sign for a torn picture.
  await expect(page.locator('img.backdrop')).toBeHidden();
  await page.unroute(files);

  // The tab now receives an answer for a session that was signed out meanwhile. It must not go on
  // with it, nor leave it behind for the first page to pick up.
  renewal.release();
  await expect(other.getByLabel('Password')).toBeVisible();
  await page.goto('/home');
  await expect(page.getByLabel('Password')).toBeVisible();
});

test("a one-tap link leaves the person's other tabs alone, unless it is somebody else's", async ({
  page,
  context,
  signInAs,
  running: { service },
}) => {
  const [team] = service.club.teams;
  const event = `/teams/harbour-herons/events/${team.events.at(-1)?.id}`;
  const other = await context.newPage();
  const openLinkOf = async (name: string) => {
    const person = service.club.people.find((one) => one.name === name) as Person;
    await other.goto(oneTapLink(service.club, person, 'team.players', { team_token: 'harbour-herons' }));
    await openMenu(other);
    await expect(button(other, name)).toBeVisible();
  };
  // The form is left unsaved while the other tab opens the link, so Save has to work afterwards,
  // even with an expired token.
  await signInAs('morgan@example.com', `${event}/edit`);
  await page.getByLabel('Event Title').fill('Final');
  await openLinkOf('Morgan Reyes');
  expire(service.club);
  await page.bringToFront();
  await press(page, 'Save');
  await expect(page.getByRole('heading', { name: 'Final' })).toBeVisible();
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Final' })).toBeVisible();

  // Sam now takes Morgan's place in the browser. The tab opened as Morgan has to ask for a
  // password and not carry on as Sam.
  await openLinkOf('Sam Okafor');
  expire(service.club);
  await page.getByRole('link', { name: 'Vantreo Logo' }).click();
  await expect(page.getByLabel('Password')).toBeVisible();
});
