/*
 * Creates a team on a phone-sized page and then changes a team's banner, with failures put in at
 * chosen points. The first test fills in the form, loses one answer, breaks one later step, and
 * checks that pressing "Create Team" again ends with a single complete team. The second has a
 * banner refused, sent again and removed. Both compare the page with `service.club`, whose objects
 * the service itself changes. `chooseBanner` supplies the picture for both.
 */
import { Page } from 'playwright-core';
import { PHONE, choose, chooseFile, chooseSuggestion, openMenu, press } from '../support/controls';
import { expect, test } from '../support/journey';
import { loseAnswer } from '../support/service';

test.use(PHONE);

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
  await chooseSuggestion(page, 'Activity', 'hock', 'Ice Hockey');
  await choose(page, 'Age Group', 'Youth');
  await choose(page, 'Youth Age Group', 'Peewee');
  await choose(page, 'Ability', 'Competitive');
  await choose(page, 'Gender', 'Co-Ed');
  await chooseSuggestion(page, 'Country', 'can', 'Canada');
  await chooseSuggestion(page, 'City', 'halifax', 'Halifax, Nova Scotia');
  // Nothing above fills in the time zone: it has to follow from the chosen city.
  await expect(page.getByLabel('Time Zone')).toHaveValue('America/Halifax');
  await page.getByLabel('Open Team Switch').click();

  // Counted before the first attempt. With n teams the list goes to n + 1 when the answer is lost,
  // back to n by `pop`, and to n + 1 by the attempts that follow.
  const teams = service.club.teams.length;
  await test.step('the menu lists it, also if the answer to that got lost', async () => {
    // Set up before the press and used up by one request, so the next "Create Team" gets its
    // answer. The service has still added the team, which is why the menu can list it.
    await page.route(/teams\/$/, loseAnswer, { times: 1 });
    await press(page, 'Create Team');
    await expect(page.getByRole('alert')).toContainText('please check whether it was done');
    await openMenu(page);
    await press(page, 'My Teams');
    await expect(page.getByRole('link', { name: 'Northern Lights' })).toBeVisible();
    await page.keyboard.press('Escape');
    // Takes away the team from the attempt whose answer was lost. Otherwise the next attempt would
    // meet a team of the same name, and the count at the end would be one too high.
    service.club.teams.pop();
  });

  // Breaks the profile step, which comes after the team itself was made. The second press must
  // carry on from there: a fresh start would leave two teams and fail the `teams + 1` check.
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
  // This is the service's own record, so `team.banner_file_path` further down reads what the
  // upload has stored by then.
  const [{ team }] = service.club.teams;
  const banner = page.getByAltText('Team Banner');
  await signInAs('morgan@example.com', `/teams/${team.token}/edit`);
  await page.getByRole('button', { name: 'Team Banner' }).click();

  service.interferences.push({ path: /banner$/, times: 1, status: 413 });
  await chooseBanner(page);
  await page.getByRole('button', { name: 'Save Banner' }).click();
  await expect(page.getByRole('alert')).toHaveText('Could not upload team banner.');
  // No file is chosen again: the refused picture must still be held by the page.
  await page.getByRole('button', { name: 'Save Banner' }).click();
  await expect(page.getByText('You have successfully updated your team banner!')).toBeVisible();
  await expect(banner).toHaveAttribute('src', team.banner_file_path ?? '');

  await page.getByRole('button', { name: 'Remove Banner' }).click();
  await expect(page.getByText('You have successfully removed your team banner!')).toBeVisible();
  expect(team.banner_file_path).toBe('');
});

/**
 * A screenshot of the current page serves as a real PNG, so no picture file has to be kept beside
 * the tests. The page must be open on a form that offers "Change Banner".
 */
async function chooseBanner(page: Page): Promise<void> {
  await chooseFile(page, 'Change Banner', await page.screenshot(), 'image/png');
}
