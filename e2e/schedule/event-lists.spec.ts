/*
 * Drives the event lists in a browser against a local service whose club the tests can reach
 * directly. Where a test needs known events, it empties or trims the stored ones before signing
 * in, so that the pages read the prepared state. Results are checked on the page and, where the
 * page can't show them, in the service's events, mail and request log. Steps within a test build
 * on each other: sort order, search and deletions carry over.
 */
import { addEventsFrom } from '../../local/schedule/example/events';
import { DAY } from '../../src/app/core/dates/durations';
import { openPlace, press } from '../support/controls';
import { chooseAction } from '../support/event-page';
import { expect, test } from '../support/journey';

const events = '/teams/harbour-herons/events';

test('a manager searches, sorts and deletes one event and many', async ({ page, signInAs, running: { service } }) => {
  const [herons] = service.club.teams;
  // Thirty sessions, one a day, run from 40 to 11 days ago, and twelve more start tomorrow. The
  // counts below rest on these 30 and 12.
  herons.events = [];
  addEventsFrom(service.club, Date.now() - 40 * DAY, 30, DAY);
  addEventsFrom(service.club, Date.now() + DAY, 12, DAY);
  herons.events[4].description = 'Bring the Orange cones';
  await signInAs('morgan@example.com', events);
  const table = page.locator('qz-events-table:visible');
  const titles = table.locator('.title');
  // Hides the imported function of this name within this test. It takes the last visible match, as
  // a name can be on the page more than once.
  const press = (name: string) =>
    page.getByRole('button', { name, exact: true }).filter({ visible: true }).last().click();
  const choose = async (name: string) => {
    await page.getByRole('radio', { name }).click();
    await expect(table.getByRole('table', { name: `${name} events` })).toBeVisible();
  };
  const deleteFirst = async (how: string) => {
    await table.getByLabel('Manager Menu').first().click();
    await page.getByRole('menuitem', { name: 'Delete' }).click();
    await page.getByRole('dialog').getByRole('button', { name: how, exact: true }).click();
  };

  await test.step('answers for an event', async () => {
    await expect(table.getByRole('group', { name: 'Answer for' })).toHaveCount(10);
    // Ten of the twelve events fit a page, and each asks for its own answer. The pattern also
    // counts reads of past events, so an early read of that list would make eleven.
    expect(service.log.filter((line) => /attendances\/self$|type=past/.test(line))).toHaveLength(10);
    await table.getByRole('button', { name: 'In', exact: true }).first().click();
    await expect(table.locator('.badge.in').first()).toHaveText(/[1-9]/);
  });

  await test.step('sorts and searches past events', async () => {
    await choose('Past');
    await expect(table.getByRole('columnheader')).toHaveText(['Event', 'Location', 'Date', 'Status', 'Actions']);
    await expect(titles.first()).toHaveText('Session 1');
    await press('Date');
    await expect(titles.first()).toHaveText('Session 30');
    await press('Search');
    await table.getByPlaceholder('Search').fill('session 3');
    // The text matches both 30 and 3, and 30 comes first because the press on Date turned the
    // order round. Search and order both have to survive the visit to the event.
    await expect(titles).toHaveText(['Session 30', 'Session 3']);
    await titles.last().click();
    await expect(page.getByRole('heading', { name: 'Session 3' })).toBeVisible();
    await page.goBack();
    await expect(titles).toHaveText(['Session 30', 'Session 3']);
    await table.getByPlaceholder('Search').fill('orange');
    // Only the fifth session has this word, in its description and with a capital: so the search
    // ignores case, looks beyond titles and outlasts a switch of lists.
    await choose('Upcoming');
    await choose('Past');
    await expect(titles).toHaveText(['Session 5']);
    await press('Close search');
  });

  await test.step('deletes one event, and notifies the team', async () => {
    await press('Delete Multiple');
    // This is Session 30, first in the turned order. It is ticked here but deleted through its own
    // menu, so it has to leave the selection too, which disables the button for many.
    await table.getByLabel('Select Event').first().check();
    await deleteFirst('Delete & Notify');
    await expect(table).toContainText('of 29 Events');
    await expect(table.getByRole('button', { name: 'Delete', exact: true })).toBeDisabled();
    expect(service.club.mail[0].subject).toBe('Session 30 has been cancelled');
  });

  await test.step('is told that a deletion failed', async () => {
    service.interferences.push({ method: 'DELETE', path: /events/, status: 500, times: 1 });
    await deleteFirst('Delete');
    await expect(page.getByText('The event may not have been deleted.')).toBeVisible();
    await expect(page.getByRole('radio', { name: 'Upcoming' })).toBeChecked();
  });

  await test.step('deletes all but one on a phone, and opens that one', async () => {
    await page.setViewportSize({ width: 390, height: 844 });
    await choose('Past');
    await press('Delete Multiple');
    await table.getByRole('checkbox', { name: 'All' }).check();
    // Waits until the tick on All has reached the rows, so that the untick comes after it.
    await expect(table.getByLabel('Select Event').first()).toBeChecked();
    await table.getByLabel('Select Event').first().uncheck();
    await press('Delete');
    await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
    await expect(page.getByRole('radio', { name: 'Upcoming' })).toBeChecked();
    await choose('Past');
    await expect(titles).toHaveText(['Session 1']);
    // The one past session left and the twelve to come: 1 + 12.
    expect(herons.events).toHaveLength(13);
    // An offset in pixels from the row's top left corner, so that the click lands on the row
    // beneath the title and not on the title's link.
    const underTheTitle = { x: 40, y: 36 };
    await table.getByRole('row', { name: 'Session 1' }).click({ position: underTheTitle });
    await expect(page.getByRole('heading', { name: 'Session 1' })).toBeVisible();
  });
});

test('Back returns to the same place of both lists, which are read anew', async ({ page, signInAs, running }) => {
  const { club } = running.service;
  for (const file of club.teams) file.events = [];
  addEventsFrom(club, Date.now() + DAY, 70, DAY);
  await signInAs('morgan@example.com', events);
  const table = page.getByRole('table', { name: 'Upcoming events' });
  const visit = async (title: string) => {
    await page.getByRole('link', { name: title, exact: true }).click();
    await expect(page.getByRole('heading', { name: title, level: 1 })).toBeFocused();
    // Renames the event in the service while its page is open, so that the new title can only come
    // from a fresh read. The replacement goes by part of a title: 'Session 2' would also change
    // 'Session 20', so pass a title that begins no other.
    for (const event of club.teams[0].events) event.title = event.title.replace(title, `${title} B`);
    await page.goBack();
  };
  // At ten to a page, the third page runs from 21 to 30, which puts Session 25 at index 4.
  await press(page, 'Next');
  await press(page, 'Next');
  await visit('Session 25');
  await expect(table.locator('.title').nth(4)).toHaveText('Session 25 B');
  await press(table.getByRole('row', { name: 'Session 24' }), 'Manager Menu');
  await page.getByRole('menuitem', { name: 'Edit' }).click();
  await press(page, 'Cancel');
  await expect(table.locator('.title').nth(4)).toHaveText('Session 25 B');
  // Coming in by the menu, unlike by Back or Cancel, starts the list at its first page.
  for (const place of ['Players', 'Events']) await openPlace(page, place);
  await expect(table.locator('.title').first()).toHaveText('Session 1');

  await page.goto('/home/upcoming-events');
  const late = page.getByRole('link', { name: 'Session 58', exact: true });
  // A virtual list keeps only the rows near its visible part in the document, so it is scrolled
  // 600 pixels at a time until the link turns up. Each try waits up to 200 ms, and the next
  // follows at once.
  await expect(async () => {
    await page.locator('cdk-virtual-scroll-viewport').evaluate((list) => list.scrollBy(0, 600));
    await expect(late).toBeInViewport({ timeout: 200 });
  }).toPass({ intervals: [0] });
  await visit('Session 58');
  await expect(page.getByRole('link', { name: 'Session 58 B' })).toBeInViewport();
});

test('neither a form nor a deleted event is left for Back', async ({ page, signInAs }) => {
  await signInAs('morgan@example.com', '/teams/harbour-herons');
  await openPlace(page, 'Events');
  await page.getByRole('link', { name: 'Harbour Herons vs. Lakeside Lynx' }).first().click();
  for (const answer of ['Save', 'Cancel']) {
    await chooseAction(page, 'Edit Event');
    await press(page, answer);
    await expect(page.getByRole('heading', { name: 'Harbour Herons vs. Lakeside Lynx', level: 1 })).toBeFocused();
  }
  await chooseAction(page, 'Delete Event');
  await press(page.getByRole('dialog'), 'Delete');
  await expect(page.getByRole('heading', { name: 'Events', level: 1 })).toBeFocused();
  // One step back from the list reaches the dashboard where the test began: neither the event's
  // page nor the two visits to its form lie in between.
  await page.goBack();
  await expect(page).toHaveURL('/teams/harbour-herons');
});

test('a player manages nothing, and a coach answers nothing', async ({ page, signInAs }) => {
  await signInAs('sam@example.com', events);
  await expect(page.getByRole('columnheader')).toHaveText(['Event', 'Location', 'Date', 'In-Out', 'Status']);
  await expect(page.getByRole('link', { name: 'Tuesday practice' }).first()).toBeVisible();
  await expect(page.getByText(/Source Event|Delete Multiple/)).toHaveCount(0);

  await page.goto('/teams/riverside-united/events');
  await expect(page.getByRole('columnheader')).toHaveText(['Event', 'Location', 'Date', 'Status', 'Actions']);
  await expect(page.getByRole('row', { name: 'Parents’ meeting' })).toContainText(/, \d\d \d:00 PM/);
  await page.getByRole('link', { name: '[Source Event]' }).first().click();
  await expect(page.getByRole('heading', { name: 'Saturday training' })).toBeVisible();
});

for (const [where, width, frame] of [
  ['in the phone app', 390, '/phone/index.html#'],
  ['on a wide screen', 1280, ''],
] as const) {
  test(`${where} a manager answers on the team’s dashboard and reads its last report`, async ({
    page,
    signInAs,
    running: { service },
  }) => {
    const [herons] = service.club.teams;
    // With only games left and no answers given, the next event is a game that nobody attends yet,
    // and the manager's own answer is the first.
    herons.events = herons.events.filter(({ title }) => title.includes(' vs. '));
    herons.answers.clear();
    await page.setViewportSize({ width, height: 800 });
    await signInAs('morgan@example.com', `${frame}/teams/harbour-herons`);
    const next = page.getByRole('tabpanel', { name: 'Next Event' });
    await expect(next).toContainText('Dark jerseys.');
    await expect(next).toContainText('No players are currently attending this event.');
    await next.getByRole('button', { name: 'In', exact: true }).click();
    await expect(next.getByRole('listitem').filter({ hasText: 'Morgan Reyes' })).toHaveCount(1);
    await expect(next).toContainText('Full Time');

    // The report is to be read when its tab is first opened, and kept after that: no request
    // before, and two in all though Previous is opened twice.
    const reportReads = () => service.log.filter((line) => /\/(score|stars)$/.test(line));
    expect(reportReads()).toEqual([]);
    for (const name of ['Previous', 'Next', 'Previous']) await page.getByRole('tab', { name }).click();
    const previous = page.getByRole('tabpanel', { name: 'Previous Event' });
    await expect(previous.locator('.score')).toHaveText(['Harbour Herons 4 L', 'Opponent 5']);
    await expect(previous.locator('ol li')).toHaveCount(3);
    await expect(previous).toContainText('We ran out of legs in the third period.');
    expect(reportReads()).toHaveLength(2);
  });
}
