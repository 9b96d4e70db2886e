/*
 * Follows people through the home, the list of all events, the phone app's slides and the
 * calendar, and checks what they see as well as how often the service is asked. Tests shape the
 * club's data first, mostly through `planOnly` or `addEventsFrom`, and sign in afterwards, so that
 * the page reads the prepared events. `service.log` supplies the counts of requests, and
 * `service.interferences` the refusals and delays. The sessions' numbers follow the order in which
 * the events were planned.
 */
import { Locator } from '@playwright/test';
import { addMonths } from 'date-fns/addMonths';
import { format } from 'date-fns/format';
import { Club } from '../../local/club';
import { addEventsFrom } from '../../local/schedule/example/events';
import { DAY, MINUTE } from '../../src/app/core/dates/durations';
import { calendarDay } from '../../src/app/core/dates/wall-clock';
import { button, press } from '../support/controls';
import { expect, test } from '../support/journey';

/**
 * Counts how often a person's own answers were read. The pages should do so once for each event
 * they show, so a higher number means needless requests.
 */
const ownReads = (log: string[]) => log.filter((line) => line.endsWith('/attendances/self')).length;

/** Replaces all example events by `count` events of the first team, one a day from tomorrow on. */
function planOnly(club: Club, count: number): void {
  // Gives each team a new array. Whoever took `events` out of a team before this call holds the
  // old list.
  for (const file of club.teams) file.events = [];
  addEventsFrom(club, Date.now() + DAY, count, DAY);
}

/** Again, where the slides were measured anew meanwhile: that lets go of the finger. */
async function swipe(slide: Locator): Promise<void> {
  const { mouse } = slide.page();
  // A slide that is not visible has no box. It then counts as lying at 0, which is not yet swiped
  // away, so the attempt goes on.
  const place = async () => (await slide.boundingBox()) ?? { x: 0, y: 0 };
  await expect(async () => {
    // An earlier attempt may have worked although its check failed. Swiping once more would then
    // act on a slide that has already gone.
    if ((await place()).x < -150) return;
    // The finger goes from 330 px within the slide to 20 px on the page, about 310 px to the left
    // for a slide at the edge. That is well past the 150 px that count as swiped.
    await slide.hover({ position: { x: 330, y: 8 } });
    await mouse.down();
    await mouse.move(20, (await place()).y, { steps: 6 });
    // On a busy machine the slide follows late, and stays if it is let go before.
    const follows = expect.poll(async () => (await place()).x, { timeout: 5000 }).toBeLessThan(-150);
    // Lets go whether the slide followed or not, since the next attempt must not begin with the
    // button held down.
    await follows.finally(() => mouse.up());
  }).toPass();
}

for (const width of [390, 1280]) {
  test(`at ${width} px a player answers from the home and from the list of all events`, async ({
    page,
    signInAs,
    running: { service },
  }) => {
    // Seventy events fill four pages of the list, enough to have one refused in the middle.
    planOnly(service.club, 70);
    await page.setViewportSize({ width, height: 800 });
    await signInAs('jordan@example.com');
    const card = page.locator('qz-user-upcoming-events-card-preview');
    const cardOf = (title: string) =>
      page.getByRole('article').filter({ has: page.getByRole('link', { name: title, exact: true }) });

    await test.step('answers from the home', async () => {
      await expect(page.locator('qz-team-card')).toHaveCount(1);
      await expect(page.getByRole('heading', { name: 'Create Event' })).toBeHidden();
      await press(card, 'Next Event');
      await expect(card.getByRole('heading', { name: 'Session 2' })).toBeVisible();
      await press(card, 'In');
      await expect(card).toContainText('is in!');
      // Two events were shown, Session 1 and Session 2, and each was read once. Answering must not
      // cause a third read.
      expect(ownReads(service.log)).toBe(2);
    });

    await test.step('answers after an event could not be opened', async () => {
      // Opening the event fails once. The card must stay usable on the home after that, which the
      // answer "Out" shows.
      service.interferences.push({ path: /\/events\/\d+$/, status: 500, times: 1 });
      await card.locator('qz-event-brief').click();
      await expect(page.getByText('An unrecoverable error has occured.')).toBeVisible();
      await press(card, 'Out');
      await expect(card).toContainText('is out!');
    });

    await test.step('answers from the list of all events', async () => {
      // Emptied in place, because the service goes on writing to this same array. The counts in
      // the next step start from here.
      service.log.length = 0;
      service.interferences.push({ path: /page_number=3/, status: 500, times: 1 });
      await card.getByRole('link', { name: 'All Events' }).click();
      // The answer "Out" was given on the home, so the list has to show it before it is changed to
      // "In".
      await button(cardOf('Session 2'), 'In or Out?').click();
      await expect(cardOf('Session 2')).toContainText('is out!');
      await button(cardOf('Session 2'), 'In').click();
      await expect(cardOf('Session 2')).toContainText('is in!');
    });

    await test.step('each page of the list is read once, and a refused one again', async () => {
      // Scrolls again until the wanted thing is in view, because the list grows longer as its
      // pages arrive. A `top` of 1e6 is beyond the end, and the browser stops at the last row.
      const scrollUntil = (wanted: Locator, top: number) =>
        expect(async () => {
          // `top` is handed over as an argument, since the function runs in the browser and cannot
          // see the test's variables.
          await page.locator('cdk-virtual-scroll-viewport').evaluate((list, top) => list.scrollTo({ top }), top);
          await expect(wanted).toBeInViewport({ timeout: 200 });
        }).toPass({ intervals: [0] });
      await scrollUntil(button(page, 'Try again'), 1e6);
      await press(page, 'Try again');
      await scrollUntil(cardOf('Session 70'), 1e6);
      // Only the rows near the visible part exist in the page, so there are few articles although
      // seventy events were loaded.
      expect(await page.getByRole('article').count()).toBeLessThan(12);
      await scrollUntil(cardOf('Session 2').getByText('is in!'), 0);
      // Lines without a page number yield an empty array, which `flatMap` drops.
      const pages = service.log.flatMap((line) => /page_number=(\d+)/.exec(line)?.[1] ?? []);
      // Page 3 appears twice because its first read was refused; pages 2 and 4 were read once. The
      // single read of own answers belongs to Session 2, and scrolling away and back did not
      // repeat it.
      expect([pages.join(), ownReads(service.log)]).toEqual(['2,3,3,4', 1]);
    });

    await test.step('opens the event', async () => {
      await page.getByRole('link', { name: 'Back' }).click();
      await card.locator('qz-event-brief').click();
      await expect(page).toHaveURL(/harbour-herons\/events\/\d+$/);
    });
  });
}

test('a manager of three of twelve teams starts an event, and a newcomer is welcomed', async ({
  page,
  signInAs,
  running: { service },
}) => {
  await test.step('a manager starts an event', async () => {
    service.interferences.push({ path: /events\/upcoming/, status: 500, times: 1 });
    await signInAs('alex@example.com');
    await expect(page.locator('qz-team-card')).toHaveCount(12);
    await expect(page.getByText('Your upcoming events could not be loaded.')).toBeVisible();
    await press(page, 'Try again');
    const card = page.getByRole('complementary').locator('qz-event-create-card');
    await expect(card.getByRole('combobox')).toContainText('Northern Lights');
    // A title of blanks counts as none. The spaces around "Photo day" are cut off on the way to
    // the next form.
    await card.getByLabel('Event Title').fill('  ');
    await expect(button(card, 'Create')).toBeDisabled();
    await card.getByLabel('Event Title').fill(' Photo day ');
    await card.getByRole('combobox').click();
    // Twelve teams are shown on the home, but events can be started only for the three that Alex
    // manages.
    await expect(page.getByRole('option')).toHaveCount(3);
    await page.getByRole('option', { name: 'U-9 Comets' }).click();
    await press(card, 'Create');
    await expect(page).toHaveURL('/teams/team-905/events/new');
    await expect(page.getByLabel('Event Title')).toHaveValue('Photo day');
  });

  await test.step('a newcomer is welcomed', async () => {
    const user = { id: 8, email: 'wren@example.com' };
    // Added before the sign-in, so the first home that Wren sees already has a pending team.
    service.club.teams[0].applications.push({ id: 1, name: 'Wren', state: 0, status: 1, user, positions: [] });
    await signInAs(user.email);
    await expect(page.getByRole('heading', { name: 'Welcome: Wren Adeyemi' })).toBeVisible();
    await expect(page.getByRole('heading', { name: 'Your Pending Teams' })).toBeVisible();
    // The order counts: each press brings up the button that the next one needs, down to the
    // confirmation.
    for (const name of ['View Teams', 'View Pending', 'Cancel Request', 'Confirm']) await press(page, name);
    await expect(page.getByRole('heading', { name: 'Create Team' })).toBeVisible();
    await expect(button(page, 'View Pending')).toBeHidden();
    await page.goto('/home/upcoming-events');
    await expect(page.getByText('You do not have any upcoming events.')).toBeVisible();
  });
});

test('in the phone app events and teams are swiped through', async ({ page, signInAs, running: { service } }) => {
  planOnly(service.club, 3);
  const [herons] = service.club.teams;
  const [morgan, sam] = herons.members;
  // Adds Morgan's user to Sam's, so that Morgan can answer for both members and the cards show a
  // tab for Sam.
  sam.users?.push(...(morgan.users ?? []));
  // Thirty players are more than the team has, so the second event asks for more and the first
  // does not.
  herons.events[1].min_players = 30;
  await page.setViewportSize({ width: 390, height: 844 });
  await signInAs('morgan@example.com', '/phone/index.html#/home');
  await expect(page.getByRole('heading', { name: 'Next Event: Harbour Hero...' })).toBeVisible();
  const [first, second] = [0, 1].map((slide) => page.locator('#events-slider article').nth(slide));
  await expect(first).toContainText('Morgan Reyes, are you in?');
  await expect(first).not.toContainText('We need more players.');
  // Just the slide in view has read its answers. The second one does so after the swipe, which
  // makes two.
  expect(ownReads(service.log)).toBe(1);
  // Sam's fees bring the banner, which moves the slides down.
  await expect(page.getByText('You have 2 unpaid fees')).toBeVisible();

  await swipe(first);
  await second.getByRole('tab', { name: 'Sam Okafor' }).click();
  await expect(second).toContainText('Sam Okafor, are you in? We need more players.');
  // The whole button must be in view: the banner above and the line about missing players both
  // push it down.
  await expect(button(second, 'Out')).toBeInViewport({ ratio: 1 });
  await press(second, 'Out');
  await expect(second).toContainText('Sam Okafor is out!');
  expect(ownReads(service.log)).toBe(2);

  await button(page.locator('#team-slider'), 'Show 3 of 3').click();
  await expect(page.getByRole('heading', { name: 'Create Another Team' })).toBeInViewport();
  await second.getByRole('link', { name: 'Session 2' }).click();
  await expect(page).toHaveURL(new RegExp(`#/teams/harbour-herons/events/${herons.events[1].id}$`));
});

test('the calendar shows the month and the team that were chosen last, also after Back', async ({
  page,
  signInAs,
  running: { service },
}) => {
  // Counted from today in the team's zone. Three presses on "Next month" lead to the same month.
  const month = addMonths(calendarDay(new Date(), 'America/Toronto'), 3);
  const crowdedDay = new Date(month.getFullYear(), month.getMonth(), 15, 10);
  // Nine events a minute apart, from ten o'clock on the 15th, are more than one day's cell can
  // show.
  addEventsFrom(service.club, +crowdedDay, 9, MINUTE);
  await signInAs('morgan@example.com', '/calendar');
  // Matches "+6" to "+19". If three of the nine fit into the cell, "+6" is left; a "+2" on some
  // other day is passed over.
  const overflow = page.getByRole('button', { name: /^\+([6-9]|1\d)\b/ });
  const chips = (name: string) => page.getByRole('link', { name });
  await expect(chips('Tuesday practice').first()).toBeVisible();

  // Holds back the first two matching reads while the test turns three months. Their late answers
  // must not replace the month that was chosen last.
  service.interferences.push({ path: /self\/events\?/, delay: 1000, times: 2 });
  for (let turns = 0; turns < 3; turns++) await press(page, 'Next month');
  await expect(page.getByRole('heading', { name: format(month, 'MMMM yyyy') })).toBeVisible();
  await expect(overflow).toBeVisible();

  const filterBy = async (name: string) => {
    await page.getByRole('combobox', { name: 'Filter by Team' }).click();
    await page.getByRole('option', { name }).click();
  };
  service.interferences.push({ path: /eventsByDateRange/, status: 500, times: 1 });
  await filterBy('Riverside United');
  await expect(page.getByText('There was an error getting your events for the selected month')).toBeVisible();
  // The notice lies over it.
  await page.getByRole('link', { name: 'All Events' }).click({ trial: true, timeout: 2000 });
  // Even when the new team's events fail to load, those of the team chosen before must not stay on
  // display.
  await expect(chips('Tuesday practice')).toHaveCount(0);
  await press(page, 'Try again');
  await expect(chips('Saturday training').first()).toBeVisible();
  await expect(chips('Tuesday practice')).toHaveCount(0);

  await filterBy('All Teams');
  await page.setViewportSize({ width: 390, height: 844 });
  // The last week must fit wholly on the phone's screen, without scrolling.
  await expect(page.locator('.week').last()).toBeInViewport({ ratio: 1 });
  await overflow.click();
  // Any weekday will do, as the 15th falls on a different one each month: "Session 9, Monday,
  // June" would match.
  const session = new RegExp(`Session 9, \\w+day, ${format(month, 'MMMM')}`);
  await page.getByRole('dialog').getByRole('link', { name: session }).click();
  await expect(page.getByRole('heading', { name: 'Session 9' })).toBeVisible();
  // Back from the event must restore the month three turns ahead and the crowded day, not today's
  // month.
  await page.goBack();
  await expect(page.getByRole('heading', { name: format(month, 'MMMM yyyy') })).toBeVisible();
  await expect(overflow).toBeVisible();
});
