/*
 * Takes one game from its invitations to its cancellation, and one past practice from its score to
 * the report that a player reads. The first test is a chain on a single event: answers, positions
 * and closing each leave a state that the printed roster or a later step checks. `game` is the
 * service's own object, so the test can change limits and title while the page stands open, and
 * failures are queued shortly before the click that should meet them.
 */
import { addressOf, answer, answerIn, cardOf, chooseAction, nextGame, rowOf } from '../support/event-page';
import { expect, test } from '../support/journey';

const manager = 'morgan@example.com';

test('a manager gets a game together, prints its roster and calls it off', async ({
  page,
  signInAs,
  running: { service },
}) => {
  // Triples the time limit for this long chain of steps.
  test.slow();
  const [herons] = service.club.teams;
  // `Object.assign` gives back the object it was handed, so `game` remains the service's event and
  // the assignments further down take effect there.
  const game = Object.assign(nextGame(herons), { is_attendance_sent: false });
  // The newest mail stands first; a function reads it anew at each use.
  const lastMail = () => service.club.mail[0];
  const [card, sam, priya] = [cardOf(page, 'Morgan Reyes'), rowOf(page, 'Sam Okafor'), rowOf(page, 'Priya Raman')];
  await signInAs(manager, addressOf(herons, game));
  await expect(page.locator('qz-event-weather')).toContainText(/\d°/);
  await page.getByRole('button', { name: 'see map' }).click();
  await expect(page.getByText('65 Queens Quay West')).toBeVisible();

  await test.step('invites', async () => {
    await priya.getByRole('button', { name: '[ Invite ]' }).click();
    await expect(priya).toContainText('Sent');
    await expect(priya.getByRole('img', { name: 'Invited', exact: true })).toBeVisible();
    expect(lastMail()).toMatchObject({ to: 'priya@example.com', buttons: { In: /vade/, Out: /vade/ } });
    await sam.getByRole('button', { name: '[ Nudge ]' }).click();
    await expect(sam).toContainText('Sent');
    await page.getByRole('button', { name: 'Send Invites' }).click();
    await expect(page.getByText('Invites Sent!')).toBeVisible();
  });

  await test.step('answers and positions', async () => {
    await page.getByRole('button', { name: 'show', exact: true }).click();
    // "Still to answer: 9" is cut at the colon into 9; the two answers that follow must bring it
    // to 7.
    const before = Number((await page.getByText('Still to answer').innerText()).split(': ')[1]);
    await answer(sam, 'In');
    await expect(answerIn(sam)).toBeFocused();
    await answer(card, 'In');
    await expect(page.getByText(`Still to answer: ${before - 2}`)).toBeVisible();
    // With forced colours the browser replaces the page's own background colours, and the chosen
    // answer must still differ from the other one. `null` ends the emulation.
    await page.emulateMedia({ forcedColors: 'active' });
    const [chosen, other] = await card
      .getByRole('button', { name: /^(In|Out)$/ })
      .evaluateAll((buttons) => buttons.map((button) => getComputedStyle(button).backgroundColor));
    expect(chosen).not.toBe(other);
    await page.emulateMedia({ forcedColors: null });
    await rowOf(page, 'Morgan Reyes').getByLabel('Position Select').selectOption('Goalie');
    await expect(card.getByLabel('Position Select')).toHaveValue('Goalie');

    // The limit is set while the page stands open. A refused choice must fall back to "Defence"
    // instead of showing what was not stored.
    game.position_count_enabled = true;
    Object.assign(herons.positions.find(({ name }) => name === 'Goalie') ?? {}, { max_players: 2 });
    await sam.getByLabel('Position Select').selectOption('Goalie');
    await expect(page.getByText('There is no room left at Goalie.')).toBeVisible();
    await expect(sam.getByLabel('Position Select')).toHaveValue('Defence');
  });

  await test.step('a player, on a phone', async () => {
    await page.setViewportSize({ width: 390, height: 844 });
    await page.getByRole('button', { name: 'Search the roster' }).click();
    await page.getByPlaceholder('Search').fill('okafor');
    const details = page.getByRole('button', { name: 'Show Details' });
    await expect(details).toHaveCount(1);
    await details.click();
    await expect(page.getByRole('dialog')).toContainText('416 555 0102');
    await page.getByRole('dialog').getByLabel('Position Select').selectOption('Left Wing');
    // Escape closes the dialog and "close" ends the search, after which Priya's row is back and
    // still says "Sent".
    await page.keyboard.press('Escape');
    await page.getByRole('button', { name: 'close', exact: true }).click();
    await expect(priya).toContainText('Sent');
    expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(390);
  });

  await test.step('a message', async () => {
    await chooseAction(page, 'Send a message to roster');
    await page.getByLabel('Spares Only').check();
    // The spaces around the subject are gone by the time the mail is stored. The first sending
    // fails, and the second one works without filling in the form again.
    await page.getByLabel('Subject').fill(' Jerseys ');
    await page.getByRole('textbox', { name: 'Message' }).fill('Bring both.');
    service.interferences.push({ path: /messageSpare/, times: 1, status: 400, body: { fail: 'Not now.' } });
    await page.locator('qz-message-attendees').getByRole('button', { name: 'Send', exact: true }).click();
    await expect(page.getByText('There was a problem sending your message: Not now.')).toBeVisible();
    await page.locator('qz-message-attendees').getByRole('button', { name: 'Send', exact: true }).click();
    await expect(page.getByText('Your message was sent!')).toBeVisible();
    await expect(page.getByLabel('Subject')).toHaveValue('');
    // The emptied field must not be reported as missing, since the message has just gone out.
    await expect(page.getByText('Subject is required')).toBeHidden();
    expect(lastMail()).toMatchObject({ subject: 'Jerseys', text: 'Bring both.' });
    await page.getByRole('button', { name: 'Return to Event' }).last().click();
    await page.setViewportSize({ width: 1280, height: 720 });
  });

  await test.step('closed and printed', async () => {
    const closed = page.getByText('Check-in has been closed for this event');
    await chooseAction(page, 'Stop allowing players to join');
    await expect(closed).toBeVisible();
    await chooseAction(page, 'Print Roster');
    // Left Wing was chosen in the phone's dialog and Goalie on the roster; a count of 1 also rules
    // out a second row for the player.
    await expect(page.getByRole('row', { name: /Sam Okafor IN Left Wing/ })).toHaveCount(1);
    await expect(page.getByRole('row', { name: /Morgan Reyes IN Goalie/ })).toHaveCount(1);
    await page.emulateMedia({ media: 'print' });
    await expect(page.getByRole('main').getByRole('img', { name: 'Vantreo Logo' })).toBeVisible();
    await expect(page.getByRole('button', { name: 'Print Roster' })).toBeHidden();
    await page.emulateMedia({ media: 'screen' });
    await page.getByRole('link', { name: 'Back To Event' }).click();
    await expect(closed).toBeVisible();
  });

  await test.step('deleted, at the second try', async () => {
    const deleteAndNotify = async () => {
      await chooseAction(page, 'Delete Event');
      await page.getByRole('button', { name: 'Delete & Notify' }).click();
    };
    service.interferences.push({ method: 'DELETE', path: /events/, times: 1, status: 500 });
    // After the failed deletion the page shows the new title, so it has fetched the event again;
    // the cancellation mail carries it too.
    game.title = 'Renamed meanwhile';
    await deleteAndNotify();
    await expect(page.getByRole('heading', { name: 'Renamed meanwhile' })).toBeVisible();
    await deleteAndNotify();
    await expect(page).toHaveURL(/events$/);
    expect(lastMail().subject).toBe('Renamed meanwhile has been cancelled');
  });
});

test('a manager files the report of a past event, and a player reads it', async ({
  page,
  signInAs,
  anotherPage,
  running: { service },
}) => {
  const [herons] = service.club.teams;
  const practice = herons.events.filter(({ title }) => title === 'Tuesday practice')[0];
  // The player opens the event before there is a report, and sees it after the reload further
  // down.
  const player = await anotherPage('sam@example.com', addressOf(herons, practice));
  await expect(player.getByText('No Stars!')).toBeVisible();

  await signInAs(manager, addressOf(herons, practice));
  await page.getByLabel('Harbour He...').fill('4');
  await page.getByLabel('Opponent').fill('0');
  await page.getByLabel('Win', { exact: true }).check();
  await page.getByRole('button', { name: 'Save Score' }).click();
  await page.getByLabel('First Star').selectOption('Avery Quinn');
  // Two choices in quick succession: the later one has to win, in the mail and in the report.
  await page.getByLabel('First Star').selectOption('Theo Lindqvist');
  await page.getByLabel('Event Summary').fill('A shutout.');
  await page.getByRole('button', { name: 'Send To Team' }).click();
  await expect(page.getByText('Your report has been successfully sent!')).toBeVisible();
  expect(service.club.mail[0].text).toBe('Win, 4 to 0\nFirst Star: Theo Lindqvist\nA shutout.');

  await page.getByLabel('Event Summary').fill('A shutout, at last.');
  // Leaving the form saves the summary without a button. The save is slowed by a second so that
  // the editor opens again while it may still be under way, and yet has to show the new text.
  service.interferences.push({ method: 'POST', path: /summary$/, delay: 1000 });
  await page.getByRole('button', { name: 'Return to Event' }).click();
  await chooseAction(page, 'Post Event Report');
  await expect(page.getByLabel('Event Summary')).toHaveValue('A shutout, at last.');

  await player.reload();
  const report = player.locator('qz-post-event-report');
  await expect(report.getByRole('definition')).toHaveText(['4', '0']);
  await expect(report.getByRole('listitem')).toHaveText(['Theo Lindqvist', 'N/A', 'N/A']);
  await expect(report).toContainText('A shutout, at last.');
});
