/*
 * Opens a member's details in the roster and the Notes page, edits there, and compares what is
 * shown with the records of a service that runs in the test's own process. Each test signs in,
 * narrows the page to one member's row and works from there. Where the screen is not proof enough
 * the records are read, mostly by polling, because saves arrive after the action that caused them.
 * Entries pushed to the service's interferences make a chosen request fail, so that recovery is
 * tested too.
 */
import { Page } from '@playwright/test';
import { Running } from '../../local/server';
import { expect, test } from '../support/journey';

/**
 * The name belongs to a row inside the custom element, while the locator gives the outer element,
 * so that searches from it also reach the details panels.
 */
const rowOf = (page: Page, name: string) =>
  page.locator('qz-roster-row').filter({ has: page.getByRole('row', { name, exact: true }) });
/**
 * Looks the member up again on each call, which lets a poll see later saves; an unknown id gives
 * undefined.
 */
const stored = ({ service }: Running, id: number) => service.club.teams[0].members.find((member) => member.id === id);

test('a manager keeps telephones and emergency contacts', async ({ page, signInAs, running }) => {
  await signInAs('morgan@example.com', '/teams/harbour-herons/players');
  const avery = rowOf(page, 'Avery Quinn');
  await avery.getByRole('button', { name: 'Details' }).click();

  const phones = avery.locator('qz-edit-membership-telephones');
  await phones.getByLabel('Number').fill('416 555 0199');
  // Without exact this would also match the 'Name/Type' labels, as labels are matched by
  // substring.
  const type = phones.getByLabel('Type', { exact: true });
  await type.fill('Cottage');
  await phones.getByLabel('Phone', { exact: true }).fill('705 555 0100');
  await phones.getByRole('button', { name: 'Add' }).click();
  // The mouse stays where it is while one telephone after another is added, the second not at once.
  running.service.interferences.push({ method: 'POST', path: /telephones$/, status: 503, times: 1 });
  // The refused POST meets Boat, so the count stays at two, Work and Cottage. Shop gets through
  // and makes three. Boat is stored on its second attempt and therefore comes last in the list
  // checked below.
  for (const [name, count] of [
    ['Boat', 2],
    ['Shop', 3],
  ] as const) {
    // The keys below go to whatever has the focus, so the form must have taken it back after the
    // previous add.
    await expect(type).toBeFocused();
    await page.keyboard.type(name);
    await page.keyboard.press('Tab');
    await page.keyboard.type('705 555 0101');
    await expect(phones.getByRole('button', { name: 'Add' })).toBeEnabled();
    // Presses at the spot of the earlier click on Add; if the button had moved as the list grew,
    // this would miss it.
    await page.mouse.down();
    await page.mouse.up();
    await expect(phones.getByLabel('Name/Type')).toHaveCount(count);
  }
  const waiting = phones.getByRole('group', { name: 'Boat, 705 555 0101 may not have been added.' });
  await waiting.getByRole('button', { name: 'Edit' }).click();
  await page.keyboard.press('Enter');
  await expect
    .poll(() => stored(running, 111)?.telephones?.map(({ name, number }) => `${name} ${number}`))
    .toEqual(['Work 416 555 0199', 'Cottage 705 555 0100', 'Shop 705 555 0101', 'Boat 705 555 0101']);
  await phones.getByRole('button', { name: 'Remove' }).first().click();
  await expect(phones.getByLabel('Name/Type')).toHaveCount(3);
  await expect(phones.getByLabel('Name/Type').first()).toHaveValue('Cottage');

  const contacts = avery.locator('qz-edit-membership-emergency-contacts');
  await contacts.getByLabel('Relationship').last().fill('');
  await expect(contacts.getByText('Please tell the relationship.')).toBeVisible();
  await contacts.getByLabel('Relationship').last().fill('Brother');
  await expect.poll(() => stored(running, 111)?.emergency_contacts?.[0].relationship).toBe('Brother');
  await expect(contacts.getByText('Please tell the relationship.')).toBeHidden();
});

test('a manager shares a membership and looks at its history', async ({ page, signInAs, running }) => {
  await signInAs('morgan@example.com', '/teams/harbour-herons/players');
  const avery = rowOf(page, 'Avery Quinn');
  await avery.getByRole('button', { name: 'Details' }).click();

  const users = avery.locator('qz-edit-membership-users');
  // The locator must match a single button here: with one user on the membership, that user can't
  // be removed until a second is added.
  await expect(users.getByRole('button', { name: 'Remove' })).toBeDisabled();
  await users.getByLabel('Add Shared Users Email').fill('dana@example.com');
  await users.getByRole('button', { name: 'Add' }).click();
  await page.getByRole('button', { name: 'Add User' }).click();
  await expect(page.getByText('You successfully added a new user to the membership!')).toBeVisible();
  await users.getByRole('button', { name: 'Remove' }).first().click();
  await expect(users.getByRole('button', { name: 'Remove' })).toHaveCount(1);
  expect(stored(running, 111)?.users).toMatchObject([{ email: 'dana@example.com' }]);

  await avery.getByRole('button', { name: 'History' }).click();
  const history = page.getByRole('dialog', { name: "Avery Quinn's History" });
  await expect(history.getByRole('row').nth(1)).toContainText('Tuesday practice');
  await history.getByRole('button', { name: 'Date' }).click();
  await expect(history.getByRole('row').nth(1)).toContainText('Junction Jets');
  await page.keyboard.press('Escape');
  await expect(history).toBeHidden();
});

test('notes written in a hurry and notes written for everyone meet in one record', async ({
  page,
  signInAs,
  running,
}) => {
  await signInAs('morgan@example.com', '/teams/harbour-herons/players');
  const casey = rowOf(page, 'Casey Nakamura');
  await casey.getByRole('button', { name: 'Details' }).click();
  await casey.getByLabel('Public Note').fill('Brings the pucks.');
  await page.getByRole('link', { name: 'Notes' }).click();

  const notes = page.getByRole('table', { name: 'Notes' }).getByRole('row').filter({ hasText: 'Casey Nakamura' });
  await expect(notes.getByLabel('Public Note')).toHaveValue('Brings the pucks.');
  await notes.getByLabel('Public Note').fill('Brings pucks and tape.');
  await notes.getByLabel('Manager Note').fill('Try at centre.');
  // Refuses one request of this Save. The public note must get through all the same, and the
  // second Save has to finish the rest.
  running.service.interferences.push({ method: 'POST', path: /notes$/, status: 500, times: 1 });
  await notes.getByRole('button', { name: 'Save' }).click();
  await expect(notes.getByText('An unrecoverable error has occured.')).toBeVisible();
  await expect.poll(() => stored(running, 114)?.public_note?.text).toBe('Brings pucks and tape.');
  await notes.getByRole('button', { name: 'Save' }).click();
  await expect(notes.getByText('An unrecoverable error has occured.')).toBeHidden();

  await page.getByRole('link', { name: 'Players', exact: true }).first().click();
  await expect(casey.getByLabel("Manager's Note")).toHaveValue('Try at centre.');
  // Saves the membership after the notes, to show that this doesn't put older notes back. The
  // versions also tell that the repeated Save did not store the public note again.
  await casey.getByLabel('Jersey').fill('40');
  await expect.poll(() => stored(running, 114)?.player_jersey_number).toBe('40');
  expect(stored(running, 114)).toMatchObject({
    public_note: { text: 'Brings pucks and tape.', version: 2 },
    private_note: { text: 'Try at centre.', version: 1 },
  });
});

test('players see how to reach each other, on a phone too', async ({ page, signInAs }) => {
  await page.setViewportSize({ width: 390, height: 800 });
  await signInAs('sam@example.com', '/teams/harbour-herons/players');
  const avery = rowOf(page, 'Avery Quinn');
  await avery.getByRole('button', { name: 'Avery Quinn' }).click();
  for (const text of ['avery@example.com', 'Work - 416 555 0190', 'Dana Quinn - 416 555 0191 - Sister']) {
    await expect(avery.getByText(text)).toBeVisible();
  }
  // Would pass at once while the details are still loading, so it has to follow the visible checks
  // above.
  await expect(avery.getByText('Ready to be captain next season.')).toBeHidden();
  await expect(avery.getByRole('textbox')).toHaveCount(0);

  await avery.getByRole('button', { name: 'Stars' }).click();
  await expect(avery.getByRole('rowheader', { name: 'First Star' })).toBeVisible();
});
