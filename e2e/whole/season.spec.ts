/*
 * Plays through the life of one team in a single long test, from registration to the report on its
 * first game. Robin's page and Kit's page stay open side by side, so what one person does can be
 * checked on the other's screen. The steps build on each other and can't be reordered or run
 * alone: the features, players, games, items, fees and categories made early are what later steps
 * answer, pay and count. The service's data is changed directly at one point only, where time has
 * to pass.
 */
import { Page } from '@playwright/test';
import { addDays } from 'date-fns';
import type { TeamFile } from '../../local/club';
import { dayAfter } from '../../local/schedule/import/sample-season';
import { wireTime } from '../../src/app/core/dates/dates';
import { teamColumns } from '../../src/app/schedule/import/csv/csv-columns';
import { PHONE, choose, chooseFile, chooseSuggestion, openMail, openMenu, openPlace, press } from '../support/controls';
import { answer, cardOf } from '../support/event-page';
import { expect, test } from '../support/journey';
import { connectProcessor, payByCard } from '../support/paying';
import { choosePassword } from '../support/sign-in';

const TEAM = 'Night Owls';
const OPENER = 'Night Owls vs. Early Birds';
const GREETING = 'I am in, and I bring the oranges!';
const PLAYERS = 'Ines Duarte <ines@example.org>, Kit Marlow <kit@example.org>, Omar Said <omar@example.org>';

/**
 * The values have to follow the order of teamColumns, which forms the header of the file. The
 * quotes keep the comma in the address from splitting it into two fields.
 */
const game = (title: string, day: string) =>
  `${title},${day},7:30 pm,${day},8:45 pm,Harbour Rink,"65 Queens Quay West, Toronto"`;
/**
 * Has to be exact: by default a name matches in part, and 'Night Owls' would also find the link to
 * 'Night Owls vs. Early Birds'.
 */
const link = (page: Page, name: string) => page.getByRole('link', { name, exact: true });

/** Moves all events into the past, which no screen can do. */
function letDaysPass({ events }: TeamFile, days: number): void {
  // Changes the service's own objects in place. Start and end move by the same number of days, so
  // each event keeps its length.
  for (const event of events) {
    event.start_time = wireTime(addDays(event.start_time, -days));
    event.end_time = wireTime(addDays(event.end_time, -days));
  }
}

test('one season: Robin runs a new team at a desk, and Kit plays in it with a phone', async ({
  page: robin,
  anotherPage,
  running: { service },
}) => {
  // Triples the time limit, which one test with this many steps needs.
  test.slow();
  const kit = await anotherPage();
  // Only the size is taken from PHONE, so Kit's page is narrow but is still worked with mouse
  // clicks.
  await kit.setViewportSize(PHONE.viewport);

  await test.step('Robin registers, and verifies the address', async () => {
    await robin.goto('/');
    await link(robin, 'Sign Up').click();
    await press(robin, 'Sign up with Email');
    await robin.getByLabel('Enter your email address').fill('robin@example.org');
    await robin.getByLabel('Enter your name').fill('Robin Vega');
    await choosePassword(robin);
    await press(robin, 'Sign me up!');
    await expect(robin.getByText("robin@example.org isn't verified!")).toBeVisible();
    await openMail(robin, 'Please verify your account');
    await expect(robin.getByText('You have successfully verified your account!')).toBeVisible();
  });

  await test.step('creates a team', async () => {
    await robin.getByLabel('Team Name').fill(TEAM);
    await press(robin, 'Create Team');
    // The button just pressed has the same name as the one that ends the full form. This heading
    // tells that the full form is there before anything is filled in.
    await expect(robin.getByRole('heading', { name: 'Create Team', level: 1 })).toBeVisible();
    await chooseSuggestion(robin, 'Activity', 'hock', 'Ice Hockey');
    await choose(robin, 'Age Group', 'Adult');
    await choose(robin, 'Ability', 'Competitive');
    await choose(robin, 'Gender', 'Co-Ed');
    await chooseSuggestion(robin, 'Country', 'can', 'Canada');
    await chooseSuggestion(robin, 'City', 'toronto', 'Toronto, Ontario');
    // The test never fills in the time zone: it has to follow from the chosen city.
    await expect(robin.getByLabel('Time Zone')).toHaveValue('America/Toronto');
    await press(robin, 'Create Team');
    await expect(robin.getByText('You have no upcoming events.')).toBeVisible();
    await expect(cardOf(robin, 'Activity')).toContainText('No messages yet.');
  });

  await test.step('switches on what it needs', async () => {
    await openPlace(robin, 'Configure Team');
    await press(robin, 'Team Features');
    for (const feature of ['Statistics', 'Payments', 'Refreshments & Gear', 'Volunteers']) {
      await robin.getByRole('switch', { name: `${feature} Switch` }).click();
      // Waits for each feature to be on before the next switch is touched, so that no two changes
      // overlap.
      await expect(robin.getByText(`${feature}: On`)).toBeVisible();
    }
  });

  await test.step('pastes its players', async () => {
    await openPlace(robin, 'Players');
    await robin.getByRole('radio', { name: 'Bulk' }).click();
    await robin.getByLabel('Email addresses').fill(PLAYERS);
    await press(robin, 'Add Players');
    // The first press opens a dialog, whose own button of the same name confirms the addition.
    await press(robin.getByRole('dialog'), 'Add Players');
    await expect(robin.getByText('Showing 1 to 3 of 3')).toBeVisible();
  });

  await test.step('imports a schedule', async () => {
    // A header and two games, three and ten days ahead. The preview has to count two events, and
    // the nearer one, OPENER, has to become the next event.
    const lines = [teamColumns.join(), game(OPENER, dayAfter(3)), game('Larks vs. Night Owls', dayAfter(10))];
    await openPlace(robin, TEAM);
    await link(robin, 'Import Events').click();
    await robin.getByRole('radio', { name: 'Upload CSV' }).click();
    await chooseFile(robin, 'File', lines.join('\n'));
    await expect(robin.getByText('Showing 1 to 2 of 2 Events')).toBeVisible();
    await press(robin, 'Import');
    await expect(robin.getByRole('tabpanel', { name: 'Next Event' })).toContainText(OPENER);
  });

  await test.step('asks for a volunteer', async () => {
    // A locator looks for its element only when it is used, so it can be made before the page that
    // holds the card is open.
    const item = cardOf(robin, 'New Item');
    await openPlace(robin, 'Refreshments & Gear');
    await item.getByLabel('Item Name').fill('Oranges');
    await item.getByLabel('Description').fill('Cut in quarters.');
    await press(item, 'Show Options');
    // Without this choice Kit couldn't pick the oranges in a later step.
    await item.getByLabel('Allow volunteers to bring this item').check();
    await press(item, 'Save');
    await expect(cardOf(robin, 'Oranges')).toContainText('Volunteers');
  });

  await test.step('and charges a fee', async () => {
    const fee = robin.getByRole('form', { name: 'Add a payment' });
    await openPlace(robin, 'Payments');
    // The processor is connected before the fee is made, and Kit's payment by card comes further
    // down.
    await press(robin, 'Processors');
    await connectProcessor(robin, 'robin@example.org');
    await press(robin, 'New Payment');
    await fee.getByLabel('Payment Name').fill('Ice time');
    await fee.getByLabel('Amount').fill('120');
    await choose(fee, 'Currency', 'CAD');
    await choose(fee, 'Player Groups', 'Full-Time');
    await press(fee, 'Save');
    // $480.00 is four times the fee of 120, one share more than the three players pasted above.
    await expect(cardOf(robin, 'Overview')).toContainText('Outstanding Team Balance $480.00');
  });

  await test.step('Kit follows the invitation, and completes the account', async () => {
    // Each of the pasted players is invited to the same team, so the subject alone wouldn't tell
    // the messages apart; the address picks Kit's.
    await openMail(kit, `Join ${TEAM}`, 'kit@example.org');
    await kit.getByLabel('Enter your name').fill('Kit Marlow');
    await choosePassword(kit);
    await press(kit, 'Complete Registration!');
    await expect(kit.getByText('Kit Marlow, are you in?')).toBeVisible();
    // The invitation has shown whose address it is, so the banner is free for the fee.
    await expect(kit.getByRole('complementary', { name: 'Notice' })).toContainText('You have 1 unpaid fees');
  });

  await test.step('answers, and volunteers', async () => {
    await link(kit, OPENER).click();
    await answer(cardOf(kit, 'Kit Marlow'), 'In');
    await choose(cardOf(kit, 'Kit Marlow'), 'Bringing', 'Oranges');
    // The choice was made on Kit's own card, and it has to show up on the item's card too.
    await expect(cardOf(kit, 'Refreshments & Gear').getByRole('definition')).toHaveText('Kit Marlow');
  });

  await test.step('chats with Robin', async () => {
    await openPlace(kit, 'Vivev');
    await expect(kit).toHaveURL(/\/chat/);
    // Robin's page is opened before Kit writes, and it isn't loaded again, so the greeting has to
    // reach a page that is already showing.
    await openPlace(robin, TEAM);
    await kit.getByPlaceholder('Type your message here...').fill(GREETING);
    await press(kit, 'Send');
    for (const news of ['Kit Marlow is in', 'Kit Marlow brings Oranges', GREETING])
      await expect(cardOf(robin, 'Activity')).toContainText(news);
    await robin.getByLabel('Your vivev').fill('Welcome aboard!');
    await press(robin, 'Send');
    // Kit's chat has stayed open since the greeting, so the reply has to arrive by itself and
    // stand at the end.
    await expect(kit.locator('qz-vivev-row').last()).toContainText('Welcome aboard!');
  });

  await test.step('and pays, as Robin’s books show', async () => {
    await openMenu(kit);
    await link(kit, 'Team Fees Unpaid').click();
    await payByCard(kit.getByRole('row', { name: 'Ice time' }), '124.48 CAD');
    await expect(kit.getByRole('heading', { name: 'You have paid all your fees!' })).toBeVisible();
    await openPlace(robin, 'Payments');
    // Kit was charged 124.48, which is 4.48 more than the fee, but the team's funds grow by the
    // fee of 120 alone.
    await expect(cardOf(robin, 'Overview')).toContainText('Total Collected Team Funds $120.00');
  });

  await test.step('Robin decides what is counted', async () => {
    await openPlace(robin, 'Statistics');
    await cardOf(robin, 'Record').getByRole('link', { name: 'HERE' }).click();
    await choose(cardOf(robin, 'Add Team Category'), 'Category', 'Wins');
    await press(cardOf(robin, 'Add Team Category'), 'Add');
    // The form named after the category shows that it has been saved, so the page can be left.
    await expect(robin.getByRole('form', { name: 'Wins' })).toBeVisible();
    await link(robin, 'View stats').click();
    // Not limited to a card, unlike the first time: a click needs exactly one match, so with the
    // team's category in place only the link for players may be left.
    await link(robin, 'HERE').click();
    const category = cardOf(robin, 'Add Player Category');
    await category.getByLabel('Category Name').fill('Goals');
    await category.getByLabel('Abbreviation').fill('G');
    await press(category, 'Add');
    await expect(robin.getByRole('form', { name: 'Goals' })).toBeVisible();
  });

  await test.step('the game is played, and Robin reports it with stars and statistics', async () => {
    // The new team is the last in the list. Five days back puts the opener, set three days ahead,
    // two days into the past, while the second game is still five days away. That makes the opener
    // the previous event once the team's page is opened again.
    letDaysPass(service.club.teams[service.club.teams.length - 1], 5);
    await openPlace(robin, TEAM);
    await robin.getByRole('tab', { name: 'Previous Event' }).click();
    await link(robin, 'Add Event Score').click();
    await robin.getByRole('textbox', { name: TEAM }).fill('4');
    await robin.getByLabel('Opponent').fill('2');
    // Without "exact", any label that merely contains "win" would match as well.
    await robin.getByLabel('Win', { exact: true }).check();
    await press(robin, 'Save Score');
    await robin.getByLabel('First Star').selectOption('Kit Marlow');
    await robin.getByLabel('Event Summary').fill('A hat trick in the first game.');
    await robin.getByRole('radio', { name: 'Brought' }).click();

    // Both cards have fields with the same labels, so each step starts from its own card.
    const [ofTeam, ofPlayer] = [cardOf(robin, 'Add Team Statistic'), cardOf(robin, 'Add Player Statistic')];
    await choose(ofTeam, 'Category', 'Wins');
    await ofTeam.getByLabel('Value').fill('1');
    await press(ofTeam, 'Add Team Stat');
    await choose(ofPlayer, 'Player', 'Kit Marlow');
    await choose(ofPlayer, 'Category', 'Goals');
    await ofPlayer.getByLabel('Value').fill('3');
    await press(ofPlayer, 'Add Membership Stat');
    await expect(robin.getByRole('table', { name: 'Player Statistic History' })).toContainText('Kit Marlow');
    // Sent last, when the score, the star, the summary and both statistics have been entered.
    await press(robin, 'Send To Team');
    await expect(robin.getByText('Your report has been successfully sent!')).toBeVisible();
  });

  await test.step('Kit reads the report, and sees the totals', async () => {
    // Picks the plain cells of a row, and a list of expected texts has to match their number too.
    // The row's name is therefore not a cell among them.
    const totalsOf = (name: string) => kit.getByRole('row', { name }).getByRole('cell');
    await link(kit, 'Vantreo Logo').click();
    await link(kit, TEAM).click();
    await kit.getByRole('tab', { name: 'Previous Event' }).click();
    // One pattern checks the order as well: both scores, then the star, then the summary.
    await expect(kit.getByRole('tabpanel')).toContainText(/Night Owls\s*4.*Opponent\s*2.*Kit Marlow.*A hat trick/);

    await openPlace(kit, 'Statistics');
    await expect(cardOf(kit, 'Record').getByRole('listitem')).toHaveText('1 Wins');
    // The 3 is the value that Robin entered for Goals. Omar has neither answered nor been given a
    // statistic, so his row holds zeros.
    await expect(totalsOf('Kit Marlow')).toHaveText(['1', '3']);
    await expect(totalsOf('Omar Said')).toHaveText(['0', '0']);
    await openPlace(kit, 'Players');
    await press(cardOf(kit, 'Kit Marlow'), 'Stars');
    // Kit was chosen as first star in one report, so the count is 1.
    await expect(totalsOf('First Star')).toHaveText('1');
  });
});
