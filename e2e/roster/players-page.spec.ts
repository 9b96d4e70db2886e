/*
 * Plays through the players page at a phone's and a desktop's width, once as a manager who adds
 * and approves people and once as a player who edits the own card and leaves. A last test, at the
 * default size, covers giving up the manager's role. Results are checked on the page and in the
 * service's records, which the tests also change directly to stand for another manager's work. The
 * steps of the manager's test share one page and one service, so they have to run in their order.
 */
import { Page } from '@playwright/test';
import { Running } from '../../local/server';
import { button, choose, press } from '../support/controls';
import { expect, test } from '../support/journey';

const PLAYERS = '/teams/harbour-herons/players';

/**
 * Looks in the active table alone, so a person still among the pending players doesn't count as
 * added.
 */
const rosterRow = (page: Page, name: string) =>
  page.getByRole('table', { name: 'Active Players', exact: true }).getByRole('row', { name, exact: true });
/**
 * Finds by the present name: after a rename the old name gives undefined.
 */
const stored = ({ service }: Running, name: string) =>
  service.club.teams[0].members.find(({ player_name }) => player_name === name);

/**
 * Returns once the dialog is gone, so the next step neither clicks behind it nor mistakes it for a
 * new one.
 */
async function confirm(page: Page, answer: string): Promise<void> {
  await button(page.getByRole('dialog'), answer).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

/** Runs in the page. */
function holesIn(picture: HTMLElement): number {
  // Counts the pixels that aren't fully opaque. Each pixel takes four bytes with the alpha last,
  // at 3, 7, 11 and so on; what the picture doesn't cover stays 0 and counts. Without a context
  // the result is NaN, which fails the comparison with 0. The function is sent to the browser as
  // source, so it can't use anything declared outside it.
  const pen = new OffscreenCanvas(600, 600).getContext('2d');
  pen?.drawImage(picture as HTMLImageElement, 0, 0);
  return pen?.getImageData(0, 0, 600, 600).data.filter((value, at) => at % 4 === 3 && value < 255).length ?? NaN;
}

for (const width of [390, 1280]) {
  test.describe(`at ${width} px`, () => {
    test.use({ viewport: { width, height: 800 } });

    test('a manager fills the roster and answers applications', async ({ page, signInAs, running }) => {
      await signInAs('morgan@example.com', PLAYERS);
      const adding = page.getByRole('region', { name: 'Add Players' });
      const link = `${running.address}/teams/harbour-herons/open`;
      if (width === 390) await expect(adding.getByText(link)).toBeVisible();
      else await expect(adding.getByLabel('Link to join the team')).toHaveValue(link);

      await test.step('adds one player', async () => {
        await adding.getByRole('radio', { name: 'Single' }).click();
        await adding.getByRole('textbox', { name: 'Email' }).fill('Ada@example.org');
        const name = adding.getByLabel('Full Name');
        await expect(name).toHaveValue('Ada');
        // The name was suggested from the part before the @. Clearing it by keys, as a person
        // does, must not bring the suggestion back.
        for (const key of ['ControlOrMeta+a', 'Backspace']) await name.press(key);
        await expect(name).toHaveValue('');
        await name.pressSequentially('Ada Lin');
        await adding.getByLabel('Jersey').fill('42');
        await choose(adding, 'Primary', 'Goalie');
        // Goes away with the form half done. Nothing is filled in again after the return, so Add
        // proves that the entries were kept.
        await page.getByRole('link', { name: 'Notes' }).click();
        await expect(adding).toBeHidden();
        await page.getByRole('navigation', { name: 'Manager Tools' }).getByRole('link', { name: 'Players' }).click();
        await press(adding, 'Add');
        await expect(page.getByRole('dialog').getByRole('listitem')).toHaveText('Ada Lin - [Ada@example.org]');
        await confirm(page, 'Add Player');
        await expect(rosterRow(page, 'Ada Lin')).toBeVisible();
        await expect(name).toHaveValue('');
        await expect(name).toBeFocused();
        expect(stored(running, 'Ada Lin')).toMatchObject({ player_jersey_number: '42', primary_position: 'Goalie' });
      });

      await test.step('adds several, and is told who could not be added', async () => {
        await adding.getByRole('radio', { name: 'Bulk' }).click();
        // Abe and Abi share an address that differs in case: both are listed, in lower case, and
        // both are added. The other two entries are refused, and the comma inside the last one
        // must not split it in two.
        await adding
          .getByLabel('Email addresses')
          .fill('Abe Lin <Dad@x.org>, Abi Lin <dad@x.org>, éric@x.org, bruno@gmail,com');
        await press(adding, 'Add Players');
        await expect(page.getByRole('dialog').getByRole('listitem')).toHaveText(['dad@x.org', 'dad@x.org']);
        await expect(page.getByRole('dialog')).toContainText('Please check them: éric@x.org, bruno@gmail,com');
        await confirm(page, 'Add Players');
        await expect(rosterRow(page, 'Abe Lin')).toBeVisible();
        await expect(rosterRow(page, 'Abi Lin')).toBeVisible();
        await expect(adding.getByRole('alert')).toHaveText('Failed to add players: éric@x.org, bruno@gmail,com');
        await expect(adding.getByLabel('Email addresses')).toHaveValue('');
        expect(running.service.club.mail[0]).toMatchObject({ to: 'dad@x.org', subject: 'Join Harbour Herons' });
      });

      await test.step('approves one application, and rejects the other', async () => {
        const pending = page.getByRole('table', { name: 'Pending Players' });
        const jules = pending.getByRole('row', { name: 'Jules Okafor', exact: true });
        await press(jules, 'Player Note');
        await expect(pending.getByText('short of wingers')).toBeVisible();
        // The row is looked up anew at each use, so it has to keep the name Jules Okafor until the
        // approval, although the field already says Ace.
        await jules.getByLabel('Name').fill('Ace Okafor');
        await jules.getByLabel('Class').selectOption('Spare');
        await press(jules, 'Approve');
        await confirm(page, 'Yes');
        await expect(rosterRow(page, 'Ace Okafor')).toBeVisible();
        // One application is left, and its button is where the focus must go once the approved row
        // has vanished.
        await expect(button(pending, 'Approve')).toBeFocused();
        expect(stored(running, 'Ace Okafor')).toMatchObject({ status: 2, primary_position: 'Left Wing' });
        await press(pending, 'Reject');
        await confirm(page, 'Yes');
        await expect(page.getByText('Tove Castellano was denied from joining the team.')).toBeVisible();
        await expect(pending).toHaveCount(0);
      });
    });

    test('a player edits the own card and leaves the team', async ({ page, signInAs, running }) => {
      const { interferences } = running.service;
      // Stays in force until the pop() below, which takes the last entry, so nothing else may be
      // pushed in between.
      interferences.push({ path: /\/positions$/, status: 500 });
      await signInAs('sam@example.com', PLAYERS);
      const card = page.locator('qz-own-membership-card');
      await press(card, 'Edit');
      await card.getByLabel('Jersey').fill('91');
      await expect(card.getByText('The positions could not be loaded.')).toBeVisible();
      interferences.pop();
      await press(card, 'Try again');
      await choose(card, 'Primary', 'Any Position');
      await card.getByLabel('Public Note').fill('Away in March.');

      await card.getByLabel('Add Shared Users Email').fill('kim@example.org');
      await page.keyboard.press('Enter');
      await confirm(page, 'Add User');
      await expect(card.getByText('This user will be invited to share this membership')).toBeVisible();
      await card.getByLabel('Name/Type').fill('Work');
      await card.getByLabel('Phone', { exact: true }).fill('416 555 0177');
      await page.keyboard.press('Enter');
      const contact = card.getByRole('form', { name: 'Add Emergency Contact:' });
      await contact.getByLabel('Name').fill('Kim');
      await contact.getByLabel('123-456-7890').fill('416 555 0178');
      await contact.getByLabel('Relationship').fill('Sister');
      await press(contact, 'Add');

      await press(card, 'Open Image Editor');
      // A source far smaller than 600 pixels forces an enlargement, which is what the check for
      // holes is about.
      const picture = await page.screenshot({ clip: { x: 0, y: 0, width: 96, height: 96 } });
      await card.locator('input[type=file]').setInputFiles({ name: 'me.png', mimeType: 'image/png', buffer: picture });
      await expect(card.getByAltText('User Avatar')).toHaveJSProperty('naturalHeight', 600);
      expect(await card.getByAltText('User Avatar').evaluate(holesIn), 'An enlarged picture has no holes').toBe(0);
      await button(card, 'Use Selected Image').last().click();
      expect(stored(running, 'Sam Okafor')?.version).toBe(1);
      // Stands for a manager's save made meanwhile: the card still builds on version 1 when Save
      // is pressed. The name and date set here must survive next to the jersey 91 from the card.
      const byManager = { version: 2, player_name: 'Sam O.', dob_string: '02/29/2000' };
      Object.assign(stored(running, 'Sam Okafor') ?? {}, byManager);
      await press(card, 'Save');
      // The test takes the enabled Edit button as the end of the save, and so reads the record
      // below without polling.
      await expect(button(card, 'Edit')).toBeEnabled();
      expect(stored(running, 'Sam O.')).toMatchObject({
        dob_string: '02/29/2000',
        player_jersey_number: '91',
        secondary_position: 'Any Position',
        public_note: { text: 'Away in March.' },
        avatar_file_path: await card.getByAltText('User Avatar').getAttribute('src'),
        users: [{ email: 'sam@example.com' }, { email: 'kim@example.org' }],
        telephones: [{ name: 'Work', number: '416 555 0177' }],
        emergency_contacts: [{ name: 'Kim', relationship: 'Sister' }],
      });

      await press(card, 'Edit');
      await card.getByRole('button', { name: 'click to resend verification' }).click();
      await expect(card.getByText('Sent.')).toBeVisible();
      await card.getByLabel('Jersey').fill('7');
      interferences.push({ path: /memberships\/\d+$/, method: 'POST', status: 409 });
      await press(card, 'Save');
      await expect(card.getByRole('alert')).toContainText('409');
      const bar = await page.getByRole('banner').boundingBox();
      // The top of the card must not lie under the bar. A missing bar gives NaN, against which no
      // number passes.
      expect((await card.boundingBox())?.y, 'below the top bar').toBeGreaterThanOrEqual(bar?.height ?? NaN);
      await press(card, 'Cancel');
      await press(card, 'Leave Team');
      await confirm(page, 'Yes, Remove Membership');
      await expect(page).toHaveURL('/home');
      await expect(page.locator('qz-team-card')).toHaveText([/Riverside United/]);
      await expect(page.getByRole('complementary', { name: 'Notice' })).toContainText('You have 1 unpaid fees');
      await page.goBack();
      // The way back must skip the page of a team the player has just left.
      await expect(page, "not the team's pages").toHaveURL('/local');
    });
  });
}

test('the only manager stays until there is another, and then steps down', async ({ page, signInAs, running }) => {
  // Leaves the first member as the sole manager. This comes before the sign-in, so that the page
  // loads the changed records.
  for (const member of running.service.club.teams[0].members.slice(1)) member.type = 'Playership';
  await signInAs('morgan@example.com', PLAYERS);
  const card = page.locator('qz-own-membership-card');
  await press(card, 'Leave Team');
  await expect(page.getByRole('dialog')).toContainText('You are the only Manager');
  await confirm(page, 'Close');

  await press(card, 'Edit');
  await card.getByLabel('Jersey').fill('70');
  await expect(card.getByRole('switch')).toBeDisabled();
  await rosterRow(page, 'Avery Quinn').getByLabel('Manager Switch').check();
  await card.getByRole('switch').click();
  await page.getByRole('link', { name: 'Notes' }).click();
  await expect(page.getByRole('table', { name: 'Notes' })).toBeVisible();
  // Saves from the Notes page, where the card is still open. Giving up the role takes that page
  // away as well, so the person ends up on Info.
  await press(card, 'Save');
  await expect(page.getByRole('link', { name: 'Info' })).toHaveAttribute('aria-current', 'page');
  await expect(page.getByText('Pending Players')).toHaveCount(0);
  expect(stored(running, 'Morgan Reyes')).toMatchObject({ type: 'Playership', player_jersey_number: '70' });
});
