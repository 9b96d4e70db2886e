/*
 * Leads an administrator through uploading, viewing and deleting schedules, giving up the role and
 * applying for it again. These steps share one page and one service and build on each other, so
 * their order matters. A second test opens both spreadsheet imports in the phone app, where a
 * notice has to take their place.
 */
import { dayAfter } from '../../local/schedule/import/sample-season';
import { choose, chooseFile } from '../support/controls';
import { expect, test } from '../support/journey';
import { submitSignIn } from '../support/sign-in';

const league = '/leagues/lakeshore-league';

test('an administrator uploads, views and deletes a schedule, steps down and applies anew', async ({
  page,
  signInAs,
  running: { service },
}) => {
  // Names match in part, and several rows may carry the same button, so the first match is taken.
  const press = (name: string) => page.getByRole('button', { name }).first().click();
  await signInAs('morgan@example.com', league);

  await test.step('upload', async () => {
    await page.getByRole('link', { name: 'Upload Schedule' }).click();
    const sample = await (await page.request.get('/local/samples/league-schedule.csv')).text();
    const game = `${dayAfter(9)},7:30 pm,${dayAfter(9)},9:00 pm,Rink,65 Queens Quay West`;
    // Adds two faulty rows to the sample: 'Nobody' has a division, North, but no team, and
    // 'Nowhere' has a team, Herons, but no division. The sample has to end in a line break, or the
    // first would run into its last row.
    await chooseFile(page, 'File', `${sample}Nobody,${game},North,,,,\nNowhere,${game},,Herons,,,`);
    await expect(page.getByRole('alert')).toContainText('A league event must include atleast one team.');
    await press('More');
    await expect(page.getByRole('listitem').filter({ hasText: 'Title: Nowhere' })).toContainText(
      'must have a division',
    );
    await page.getByLabel('Schedule Name').fill('Spring Cup');
    await press('Finish Upload');
    await expect(page.getByText('There was a problem uploading your schedule.')).toBeVisible();
    await page.getByLabel('Schedule Name').fill(' Autumn / Winter ');
    await press('Finish Upload');
    await expect(page).toHaveURL(league);
  });

  await test.step('view and delete', async () => {
    await page.getByRole('row', { name: 'Autumn / Winter' }).getByLabel('View Schedule').click();
    await expect(page.getByText('Showing 1 to 15 of 24 Events')).toBeVisible();
    await press('Title');
    // Row 0 holds the column titles, so row 1 is the first event once sorted. The pattern takes
    // EST as well as EDT, as the date may fall in either.
    await expect(page.getByRole('row').nth(1)).toContainText(/^Annex Owls vs\..*Dufferin Twin Pads.*PM E[SD]T/);
    await press('Delete Schedule');
    await press('Yes, Delete');
    await expect(page.getByText('Schedule Autumn / Winter successfully deleted.')).toBeVisible();
    // Spring Cup is listed although its upload ended in a message about a problem. With it gone
    // too, one schedule is left.
    await page.getByRole('row', { name: 'Spring Cup' }).getByLabel('Delete').click();
    await press('Yes, Delete');
    await expect(page.getByLabel('View Schedule')).toHaveCount(1);
    expect(service.club.leagues[0].schedules).toMatchObject([{ name: 'Regular Season' }]);
    // Counts from the start of the test: one request under this path has to last through all the
    // steps so far.
    expect(service.log.filter((line) => line.includes('/api/v3/leagues/'))).toHaveLength(1);
  });

  await test.step('step down', async () => {
    // The delay leaves the removal under way for two seconds, so that Upload Schedule is clicked
    // before it is done. The person still has to end up at /home.
    service.interferences.push({ method: 'DELETE', path: /leagues/, delay: 2000 });
    await page.getByRole('table', { name: 'League Admins' }).getByLabel('Delete').click();
    await press('Yes, Delete');
    await page.getByRole('link', { name: 'Upload Schedule' }).click();
    await expect(page).toHaveURL('/home');
    await page.setViewportSize({ width: 390, height: 844 });
    await page.goto(`${league}/schedules/regular-season`);
    await expect(page.getByText('We could not find that league')).toBeVisible();
    await expect(page).toHaveURL('/league-application');
  });

  await test.step('apply', async () => {
    // The spaces around the league's name have to be gone from the stored application.
    const typed = { League: ' Beach League ', 'Prov/State': 'Ontario', City: 'Barrie', 'Phone Number': '555' };
    for (const [name, text] of Object.entries(typed)) await page.getByRole('textbox', { name }).fill(text);
    await choose(page, 'Country', 'Canada');
    // A negative number keeps Apply disabled, while 0 is accepted and has to be stored as the
    // number 0, not dropped as if empty.
    await page.getByLabel('Number of Players').fill('-1');
    await expect(page.getByRole('button', { name: 'Apply' })).toBeDisabled();
    await page.getByLabel('Number of Players').fill('0');
    await press('Apply');
    await expect(page.getByText('Thank you for applying to be a League Administrator')).toBeVisible();
    expect(service.club.adminApplications).toEqual([
      {
        league_name: 'Beach League',
        league_country: 'Canada',
        league_state: 'Ontario',
        league_city: 'Barrie',
        number_of_players: 0,
        phone_number: '555',
      },
    ]);
  });
});

test('the phone app sends people to the browser for both spreadsheets', async ({ page }) => {
  const notice = page.getByText('CSV importer is currently not supported on iOS or Android app.');
  // The phone app keeps its route behind the '#', so the path stays the same from screen to
  // screen.
  await page.goto('/phone/index.html#/login');
  await submitSignIn(page, 'morgan@example.com');
  await expect(page).toHaveURL(/#\/home$/);
  await page.goto(`/phone/index.html#${league}/upload-schedule`);
  await expect(notice).toBeVisible();
  await expect(page.getByLabel('Schedule Name')).toBeHidden();
  await page.goto('/phone/index.html#/teams/harbour-herons/events/import');
  await page.getByRole('radio', { name: 'Upload CSV' }).click();
  await expect(notice).toBeVisible();
  await expect(page.locator('[accept=".csv"]')).toHaveCount(0);
});
