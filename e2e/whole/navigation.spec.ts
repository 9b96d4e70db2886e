/*
 * Follows people through the app's addresses: opening them directly, by links and menus, and with
 * Back. The tests check where each move ends, what is requested on the way, where the focus and
 * the scroll position land, and what is shown when a page or its data can't be had. Several of
 * them slow down, fail or hold back requests, through the service's list of interferences or
 * through routes in the browser. The order of steps matters there, because a disturbance has to be
 * in place before the move it should meet.
 */
import { Route } from '@playwright/test';
import { areas, screensOf } from '../screens';
import { button, openMenu, openPlace, press } from '../support/controls';
import { expect, test } from '../support/journey';

const team = '/teams/harbour-herons';

for (const area of areas) {
  test(`every address opens its page: ${area}`, async ({ page, signInAs, running }) => {
    test.slow();
    await signInAs('morgan@example.com');
    // Leaves out screens that take further steps to reach, and those for visitors alone. The
    // joined roles equal 'visitor' only if that is the sole role, so a screen for visitors and
    // others stays in.
    const screens = screensOf(running)[area].filter(({ roles, steps }) => !steps.length && roles.join() !== 'visitor');
    for (const { address } of screens) {
      // Returns as soon as the answer begins to arrive; the check below does the waiting for the
      // page itself.
      await page.goto(address, { waitUntil: 'commit' });
      // A nested ui-view or a hidden element doesn't count, so an outlet that has stayed empty
      // fails the check.
      await expect(page.locator('main ui-view > :not(ui-view, [hidden])').first(), address).toBeAttached();
      await expect(page).toHaveURL(address);
    }
  });
}

test("managers' pages lead a player to the team's home", async ({ page, signInAs, running }) => {
  await signInAs('sam@example.com');
  // Taken from the club's data, so that the event in the address does exist and the way back to
  // the team isn't owed to a missing one.
  const event = running.service.club.teams[0].events[0].id;
  for (const path of ['/edit', '/events/new', `/events/${event}/edit`, '/email']) {
    await page.goto(team + path);
    await expect(page, path).toHaveURL(team);
  }
});

test('an unknown address leads to the entrance, or home', async ({ page, signInAs }) => {
  await page.goto('/teams/harbour-herons/events/12x');
  await expect(page.getByRole('link', { name: 'Log In' })).toBeVisible();
  await signInAs('morgan@example.com', '/teams/harbour-herons/events/12x');
  await expect(page).toHaveURL('/home');
  await page.goto('/');
  await expect(page).toHaveURL('/home');
});

test('moving about inside a team asks for nothing twice, entering it again asks anew', async ({
  page,
  signInAs,
  running: { service },
}) => {
  // Compares the whole line, so that 'identity/self' doesn't count requests for
  // 'identity/self/teams' as well.
  const asked = (address: string) => service.log.filter((line) => line === `GET /api/v1/${address}`).length;
  const shared = () => service.log.filter((line) => /self\/(teams|leagues)|\/features|\/profile/.test(line));
  await signInAs('morgan@example.com', '/teams/harbour-herons');
  await expect.poll(shared).toHaveLength(4);
  // Emptied only after all four shared requests have been logged: a late one would otherwise look
  // like a repetition.
  service.log.length = 0;
  for (const [place, request] of [
    ['Seasons', /\/seasons$/],
    ['Event Calendar', /self\/events/],
  ] as const) {
    await openPlace(page, place);
    await expect(page.getByRole('heading', { name: place, level: 1 })).toBeFocused();
    // The page has asked for what it shows: whatever else it needed, it has asked for by then.
    await expect.poll(() => service.log.some((line) => request.test(line))).toBe(true);
  }
  expect(shared()).toEqual([]);

  await page.getByRole('link', { name: 'Vantreo Logo' }).click();
  await expect(page).toHaveURL(/home$/);
  // The log still starts at the moment when it was emptied inside the team, so one request for the
  // teams is the new one, while the person is not asked for again.
  await expect.poll(() => asked('identity/self/teams')).toBe(1);
  expect(asked('identity/self')).toBe(0);
});

test('quick moves between two teams end on the last one', async ({ page, signInAs, running: { service } }) => {
  await signInAs('alex@example.com');
  // Answers for this team come five seconds late, so the first choice is still loading when the
  // second is made.
  service.interferences.push({ path: /teams\/team-901/, delay: 5000 });
  const choose = async (team: string) => {
    await openMenu(page);
    await page.getByRole('button', { name: 'My Teams' }).click();
    await page.getByRole('dialog').getByRole('link', { name: team }).click();
  };
  await choose('Ravens');
  await expect(page.getByRole('progressbar', { name: 'Loading the page' })).toBeVisible();
  await choose('Paddlers');
  await expect(page).toHaveURL('/teams/team-911');
  await expect(page.getByRole('button', { name: 'User & Teams Menu' })).toHaveText('Paddlers');
  // The slow team's requests have to be made and the network has to fall quiet before the last
  // checks. Without that wait they could pass before a late answer had its chance to pull the page
  // back.
  await expect.poll(() => service.log.filter((line) => line.includes('team-901')).length).toBeGreaterThan(3);
  await page.waitForLoadState('networkidle');
  await openMenu(page);
  await expect(page.getByRole('dialog').getByRole('link', { name: 'Paddlers' })).toHaveAttribute(
    'aria-current',
    'page',
  );
  await expect(page).toHaveURL('/teams/team-911');
});

test('a new page begins at its top, with the focus on the heading that names it in the tab', async ({
  page,
  signInAs,
}) => {
  await page.setViewportSize({ width: 390, height: 700 });
  await signInAs('morgan@example.com', team);

  await test.step('a page opened from far down begins at its top', async () => {
    await expect(page).toHaveTitle('Harbour Herons');
    await page.getByRole('tabpanel').first().hover();
    await page.mouse.wheel(0, 1500);
    // The page must really be scrolled down first, or the 0 expected below would prove nothing.
    await expect.poll(() => page.evaluate(() => scrollY)).toBeGreaterThan(400);
    await openPlace(page, 'Players');
    await expect(page.getByRole('heading', { name: 'Players', level: 1 })).toBeFocused();
    await expect(page).toHaveTitle('Players – Harbour Herons');
    await expect(page.getByRole('row', { name: 'Sam Okafor' })).toBeAttached();
    // Read once, without polling, and only after a player's row is there: a page still without its
    // list might be too short to scroll at all.
    expect(await page.evaluate(() => scrollY)).toBe(0);
  });

  await test.step('a choice within the page keeps the focus', async () => {
    await page.keyboard.press('Tab');
    await expect(button(page, 'Info')).toBeFocused();
    const statistics = page.getByRole('link', { name: 'Statistics' });
    await statistics.click();
    await expect(statistics).toBeFocused();
  });

  await test.step('a form begins with its first field', async () => {
    // The steps share one page, so this size also holds for the step with Back.
    await page.setViewportSize({ width: 1280, height: 800 });
    await openPlace(page, 'Events');
    await page.getByRole('link', { name: 'Create Event' }).click();
    await expect(page.getByLabel('Event Title')).toBeFocused();
    await expect(page).toHaveTitle('Event Details – Harbour Herons');
  });

  await test.step('Back closes the menu, and focuses the heading', async () => {
    await page.getByRole('button', { name: 'User & Teams Menu' }).click();
    await expect(page.getByRole('menuitem', { name: 'Logout' })).toBeVisible();
    // A single Back does both: it leaves the form for the events and takes the open menu along.
    await page.goBack();
    await expect(page.getByRole('menu')).toBeHidden();
    await expect(page.getByRole('heading', { name: 'Events', level: 1 })).toBeFocused();
  });
});

test('a dialog works above the open menu, which the keys and Back close', async ({ page, signInAs }) => {
  const menu = page.getByRole('dialog', { name: 'Menu' });
  const survey = page.getByRole('dialog', { name: 'A Brief Survey' });
  // Resolves with the route itself, which keeps the survey's request waiting until continue() is
  // called. That lets the menu open first. The route has to be set before signing in, or the
  // request could slip past it.
  const asked = new Promise<Route>((hold) => void page.route('**/surveys/current', hold, { times: 1 }));
  await signInAs('quinn@example.com');
  await openMenu(page);
  await (await asked).continue();
  await expect(survey).toBeFocused();
  await page.keyboard.press('Escape');
  // That this button can still be pressed shows that Escape has not closed the survey.
  await press(survey, 'Close dialog');
  await expect(survey).toBeHidden();
  await expect(menu.locator(':focus')).toBeVisible();

  await page.keyboard.press('Escape');
  await expect(menu).toBeHidden();
  await expect(button(page, 'Open Menu')).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(menu).toBeVisible();
  // Here Back is spent on the menu alone, and the address stays at /home.
  await page.goBack();
  await expect(menu).toBeHidden();
  await expect(page).toHaveURL('/home');
});

test('a page that can not be had says so, and can be asked for again', async ({ page, signInAs, running }) => {
  // The route reads this variable at each request, so the test can cut and restore the connection
  // without replacing the route.
  let isOffline = false;
  await page.route(/chunk-.*\.js/, (route) => (isOffline ? route.abort() : route.continue()));
  // Idle work never runs here. Otherwise the team's chunks could be fetched ahead, and the move
  // below would succeed even offline.
  await page.addInitScript(() => (globalThis.requestIdleCallback = () => 0));
  await signInAs('morgan@example.com');
  // Waits for both parts of the home page before the connection is cut, so that only the team's
  // page is hit by it.
  for (const field of ['Team Name', 'Event Title']) await expect(page.getByLabel(field)).toBeVisible();
  isOffline = true;
  await page.getByRole('button', { name: 'User & Teams Menu' }).click();
  await page.getByRole('menuitem', { name: 'Harbour Herons' }).click();
  await expect(page.getByText('The page could not be loaded.')).toBeVisible();
  await expect(page).toHaveURL('/home');
  isOffline = false;
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page).toHaveURL('/teams/harbour-herons');
  await expect(page.getByRole('button', { name: 'User & Teams Menu' })).toHaveText('Harbour Herons');

  // The pattern ends at the team's name, so only the request for the team itself fails; one for a
  // path below it still gets its answer. The link to the home page has to work in spite of that.
  running.service.interferences.push({ path: /^\/api.*harbour-herons$/, status: 503 });
  await page.reload();
  await page.getByRole('link', { name: 'Home' }).click();
  await expect(page).toHaveURL('/home');
  await expect(page.getByRole('heading', { name: 'Your Teams' })).toBeVisible();
});

test('a page that is not there leaves the person where they are, or leads home', async ({ page, signInAs }) => {
  await signInAs('morgan@example.com', '/teams/nobody');
  await expect(page.getByText('There is no such team.')).toBeVisible();
  await expect(page).toHaveURL('/home');

  // Writes a history in which the entry before /home is an event that doesn't exist. Neither call
  // loads anything, so going back reaches that address within the running app and not by a fresh
  // load.
  await page.evaluate(() => {
    history.replaceState(null, '', '/teams/harbour-herons/events/1');
    history.pushState(null, '', '/home');
  });
  await page.goBack();
  await expect(page.getByText('There is no such event.')).toBeVisible();
  await expect(page).toHaveURL('/home');
  await expect(page.getByRole('heading', { name: 'Your Teams' })).toBeVisible();
});
