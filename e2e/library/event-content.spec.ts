/*
 * Follows training content on an event from two sides: a manager attaches and removes items in a
 * panel beside the page, and a player plays them from the event's card. Both tests keep an eye on
 * the browser's history, since panel, playlist and dialog each have to answer to Back and leave no
 * step behind. Later steps rely on what earlier ones have attached. The service's log and its
 * reported events show what the page has asked for and told.
 */
import { Route } from '@playwright/test';
import { Running } from '../../local/server';
import { PHONE, button, press } from '../support/controls';
import { expect, test } from '../support/journey';
import { asked, told } from '../support/service';
import { row } from './row';

/**
 * Where a title occurs more than once, the last event in the list is taken. The title has to
 * exist, or the address would end in 'undefined'.
 */
const eventCalled = ({ service }: Running, title: string) =>
  `/teams/harbour-herons/events/${service.club.teams[0].events.findLast((event) => event.title === title)?.id}`;

test('a manager attaches a drill and a plan to an event, and removes one', async ({ page, running, signInAs }) => {
  const event = eventCalled(running, 'Junction Jets vs. Harbour Herons');
  await signInAs('morgan@example.com', event);
  const card = page.locator('qz-event-trainora-content');
  const panel = page.getByRole('dialog', { name: 'Beside the page' });
  // The menu has to offer a single entry here, as Playwright refuses to click when several match.
  const openPanel = async () => {
    await press(card, 'Attach Content');
    await page.getByRole('menuitem').click();
  };
  // Ends once the attach button shows, so that the caller can press it right away.
  const choose = async (section: string, entry: string, title: string) => {
    await press(panel, section);
    await panel.getByRole('radio', { name: entry }).click();
    await panel.getByRole('button', { name: title }).click();
    await expect(button(panel, 'Attach To Event')).toBeVisible();
  };

  await test.step('Back steps up through the panel', async () => {
    await press(card, 'Attach Training Content');
    await choose('Animated Drills', 'Passing', 'Give & Go');
    // Back goes from the drill to its list and then to the panel's first screen. The third Back,
    // below, closes the panel without leaving the event.
    for (const heading of ['Animated Drills - Passing', 'Hockey Training']) {
      await page.goBack();
      await expect(panel.getByRole('heading', { name: heading })).toBeVisible();
    }
    await page.goBack();
    await expect(panel).toBeHidden();
    await expect(page).toHaveURL(event);
    // Showing the list again on the way back must not fetch it a second time.
    expect(asked(running, /animated-drills\/passing/)).toHaveLength(1);
  });

  await test.step('a refusal leaves the panel open', async () => {
    await openPanel();
    await choose('Animated Drills', 'Passing', 'Give & Go');
    // Refuses one attempt. The second press has to work with the choice still in place, without
    // picking the drill again.
    running.service.interferences.push({
      method: 'POST',
      path: /media$/,
      status: 400,
      body: { fail: 'Not now.' },
      times: 1,
    });
    await press(panel, 'Attach');
    await expect(page.getByText('The item could not be attached. Not now.')).toBeVisible();
    await press(panel, 'Attach To Event');
    await expect(panel).toBeHidden();
    await expect(card.getByRole('listitem')).toHaveText([/Give & Go/]);
    // The focus may be on the card itself or on something within it, but must not be lost together
    // with the panel.
    await expect(page.locator('qz-event-trainora-content').and(page.locator(':focus, :has(:focus)'))).toBeVisible();
  });

  await test.step('what is stored late reaches the card, and closes no panel opened since', async () => {
    // The promise resolves with the route when the request comes in, and the request then waits
    // until continue is called. Meanwhile the panel that sent it can be closed and another one
    // opened.
    const held = new Promise<Route>((hold) => void page.route('**/practice-plans', hold, { times: 1 }));
    await openPanel();
    await choose('Practice Plans', 'Atom', 'Pass And Move');
    await press(panel, 'Attach');
    await page.keyboard.press('Escape');
    await openPanel();
    await expect(panel.getByRole('heading', { name: 'Hockey Training' })).toBeVisible();
    // The item has to reach the card although its panel is gone. Closing the newer panel
    // afterwards shows that it was still open.
    await (await held).continue();
    await expect(card.locator('li')).toHaveText([/Give & Go/, /Pass And Move/]);
    await press(panel, 'Close dialog');
  });

  await button(card, 'Delete Content').first().click();
  await expect(page.getByText('Successfully removed Trainora content from event')).toBeVisible();
  await expect(card.getByRole('listitem')).toHaveText([/Pass And Move/]);
  // One request has to do for the whole test so far: the card follows additions and removals
  // without loading its list anew.
  expect(asked(running, /^GET.*events\/\d+\/media/)).toHaveLength(1);

  await test.step('neither the playlist nor a panel closed by Escape leaves a step for Back', async () => {
    await card.getByRole('button', { name: 'Pass And Move' }).click();
    await expect(page.getByRole('tab', { name: 'Pre-Practice' })).toBeVisible();
    await page.getByRole('link', { name: 'Vantreo Logo' }).click();
    await expect(page).toHaveURL(/\/home/);
    await page.goBack();
    await openPanel();
    await expect(panel.locator(':focus')).toBeVisible();
    // Until it has gone, it takes the key.
    await expect(page.getByRole('menu')).toHaveCount(0);
    await page.keyboard.press('Escape');
    await expect(panel).toBeHidden();
    await expect(button(card, 'Attach Content')).toBeFocused();
    // A step left over from the playlist or the panel would use up this Back, and the page would
    // stay at the event.
    await page.goBack();
    await expect(page).toHaveURL('/local');
  });
});

test("a player plays an event's playlist", async ({ page, running, signInAs }) => {
  const event = eventCalled(running, 'Tuesday practice');
  await signInAs('sam@example.com', event);
  const card = page.locator('qz-event-trainora-content');
  await expect(card.getByRole('listitem')).toHaveCount(3);
  // The pattern covers both Attach Content and Delete Content, neither of which a player is
  // offered.
  await expect(card.getByRole('button', { name: /Content/ })).toHaveCount(0);

  await row(page, 'Give & Go').click();
  await expect(page.locator('video')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Give & Go', level: 1 })).toBeFocused();
  await row(page, 'Pass And Move').click();
  await expect(page.locator('[aria-current=true]')).toContainText('Pass And Move');
  await press(page, 'Go To Pre-Practice');
  await press(page, 'Go To Practice');
  await row(page, 'Horseshoe').click();
  await expect(page.getByRole('dialog')).toBeVisible();
  // The first Back closes the dialog and the second the whole playlist, so moving between videos
  // and sections must not have added steps of its own.
  await page.goBack();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(row(page, 'Horseshoe')).toBeVisible();
  await page.goBack();
  await expect(card).toBeVisible();
  await expect(page).toHaveURL(event);

  await page.setViewportSize(PHONE.viewport);
  await row(page, 'Passing Lanes').click();
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('Passing Lanes');
  await press(page, 'Back');
  await expect(card.getByRole('listitem')).toHaveCount(3);
  await expect.poll(() => page.evaluate(() => history.state)).toBeNull();
  expect(await page.evaluate(() => scrollY), 'The event begins at its top again').toBe(0);
  // Polls, as the report may reach the service after the event is showing again.
  await expect
    .poll(() => told(running, 'User played a video')[0])
    .toMatchObject({ activity: 'hockey', 'time watched': 0 });

  await test.step('a reload shows the event, and Back then leaves it', async () => {
    // The reload falls while the playlist is open. Its trace in the history has to be cleared, or
    // a single Back would not lead out to /local.
    await row(page, 'Passing Lanes').click();
    await expect(card).toBeHidden();
    await page.reload();
    await expect(card).toBeVisible();
    await expect.poll(() => page.evaluate(() => history.state)).toBeNull();
    await page.goBack();
    await expect(page).toHaveURL('/local');
  });
});
