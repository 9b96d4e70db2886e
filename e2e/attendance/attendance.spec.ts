/*
 * Follows the answers "In" and "Out" from the places where they are given, an e-mail link, the
 * player's card or the roster, to the service's data and the counts made from it. The tests hold
 * requests back, let them fail once or change the club's data midway, and then compare the page
 * with `statusOf` or with the POST lines in the service's log. Those stored values live outside
 * the page and may change a little later than it does, so they are mostly polled rather than
 * checked once.
 */
import { Page } from '@playwright/test';
import { statusOf } from '../../local/attendance/answers';
import { newPerson } from '../../local/identity/new-person';
import { member } from '../../local/roster/new-member';
import { answerLink, inviteTo } from '../../local/schedule/letters';
import { press } from '../support/controls';
import { addressOf, answer, answerIn, cardOf, chooseAction, nextGame, rowOf } from '../support/event-page';
import { expect, test } from '../support/journey';
import { choosePassword, submitSignIn } from '../support/sign-in';

/** Holds requests back until the returned function is called. */
async function holdBack(page: Page, address: RegExp): Promise<() => void> {
  // A promise runs its executor at once, so `release` is already the real function when it is
  // returned. Each matching request waits for the same promise; after the release it stays
  // resolved and later requests pass straight through.
  let release = (): void => undefined;
  const released = new Promise<void>((resolve) => (release = resolve));
  await page.route(address, (route) => released.then(() => route.fallback()));
  return release;
}

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 } });

  test('a player answers from an e-mail and on the page, and is told why not', async ({
    page,
    running: { service },
  }) => {
    const [herons] = service.club.teams;
    const saves = () => service.log.filter((line) => /^POST .*attendances/.test(line)).length;
    const [card, row] = [cardOf(page, 'Sam Okafor'), rowOf(page, 'Sam Okafor')];

    await test.step('answers from an e-mail, and signs in on a weak connection', async () => {
      await page.goto('/local/mail');
      const invitation = page.getByRole('article').filter({ hasText: 'whether Sam Okafor will be there' });
      await invitation.getByRole('link', { name: 'In', exact: true }).click();
      await expect(page.getByLabel('Password')).toBeVisible();
      await page.reload();
      // Team and event each fail once, which is why "Try again" is pressed twice. The answer is
      // stored between the two presses, while the page is still incomplete.
      for (const path of [/api.*teams\/[\w-]+$/, /api.*events\/\d+$/]) {
        service.interferences.push({ method: 'GET', path, status: 503, times: 1 });
      }
      await submitSignIn(page, 'sam@example.com');
      await press(page, 'Try again');
      await expect.poll(saves, 'the answer needs no page').toBe(1);
      await press(page, 'Try again');
      await expect(card.getByLabel('Position Select')).toHaveValue('Defence');
      await expect(card.getByLabel('Position Select')).toBeDisabled();
      await expect(row).toContainText('In');
      await expect(page).toHaveURL(/events\/\d+$/);
      await expect(page.getByRole('button', { name: 'Event Actions' })).toBeHidden();
    });

    await test.step('answers on the page', async () => {
      await answer(card, 'Out');
      await expect(row).toContainText('Out');
      await page.reload();
      await expect(answerIn(card)).toHaveText('Out');
      // One save from the e-mail and one from the card: the reload must not send the answer of the
      // e-mail again.
      expect(saves()).toBe(2);
    });

    await test.step('is told that the roster is full', async () => {
      // The e-mail chose the event, so it is looked up by the page's address. Changing the
      // service's own object fills the roster while the page stands open.
      const event = herons.events.find((one) => page.url().endsWith(addressOf(herons, one)));
      Object.assign(event ?? {}, { max_players: 1 });
      await card.getByRole('button', { name: 'In', exact: true }).click();
      await expect(page.getByRole('dialog')).toContainText('The roster for this event is full.');
      await page.getByRole('dialog').getByRole('button', { name: 'Close', exact: true }).click();
      await expect(answerIn(card)).toHaveText('Out');
      await expect(card.getByRole('button', { name: 'In, locked' })).toBeVisible();
      expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(390);
      // A single step back reaches the mailbox, so neither the answer link nor the sign-in may
      // leave an entry in the history.
      await page.goBack();
      await expect(page).toHaveURL('/local/mail');
    });
  });

  test('a parent answers for two children, from one event to the next', async ({
    page,
    signInAs,
    running: { service },
  }) => {
    const [, riverside] = service.club.teams;
    const match = riverside.events.filter(({ title }) => title.includes('Rovers'))[0];
    await signInAs('ingrid@example.com', addressOf(riverside, match));
    await answer(cardOf(page, 'Ivy Solberg'), 'In');
    await answer(cardOf(page, 'Owen Solberg'), 'Out');
    await expect(page.getByRole('listitem').filter({ hasText: /1 \/ ∞ Defender/ })).toBeVisible();
    await expect(rowOf(page, 'Owen Solberg')).toContainText('Out');
    await expect(rowOf(page, 'Sam Okafor'), 'a coach').toBeHidden();

    // The log is emptied here, so that the last check sees the requests made from now on: moving
    // to the next event and back must not ask for a single event.
    service.log.length = 0;
    await page.getByRole('link', { name: 'Next', exact: true }).click();
    await expect(rowOf(page, 'Ivy Solberg')).toContainText('No Response');
    await page.getByRole('link', { name: 'Previous', exact: true }).click();
    await expect(answerIn(cardOf(page, 'Ivy Solberg'))).toHaveText('In');
    expect(service.log.filter((line) => /events\/\d+$/.test(line))).toEqual([]);
  });
});

test('an answer from an e-mail needs no page, cancels no move, and counts for a past event', async ({
  page,
  signInAs,
  running: { service },
}) => {
  const { teams, people } = service.club;
  const [[herons], [morgan]] = [teams, people];
  const [game, past] = [nextGame(herons), herons.events[0]];
  const stored = (event = game) => statusOf(herons, event, herons.members[0]);
  const follow = (resp: 'in' | 'out', event = game) => page.goto(answerLink(herons, morgan, event, 101, resp));
  await signInAs(morgan.email);

  // The answer is still on its way when the reader leaves for the list of events; it has to be
  // stored all the same.
  let releaseOwn = await holdBack(page, /attendances\/self/);
  await follow('in');
  await page.getByRole('navigation', { name: 'Other events' }).getByRole('link', { name: 'Events' }).click();
  await expect(page).toHaveURL(/events$/);
  releaseOwn();
  await expect.poll(stored).toBe('in');

  // Playwright asks the newest route first, and `fallback` hands the request on to the one
  // registered before, which is already released.
  releaseOwn = await holdBack(page, /attendances\/self/);
  await follow('out');
  await expect(page.getByRole('heading', { name: game.title })).toBeVisible();
  // Both requests are held so that the answer finishes in the middle of the move to the editor. A
  // page that went back to its event after saving would break that move.
  const releaseEditor = await holdBack(page, /api.*events\/\d+$/);
  await chooseAction(page, 'Edit Event');
  releaseOwn();
  await expect.poll(stored).toBe('out');
  releaseEditor();
  await expect(page.getByLabel('Event Title')).toHaveValue(game.title);

  const other = stored(past) === 'in' ? 'out' : 'in';
  await follow(other, past);
  await expect(page.getByLabel('Event Summary')).toBeVisible();
  await expect.poll(() => stored(past)).toBe(other);
  await expect(page).toHaveURL(addressOf(herons, past));
});

test('whoever says "In" in their first e-mail completes their account on the way', async ({
  page,
  running: {
    service: { club },
  },
}) => {
  const [herons] = club.teams;
  const game = nextGame(herons);
  const kit = member(club.nextId(), newPerson(club, 'Kit Marlow', 'kit@example.org'));
  herons.members.push(kit);
  inviteTo({ ...herons, club }, game, [kit]);
  await page.goto('/local/mail');
  await page.getByRole('link', { name: 'In', exact: true }).first().click();
  await choosePassword(page);
  await press(page, 'Complete Registration!');
  await expect(page).toHaveURL(addressOf(herons, game));
  await expect.poll(() => statusOf(herons, game, kit)).toBe('in');
  // Completing the account must not bring a second mail; the invitation stays the only one.
  expect(club.mail.filter(({ to }) => to === 'kit@example.org')).toHaveLength(1);
});

test('the counts follow the season', async ({ page, signInAs, running: { service } }) => {
  const [herons] = service.club.teams;
  const [{ start_time, end_time }] = herons.events;
  // The season starts and ends with the first event, so the leading row drops from a count of at
  // least 2 to 1.
  herons.seasons.push({ id: 9, name: 'Opening night', start_date: start_time, end_date: end_time });
  await signInAs('morgan@example.com', '/teams/harbour-herons/players');
  await page.getByRole('main').getByText('Attendances').click();
  const table = page.getByRole('table', { name: 'Attendances' });
  const firstCounts = table.getByRole('row').nth(1).getByRole('cell');
  await table.getByRole('button', { name: 'In', exact: true }).click();
  await expect(firstCounts.first()).toHaveText(/^[2-9]$/);
  await page.getByLabel('Season').selectOption('Opening night');
  await expect(firstCounts).toHaveText(['1', '0']);
  await table.getByRole('button', { name: 'Out', exact: true }).click();
  await expect(firstCounts).toHaveText(['0', '1']);

  herons.hasExampleAnswers = false;
  await page.getByLabel('Season').selectOption('All');
  // Whoever never answered is neither in nor out.
  await expect(firstCounts).toHaveText(['0', '0']);
});

test('"In" by mistake and "Out" right beside it change one player', async ({
  page,
  signInAs,
  running: { service },
}) => {
  const [herons] = service.club.teams;
  await signInAs('morgan@example.com', addressOf(herons, nextGame(herons)));
  const rows = page.getByRole('table', { name: 'Roster' }).locator('tbody tr');
  // A row counts as unanswered while none of its buttons is pressed. The first answer ends that
  // match, so the name is read now and the row is found by name from then on.
  const unanswered = rows.filter({ hasNot: page.getByRole('button', { pressed: true }) });
  const player = (await unanswered.first().getByRole('rowheader').innerText()).split('\n')[0];
  const row = rowOf(page, player);

  await answer(row, 'In');
  const { x, y, width, height } = await answerIn(row).evaluate((button) => button.getBoundingClientRect());
  // The point is reckoned from the place measured before: with x = 100 and width = 40 it is 160,
  // the middle of an equally wide neighbour from 140 to 180. A bare mouse click hits whatever lies
  // there, so a roster that moved after "In" would change another player.
  await page.mouse.click(x + 1.5 * width, y + height / 2);
  await expect(answerIn(row)).toHaveText('Out');
  await expect.poll(() => service.log.filter((line) => /^POST .*attendances/.test(line)).length).toBe(2);
});
