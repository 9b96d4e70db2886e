/*
 * Takes events into a team's schedule from a feed of the service, a calendar file, a spreadsheet
 * and a league, and compares what the page shows with what the service has stored. Stored starts
 * are read on Toronto's clocks, whatever the zone of the device, and most dates are reckoned from
 * today through dayAfter. Single failures are put into the service beforehand, to see that a
 * second try gets through. The steps of a test share one page and one club, so events imported by
 * one step are there for the next.
 */
import { Page } from '@playwright/test';
import { Club } from '../../local/club';
import { dayAfter } from '../../local/schedule/import/sample-season';
import { formatInZone } from '../../src/app/core/dates/dates';
import { choose, chooseFile, press } from '../support/controls';
import { expect, test } from '../support/journey';

const team = '/teams/harbour-herons';
const openTab = (page: Page, name: string) => page.getByRole('radio', { name }).click();

/** When the team's events of this title start, on the clocks of Toronto. */
const startsOf = ({ teams: [herons] }: Club, title: string) =>
  herons.events
    .filter((event) => event.title === title)
    .map(({ start_time }) => formatInZone(start_time, 'America/Toronto', 'yyyy-MM-dd HH:mm'));

// Los Angeles is three hours behind Toronto, so 7:30 PM for the team is 4:30 PM on the device, and
// a mix-up of the two zones would show.
test.describe('far from the team, on a phone', () => {
  test.use({ timezoneId: 'America/Los_Angeles', viewport: { width: 390, height: 844 } });

  test('a manager imports a feed and a calendar file', async ({ page, signInAs, running: { address, service } }) => {
    const { club } = service;
    const rows = page.locator('qz-importer-event-row');
    const feed = page.getByLabel('Input your URL');
    const importEvents = page.getByRole('button', { name: 'Import Events' });
    await signInAs('morgan@example.com', `${team}/events/import`);

    await test.step('reads only a feed of the service', async () => {
      await openTab(page, 'WebCal');
      await feed.fill('webcal://elsewhere.example.com/secret.ics');
      await feed.blur();
      await expect(page.getByRole('alert')).toContainText('reads only its own feeds');
      // Turns the service's http address into a webcal one; only the first 'http' is replaced.
      await feed.fill(`${address.replace('http', 'webcal')}/local/samples/season.ics`);
      await feed.press('Enter');
      await expect(rows).toHaveCount(5);
      await expect(rows.first()).toContainText(/4:30 PM.*Power skating.*Team Timezone: .* @ 7:30 PM E[SD]T/);
    });

    await test.step('imports the feed, with one event changed and one removed', async () => {
      await rows.filter({ hasText: 'Club open day' }).getByRole('button', { name: 'Remove' }).click();
      await rows.first().getByRole('button', { name: 'Edit' }).click();
      // A title of spaces counts as empty, and stops the import of all events, not just of this
      // one.
      await page.getByLabel('Title').fill(' ');
      await importEvents.click();
      await expect(page.getByRole('alert')).toHaveText('Please input the required fields of all events.');
      // The space at the end has to be gone once stored, as startsOf compares whole titles.
      await page.getByLabel('Title').fill('Edge work ');
      await expect(page.getByRole('alert')).toBeHidden();
      await page.getByRole('button', { name: 'Update' }).click();
      // Turning to another source hides the field but keeps the rows already read: the import that
      // follows still stores them.
      await openTab(page, 'ASHL');
      await expect(feed).toBeHidden();
      await importEvents.click();
      await expect(page).toHaveURL(`${team}/events`);
      await expect(page.getByText('Edge work').first()).toBeVisible();
      expect(startsOf(club, 'Edge work')).toEqual([`${dayAfter(7)} 19:30`]);
      // Three of the feed's five events are Power skating, on days 7, 14 and 28. The one on day 7
      // now has the new title, which leaves two.
      expect(startsOf(club, 'Power skating')).toEqual([`${dayAfter(14)} 19:30`, `${dayAfter(28)} 19:30`]);
      expect(startsOf(club, 'Maritime Cup opener')).toEqual([`${dayAfter(10)} 19:00`]);
      expect(club.teams[0].removedFeedEvents).toMatchObject([{ title: 'Club open day', uid: 'sample-2' }]);
    });

    await test.step('imports the removed event from a file', async () => {
      await page.goto(`${team}/events/import`);
      await openTab(page, 'WebCal');
      await feed.fill('typed, and not left');
      await chooseFile(page, 'Choose ICS file', await (await page.request.get('/local/samples/season.ics')).text());
      await expect(feed).toHaveValue('');
      await rows.first().getByRole('button', { name: 'Remove' }).click();
      await importEvents.click();
      await expect(page).toHaveURL(`${team}/events`);
      expect(startsOf(club, 'Club open day')).toEqual([`${dayAfter(17)} 00:00`]);
      expect(club.teams[0].removedFeedEvents).toHaveLength(1);
    });
  });
});

test('a manager imports a spreadsheet with bad rows, and a league', async ({
  page,
  signInAs,
  running: { service },
}) => {
  const importNow = page.getByRole('button', { name: 'Import', exact: true });
  const sample = await (await page.request.get('/local/samples/team-schedule.csv')).text();
  const year = new Date().getFullYear() + 2;
  // After one good row come three bad ones: an address that can't be found, a time on the 24-hour
  // clock, and a row cut short. Two are to be listed for the user, and one is only counted as left
  // out.
  const more = [
    `Away game,${year}/07/05,7:30 pm,${year}/07/05,9:00 pm,Forum,"8 Forum Lane, Halifax"`,
    `Lost,${year}/07/06,7:30 pm,${year}/07/06,9:00 pm,Rink,Nowhere at all`,
    `Late,${year}/07/07,19:30,${year}/07/07,9:00 pm,Forum,"8 Forum Lane, Halifax"`,
    `Short,${year}/07/08`,
  ];
  await signInAs('morgan@example.com', `${team}/events/import`);

  await test.step('sees which rows of a spreadsheet are bad', async () => {
    await openTab(page, 'Upload CSV');
    const template = await page.getByRole('link', { name: 'Excel Template' }).getAttribute('href');
    await expect(await page.request.get(template ?? '')).toBeOK();
    // A lookup that failed is told apart from an address that does not exist: it can be tried
    // again.
    service.interferences.push({ path: /geocode/, times: 1, status: 500 });
    // Nothing is put between the two texts, so the sample has to end with a line break; otherwise
    // Away game would run into its last row.
    await chooseFile(page, 'File', sample + more.join('\n'));
    await expect(page.getByRole('article').first()).toContainText('The address could not be looked up.');
    await press(page, 'Try again');
    await expect(importNow).toBeEnabled();
    await expect(page.getByRole('row', { name: 'Away game' })).toContainText(`Jul 5th, ${year} @ 7:30 PM ADT`);
    await expect(page.getByRole('article')).toHaveCount(2);
    await expect(page.getByRole('article').filter({ hasText: 'Title: Lost' })).toContainText('Could not find location');
    await expect(page.getByRole('alert')).toContainText('1 line was left out');
    // 15 × 1024 is 15,360, so this is one byte too many. The refused file has to leave the earlier
    // rows in place, as the next step imports them.
    await chooseFile(page, 'File', 'x'.repeat(15_361));
    await expect(page.getByText('CSV file size too large. 15kb max.')).toBeVisible();
  });

  await test.step('imports the good rows, at the second try', async () => {
    // Fails the first import only. The single Away game found in the store afterwards shows that
    // the second try left no duplicate.
    service.interferences.push({ method: 'POST', path: /events$/, times: 1, status: 500 });
    await importNow.click();
    await expect(page.getByText('An unrecoverable error has occured.')).toBeVisible();
    await importNow.click();
    await expect(page).toHaveURL(team);
    await expect(page.getByText("7 events were added. 2 rows can't be imported.")).toBeVisible();
    // 7:30 PM in Halifax is 6:30 PM in Toronto, which is an hour behind.
    expect(startsOf(service.club, 'Away game')).toEqual([`${year}-07-05 18:30`]);
    expect(startsOf(service.club, 'Harbour Herons vs. Island Ferries')).toEqual([`${dayAfter(8)} 19:30`]);
  });

  await test.step('imports a team’s games from its league', async () => {
    await page.goto(`${team}/events/import`);
    await choose(page, 'Country', 'Canada');
    await choose(page, 'State', 'British Columbia');
    await choose(page, 'City', 'Vancouver');
    await choose(page, 'League', 'Coastal');
    await expect(page.getByText('There are no schedules available.')).toBeVisible();
    // Another State takes back the City and League chosen under the old one, which leaves three
    // boxes: Country, State and City.
    await choose(page, 'State', 'Ontario');
    await expect(page.getByRole('combobox')).toHaveCount(3);
    await choose(page, 'City', 'Toronto');
    await choose(page, 'League', 'Lakeshore');
    // Fails the first read of this schedule, so choosing the same entry again has to ask anew.
    service.interferences.push({ path: /spring-cup$/, times: 1, status: 500 });
    await choose(page, 'Schedule', 'Spring Cup');
    await expect(page.getByRole('alert')).toContainText('There was an error loading your teams schedules.');
    await choose(page, 'Schedule', 'Spring Cup');
    await choose(page, 'Division', 'Uptown');
    await choose(page, 'Team', 'Leaside Lynx');
    await expect(page.getByText('Showing 1 to 3 of 3 Events')).toBeVisible();
    await importNow.click();
    await expect(page).toHaveURL(team);
    await expect(page.getByText('3 events were added.')).toBeVisible();
    expect(startsOf(service.club, 'Leaside Lynx vs. Humber Otters')).toEqual([`${dayAfter(64)} 21:00`]);
  });
});
