/*
 * Edits members in the roster's rows and checks that screen and service end up with the same
 * values, also when saving is hindered by leaving the page, a lost connection, a second server,
 * another manager's changes, or delays and refusals. The tests read the service's records in their
 * own process and alter some there to stand for changes from elsewhere. Results are mostly polled,
 * since an edit is saved some time after it is made. The last test mixes many edits with random
 * trouble, repeatably, and compares the whole roster with the records.
 */
import { Locator, Page } from '@playwright/test';
import { Running, startService } from '../../local/server';
import { openMenu } from '../support/controls';
import { expect, test } from '../support/journey';
import { submitSignIn } from '../support/sign-in';

const rosterOf = (page: Page) => page.getByRole('table', { name: 'Active Players', exact: true });
const inactiveOf = (page: Page) => page.getByRole('table', { name: 'Inactive Players' });
const rowOf = (table: Locator, name: string) => table.getByRole('row', { name, exact: true });
/**
 * Gives the names in the order shown, without rows that have no label. evaluateAll doesn't wait
 * for rows to appear, so poll this unless the table has already been used.
 */
const namesOf = (table: Locator) =>
  table.getByRole('row').evaluateAll((rows) => rows.map((row) => row.ariaLabel).filter(Boolean));
const stored = ({ service }: Running, id: number) => service.club.teams[0].members.find((member) => member.id === id);

test('a manager edits members in their rows', async ({ page, signInAs, running }) => {
  await signInAs('morgan@example.com', '/teams/harbour-herons/players');
  const roster = rosterOf(page);
  const avery = rowOf(roster, 'Avery Quinn');
  await avery.getByLabel('Name').fill('Zoe Quinn');
  // Notes the order while the edited row still has the focus. Typing goes on in the next field:
  // the save may rename the row but must neither move it nor take the focus. The snapshot can hold
  // either name, and the comparison below allows for both.
  const names = await namesOf(roster);
  await page.keyboard.press('Tab');
  await page.keyboard.insertText('77');
  const zoe = rowOf(roster, 'Zoe Quinn');
  await expect.poll(() => stored(running, 111)).toMatchObject({ player_name: 'Zoe Quinn', player_jersey_number: '77' });
  await expect(zoe.getByLabel('Jersey')).toBeFocused();
  expect(await namesOf(roster)).toEqual(names.map((name) => (name === 'Avery Quinn' ? 'Zoe Quinn' : name)));

  await zoe.getByLabel('Primary Position').selectOption('Any Position');
  await expect(zoe.getByLabel('Secondary Position')).toBeDisabled();
  await zoe.getByLabel('Rating').selectOption('-');
  await zoe.getByLabel('Manager Switch').check();
  // 'Any Position' disables the secondary position without erasing it, and '-' is stored as null.
  await expect
    .poll(() => stored(running, 111))
    .toMatchObject({ primary_position: 'Any Position', secondary_position: 'Left Wing', rating: null });
  await expect.poll(() => stored(running, 111)?.type).toBe('Managership');
  // Moving to another row lets the roster sort again, and Zoe goes to the end.
  await rowOf(roster, 'Grace Tran').getByLabel('Name').focus();
  await expect.poll(async () => (await namesOf(roster)).at(-1)).toBe('Zoe Quinn');

  await zoe.getByLabel('Class').selectOption('Coach');
  await expect(zoe.getByLabel('Jersey')).toHaveCount(0);
  await expect.poll(() => stored(running, 111)?.status).toBe(4);
  await page.reload();
  await expect(zoe.getByLabel('Class')).toHaveValue('Coach');
});

test('text that still waits is saved when its person leaves', async ({ page, signInAs, running }) => {
  await signInAs('morgan@example.com', '/teams/harbour-herons/players');
  await rowOf(rosterOf(page), 'Avery Quinn').getByLabel('Jersey').fill('5');
  await page.getByRole('link', { name: 'Vantreo Logo' }).click();
  await expect.poll(() => stored(running, 111)?.player_jersey_number).toBe('5');

  await page.goBack();
  // Holds the details back for three seconds, so that the logout comes while they may still be
  // loading; the jersey must be saved nevertheless.
  running.service.interferences.push({ method: 'GET', path: /memberships\/111$/, times: 1, delay: 3000 });
  await rowOf(rosterOf(page), 'Avery Quinn').getByRole('button', { name: 'Details' }).click();
  await rowOf(rosterOf(page), 'Avery Quinn').getByLabel('Jersey').fill('6');
  await openMenu(page);
  await page.getByRole('button', { name: 'Morgan Reyes', exact: true }).click();
  await page.getByRole('button', { name: 'Logout' }).click();
  await expect.poll(() => stored(running, 111)?.player_jersey_number).toBe('6');
});

test('what was written without a connection is stored when that is back', async ({
  page,
  context,
  signInAs,
  running,
}) => {
  await signInAs('morgan@example.com', '/teams/harbour-herons/players');
  // Cuts off the browser but not the test, which reads the records directly.
  await context.setOffline(true);
  await rowOf(rosterOf(page), 'Avery Quinn').getByLabel('Jersey').fill('7');
  const failure = page.getByText('Avery Quinn’s details could not be saved. The service could not be reached.');
  await expect(failure).toBeVisible();
  // Nothing is typed or clicked after this: the save has to start again by itself and remove its
  // message.
  await context.setOffline(false);
  await expect.poll(() => stored(running, 111)?.player_jersey_number).toBe('7');
  await expect(failure).toBeHidden();
});

test('text typed just before the page goes reaches a service on another server', async ({ page, running }) => {
  const { address } = running;
  // Serves the pages from a second address, while the settings point them to the first for their
  // requests. The save thus goes to another origin, and the records to look at are still those of
  // the running fixture.
  const pages = await startService({ settings: { baseURL: address, cdnBaseURL: `${address}/content` } });
  await page.goto(`${pages.address}/login`);
  await submitSignIn(page, 'morgan@example.com');
  await expect(page.getByRole('heading', { name: 'Your Teams' })).toBeVisible();
  await page.goto(`${pages.address}/teams/harbour-herons/players`);
  await rowOf(rosterOf(page), 'Avery Quinn').getByLabel('Jersey').fill('58');
  // There is no pause before the reload, so the text must be sent while the page is being left.
  await page.reload();
  await expect.poll(() => stored(running, 111)?.player_jersey_number).toBe('58');
  // Its server must not stop while the page is still loading.
  await expect(rowOf(rosterOf(page), 'Avery Quinn').getByLabel('Jersey')).toHaveValue('58');
  await pages.stop();
});

test('what another manager has changed meanwhile stays', async ({ page, signInAs, running }) => {
  await signInAs('morgan@example.com', '/teams/harbour-herons/players');
  const avery = rowOf(rosterOf(page), 'Avery Quinn');
  await avery.getByLabel('Rating').selectOption('5');
  // Version 2 tells that the page's own save is complete. The change below makes version 3 without
  // the page knowing, and the next edit has to build on it: version 4 holds the jersey 99, the
  // rating 5 and the new class.
  await expect.poll(() => stored(running, 111)).toMatchObject({ rating: 5, version: 2 });
  Object.assign(stored(running, 111) ?? {}, { player_jersey_number: '99', version: 3 });
  await avery.getByLabel('Class').selectOption('Spare');
  await expect(avery.getByLabel('Jersey')).toHaveValue('99');
  await expect
    .poll(() => stored(running, 111))
    .toMatchObject({ player_jersey_number: '99', rating: 5, status: 2, version: 4 });

  await avery.getByRole('button', { name: 'Details' }).click();
  await expect(page.getByLabel('Public Note')).toBeVisible();
  // These change after the details were opened, and without a new version of the member. Saving
  // the rating must not put the older note and telephones back.
  const theirs = {
    public_note: { id: 1, text: 'Theirs', is_private: false, version: 9 },
    telephones: [{ id: 2, name: 'Theirs', number: '416 555 0100' }],
  };
  Object.assign(stored(running, 111) ?? {}, theirs);
  await avery.getByLabel('Rating').selectOption('1');
  await expect.poll(() => stored(running, 111)).toMatchObject({ ...theirs, rating: 1 });
});

test('a manager deactivates, activates and deletes members', async ({ page, signInAs, running }) => {
  await signInAs('morgan@example.com', '/teams/harbour-herons/players');
  const noor = (table: Locator) => rowOf(table, 'Noor Haddad');
  await noor(rosterOf(page)).getByRole('button', { name: 'Deactivate' }).click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await noor(rosterOf(page)).getByRole('button', { name: 'Deactivate' }).click();
  // A refused deactivation must leave the member active, with the class Spare.
  running.service.interferences.push({ method: 'POST', path: /memberships\/\d+$/, status: 422, times: 1 });
  await page.getByRole('button', { name: 'Yes, Deactivate Player' }).click();
  await expect(page.getByText('Noor Haddad could not be deactivated.')).toBeVisible();
  await expect(noor(rosterOf(page)).getByLabel('Class')).toHaveValue('Spare');

  await noor(rosterOf(page)).getByRole('button', { name: 'Deactivate' }).click();
  await page.getByRole('button', { name: 'Yes, Deactivate Player' }).click();
  await expect(page.getByText('You have deactivated Noor Haddad.')).toBeVisible();
  await expect(noor(rosterOf(page))).toHaveCount(0);
  await expect(noor(inactiveOf(page)).getByLabel('Name')).toBeDisabled();

  await noor(inactiveOf(page)).getByRole('button', { name: 'Activate' }).click();
  await page.getByRole('button', { name: 'Yes, Activate Player' }).click();
  await expect(page.getByText('You have activated Noor Haddad.')).toBeVisible();
  // The earlier class doesn't come back: it was Spare before and is Full-time now.
  await expect(noor(rosterOf(page)).getByLabel('Class')).toHaveValue('Full-time');

  await rowOf(inactiveOf(page), 'Yuki Sato').getByRole('button', { name: 'Delete' }).click();
  await page.getByRole('button', { name: 'Yes, Remove Player' }).click();
  await expect(page.getByText('You have permanently removed Yuki Sato.')).toBeVisible();
  await expect.poll(() => namesOf(inactiveOf(page))).toEqual(['Elliot Marsh', 'Peter Novak']);
  expect(running.service.club.teams[0].members.some(({ player_name }) => player_name === 'Yuki Sato')).toBe(false);
});

test('a player sees the roster as text', async ({ page, signInAs, running }) => {
  // A name that is markup and a template expression at once must appear letter for letter, neither
  // bold nor worked out to 2.
  Object.assign(stored(running, 112) ?? {}, { player_name: '<b>{{1+1}}</b>' });
  await signInAs('sam@example.com', '/teams/harbour-herons/players');
  const roster = rosterOf(page);
  const cells = rowOf(roster, 'Avery Quinn').locator('> *');
  await expect(cells).toHaveText(['', 'Avery Quinn', '12', 'Full-time', 'Centre', 'Left Wing', '']);
  await expect(rowOf(roster, '<b>{{1+1}}</b>')).toContainText('<b>{{1+1}}</b>');
  await expect(rowOf(roster, 'Rosa Delgado').getByRole('cell', { name: '-', exact: true })).toHaveCount(3);
  await expect(roster.locator('input, select')).toHaveCount(0);
  await expect(page.getByRole('heading', { name: 'Inactive Players' })).toHaveCount(0);
  await expect(page.getByRole('navigation', { name: 'Manager Tools' })).toHaveCount(0);
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

  test('what has no room in a row is listed below it, with a way to close it', async ({ page, signInAs, running }) => {
    await signInAs('morgan@example.com', '/teams/harbour-herons/players');
    const avery = rowOf(rosterOf(page), 'Avery Quinn');
    await avery.getByRole('button', { name: 'Show more' }).tap();
    await avery.getByLabel('Class').selectOption('Spare');
    await expect.poll(() => stored(running, 111)?.status).toBe(2);
    await avery.getByRole('button', { name: 'Details' }).tap();
    await avery.getByLabel('Name').fill('Zoe Quinn');
    await expect.poll(() => stored(running, 111)?.player_name).toBe('Zoe Quinn');
    const details = page.locator('qz-membership-table-details');
    // Marks this very element. A panel built anew would lack the mark, so finding it after the row
    // has moved to the end shows that the open panel was kept.
    await details.evaluate((element) => (element.id = 'opened'));
    // Takes the focus out of the row, after which the row may move to its new place.
    await page.getByLabel('Search').first().tap();
    await expect.poll(async () => (await namesOf(rosterOf(page))).at(-1)).toBe('Zoe Quinn');
    await expect(details).toHaveId('opened');
    const zoe = rowOf(rosterOf(page), 'Zoe Quinn');
    await page.getByRole('button', { name: 'Close details' }).tap();
    await expect(details).toHaveCount(0);
    // By key: it may have scrolled to where the last tap was, and would count as its second half.
    await zoe.getByRole('button', { name: 'Show less' }).press('Enter');
    await expect(zoe.getByLabel('Class')).toHaveCount(0);
  });
});

/** Throws the same in every run. */
function dice(seed: number) {
  // Each throw multiplies the last number, keeps the remainder and uses it as an index. With seed
  // 20 the first number is 965420, which leaves 2 when divided by 3, so the first refusal below is
  // the 500; the next, 1504632233, leaves 3 by 5 and gives a delay of 400. The products stay below
  // 2^53 and so are exact. A seed of 0 would stay 0 and pick the first side each time.
  let last = seed;
  return <T>(sides: readonly T[]): T => sides[(last = (last * 48271) % 2147483647) % sides.length];
}

const classes: Record<number, string> = { 1: 'Full-time', 2: 'Spare', 4: 'Coach' };

/** Every row's fields as a person sees them. */
const fieldsOf = (roster: Locator, fields: string) =>
  roster.locator('qz-roster-row').evaluateAll((rows, wanted) => {
    // A select's value can differ from the label on screen, and the label is what gets compared.
    const text = (field: HTMLInputElement | HTMLSelectElement) =>
      field instanceof HTMLSelectElement ? field.selectedOptions[0].text : field.value;
    const entries = (row: Element) =>
      [...row.querySelectorAll<HTMLInputElement | HTMLSelectElement>(wanted)].map((field) => [
        field.ariaLabel,
        text(field),
      ]);
    // Fields are keyed by their label; one that a row lacks has no key and is not compared later.
    return rows.map((row) => Object.fromEntries(entries(row)) as Record<string, string>);
  }, fields);

test('with answers delayed and refused at random, the roster ends up as the service has it', async ({
  page,
  signInAs,
  running: { service },
}) => {
  // Triples the time limit, as many of the saves are delayed and the comparisons retry.
  test.slow();
  await signInAs('morgan@example.com', '/teams/harbour-herons/players');
  const roster = rosterOf(page);
  const throwOf = dice(20);
  for (let count = 0; count < 40; count++) {
    const refusal = throwOf([{}, {}, { status: 500 }]);
    const delay = throwOf([0, 20, 150, 400, 900]);
    // Each entry is for one save. An empty refusal adds no status, so that save is at most late.
    service.interferences.push({ method: 'POST', path: /memberships\/\d+$/, times: 1, delay, ...refusal });
  }
  const choices = { Class: ['Full-time', 'Spare'], Rating: ['-', '1', '5'], 'Primary Position': ['Centre', 'Goalie'] };
  // Doesn't wait for the saves, so a later edit can overtake the answer to an earlier one.
  for (let count = 0; count < 40; count++) {
    const row = rowOf(roster, throwOf(['Avery Quinn', 'Casey Nakamura', 'Grace Tran', 'Noor Haddad']));
    const [field, offered] = throwOf([...Object.entries(choices), ['Jersey', ['3', '30', '']] as const]);
    if (field === 'Jersey') await row.getByLabel(field).fill(throwOf(offered));
    else await row.getByLabel(field).selectOption(throwOf(offered));
  }

  const expectAsStored = (fields: string) =>
    expect(async () => {
      // Screen and records are read together in each attempt, until they agree. Rows are paired by
      // name; a name the service doesn't have gives undefined and fails the attempt. toMatchObject
      // ignores what the record has but the row doesn't show.
      const shown = await fieldsOf(roster, fields);
      const { members } = service.club.teams[0];
      const stored = shown.map(({ Name }) => {
        const member = members.find(({ player_name }) => player_name === Name);
        return (
          member && {
            Name: member.player_name,
            Jersey: member.player_jersey_number,
            Class: classes[member.status],
            'Primary Position': member.primary_position,
            'Secondary Position': member.secondary_position,
            Rating: String(member.rating ?? '-'),
          }
        );
      });
      expect(stored).toMatchObject(shown);
    }).toPass();

  const fields = 'input:not([role=switch]), select';
  // Leaves out fields marked invalid, since a refused value may differ from the record. :is()
  // makes the :not() apply to inputs and selects alike.
  await expectAsStored(`:is(${fields}):not([aria-invalid])`);

  // How many of the refusals are still on screen depends on the moment; this one surely is.
  service.interferences.splice(0, Infinity, { method: 'POST', path: /memberships\/\d+$/, times: 1, status: 500 });
  await rowOf(roster, 'Noor Haddad').getByLabel('Jersey').fill('88');
  const refused = page.getByRole('alert').filter({ hasText: /could not be saved|may not have been saved/ });
  await expect(refused).not.toHaveCount(0);

  // Empties the array in place, so that the repeated saves are no longer hindered.
  service.interferences.length = 0;
  await expect(async () => {
    const again = refused.first().getByRole('button', { name: 'Try again' });
    // The number of messages varies, so each attempt deals with one. It may vanish between the
    // question and the click; the short limit then ends the attempt, and toPass starts another.
    if (await again.isVisible()) await again.click({ timeout: 1000 });
    await expect(refused).toHaveCount(0, { timeout: 100 });
  }).toPass();
  // Now without exceptions: the fields that had been refused must match the records too.
  await expectAsStored(fields);
  await expect(roster.locator('[aria-invalid]')).toHaveCount(0);
});
