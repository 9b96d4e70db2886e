/*
 * Drives a phone-sized, touch-enabled browser through creating a team and through changing its
 * banner, each time with one request made to fail on the way. The tests act on the page, then
 * compare it with the objects the running service holds in memory, which they read directly. An
 * entry pushed to the service's interferences has to be there before the press that triggers the
 * request. The helpers at the end work the file chooser and the two kinds of combobox.
 */
import { Page } from 'playwright-core';
import { expect, test } from './journey';

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

test('a new manager has a team with its banner, sport and place, though the first attempt stops halfway', async ({
  page,
  running: { service },
  signInAs,
}) => {
  await signInAs('sam@example.com');
  await page.getByLabel('Team Name').fill('Northern Lights');
  await page.getByRole('button', { name: 'Create Team' }).click();

  await chooseBanner(page);
  await page.getByRole('button', { name: 'Use Selected Banner' }).click();
  await suggestion(page, 'Activity', 'hock', 'Ice Hockey');
  await choice(page, 'Age Group', 'Youth');
  await choice(page, 'Youth Age Group', 'Peewee');
  await choice(page, 'Ability', 'Competitive');
  await choice(page, 'Gender', 'Co-Ed');
  await suggestion(page, 'Country', 'can', 'Canada');
  await suggestion(page, 'City', 'halifax', 'Halifax, Nova Scotia');
  // Nobody fills in the time zone: it has to follow from the city just picked.
  await expect(page.getByLabel('Time Zone')).toHaveValue('America/Halifax');
  await page.getByLabel('Open Team Switch').click();

  // Counted before the first press, so that the later check covers both presses together: had each
  // of them made a team, there would be two more instead of one.
  const teams = service.club.teams.length;
  service.interferences.push({ path: /discovery\/profile$/, times: 1, status: 500 });
  await page.getByRole('button', { name: 'Create Team' }).click();
  await expect(page.getByRole('alert')).toContainText('An unrecoverable error has occured');
  await page.getByRole('button', { name: 'Create Team' }).click();

  await expect(page).toHaveURL(/\/teams\/northern-lights$/);
  await expect(page.getByText('You have successfully updated your team banner!')).toBeVisible();
  expect(service.club.teams).toHaveLength(teams + 1);
  expect(service.club.teams.at(-1)).toMatchObject({
    team: { name: 'Northern Lights', country: 'Canada', city: 'Halifax', is_open: true },
    profile: { activity: 'Ice Hockey', youth_age_group: 14, version: 1 },
    subscriptions: [{ is_subscribed: true }, { is_subscribed: true }],
  });
  await page.goto('/home');
  await expect(page.getByRole('link', { name: 'Northern Lights' })).toBeVisible();
});

test('a banner that was refused can be sent again, and removed', async ({ page, running: { service }, signInAs }) => {
  // This is the service's own object, not a copy, so the later reads of banner_file_path see what
  // the page's requests have changed.
  const [{ team }] = service.club.teams;
  const banner = page.getByAltText('Team Banner');
  await signInAs('morgan@example.com', `/teams/${team.token}/edit`);
  await page.getByRole('button', { name: 'Team Banner' }).click();

  service.interferences.push({ path: /banner$/, times: 1, status: 413 });
  await chooseBanner(page);
  await page.getByRole('button', { name: 'Save Banner' }).click();
  await expect(page.getByRole('alert')).toHaveText('Could not upload team banner.');
  // The picture is not chosen again, so the page must have kept it after the refusal.
  await page.getByRole('button', { name: 'Save Banner' }).click();
  await expect(page.getByText('You have successfully updated your team banner!')).toBeVisible();
  await expect(banner).toHaveAttribute('src', team.banner_file_path ?? '');

  await page.getByRole('button', { name: 'Remove Banner' }).click();
  await expect(page.getByText('You have successfully removed your team banner!')).toBeVisible();
  expect(team.banner_file_path).toBe('');
});

async function chooseBanner(page: Page): Promise<void> {
  // Listening starts before the click, because the event could otherwise pass unnoticed. Awaiting
  // it here would hang, as nothing has opened the chooser yet.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Change Banner' }).click();
  // A screenshot serves as a real PNG, so no image file has to be kept beside the tests.
  await (await chooser).setFiles({ name: 'any.png', mimeType: 'image/png', buffer: await page.screenshot() });
}

/**
 * The exact name matters: "Age Group" is also part of "Youth Age Group", and a click on a locator
 * that matches two fields fails.
 */
async function choice(page: Page, field: string, option: string): Promise<void> {
  await page.getByRole('combobox', { name: field, exact: true }).click();
  await page.getByRole('option', { name: option, exact: true }).click();
}

/**
 * Types key by key, as a person would, then picks the full name from what is offered, for example
 * "hock" and then "Ice Hockey".
 */
async function suggestion(page: Page, field: string, typed: string, option: string): Promise<void> {
  await page.getByRole('combobox', { name: field }).pressSequentially(typed);
  await page.getByRole('option', { name: option, exact: true }).click();
}
