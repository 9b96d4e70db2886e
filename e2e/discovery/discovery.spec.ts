/*
 * Follows two people through finding a team and applying to it: a visitor without an account on a
 * phone, and a signed-in player whose browser reports a position. The steps of a test share one
 * page and one service, so each builds on what earlier ones left behind and they can't be
 * reordered freely. Expectations are checked both on the page and in the service's own records,
 * such as its log, mail and applications. Failures are injected just before the press that should
 * meet them, and the press is then repeated.
 */
import { Locator, Page } from '@playwright/test';
import { choose, chooseSuggestion, openMail, press } from '../support/controls';
import { expect, test } from '../support/journey';
import { choosePassword } from '../support/sign-in';

const sentence = (page: Page) => page.getByRole('main').getByRole('heading', { level: 2 }).first();
const cards = (page: Page) => page.getByRole('list', { name: 'Teams' }).getByRole('listitem');

/**
 * Leaves the name, e-mail and user agreement to the caller, and returns right after the press
 * without waiting for an outcome, so that callers can expect either a welcome or an error. The
 * form is a single card where several teams are listed, or else the whole page.
 */
async function apply(form: Page | Locator, position = 'Goalie'): Promise<void> {
  await choose(form, 'Position', position);
  await choose(form, 'Status', 'Spare');
  await form.getByRole('button', { name: 'Apply To Team' }).click();
}

/** Loads the page anew, and gives the address of the Herons' feed as the service tells it there. */
async function feedAfterReload(page: Page): Promise<unknown> {
  // The wait stands first in the array so that it is already listening when the reload begins. The
  // pattern has to match the whole address, so requests for anything below this team are passed
  // over.
  const [team] = await Promise.all([page.waitForResponse('**/api/v1/teams/harbour-herons'), page.reload()]);
  return (await team.json()).ok.webcal;
}

test('a visitor on a phone finds teams and applies, which reaches the manager', async ({
  page,
  anotherPage,
  running: { service },
}) => {
  const feed = 'webcal://league.example.com/secret.ics';
  // Gives the team a feed to hide. Without a value here, finding none in the applicant's answer
  // would prove nothing; the last step expects this same value in the manager's answer.
  service.club.teams[0].team.webcal = feed;
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto('/discovery/home');

  await test.step('finds teams', async () => {
    await expect(page.getByText('Please add the Country and City')).toBeVisible();
    await chooseSuggestion(page, 'Country', 'can', 'Canada');
    await page.getByRole('combobox', { name: 'City' }).fill('Barrie');
    // Typed text alone does not count as a city, even when it is spelled correctly; the search
    // sentence is expected after the suggestion has been picked.
    await expect(page.getByText('Please choose the City from the suggestions')).toBeVisible();
    await page.getByRole('option', { name: 'Barrie, Ontario', exact: true }).click();
    await expect(sentence(page)).toHaveText('0 teams 25 km from Barrie, Ontario');
    await page.getByRole('button', { name: 'Increase search distance' }).click();
    await expect(sentence(page)).toHaveText('0 teams 50 km from Barrie, Ontario');
    // A plain "Distance" would also match "Distance Unit", so the lookahead rules out the field
    // whose name goes on with "Unit".
    await choose(page, /^Distance(?! Unit)/, '100');
    await chooseSuggestion(page, 'Activity', 'ice h', 'Ice Hockey');
    await choose(page, 'Ability', 'Competitive');
    await page.getByRole('textbox', { name: 'Team' }).fill('HAWK');
    await expect(sentence(page)).toHaveText('2 Competitive Ice Hockey teams named HAWK 100 km from Barrie, Ontario');
    // A list given to toContainText must match in order but tolerates further cards; that there
    // are two is settled by the sentence above. The pattern accepts distances from 80.00 to 89.99
    // km.
    await expect(cards(page)).toContainText([/Toronto Nighthawks.*Distance 8\d\.\d\d km/, 'Mississauga Nighthawks']);
  });

  await test.step('applies to a team, at the third try', async () => {
    const card = cards(page).first();
    await card.getByText('Apply').click();
    await card.getByRole('button', { name: 'Apply To Team' }).click();
    // Four messages for the four fields filled in next: name, e-mail, position and status. The
    // agreement is not among them, and gets its own alert on the second try.
    await expect(card.getByText(/is required\./)).toHaveCount(4);
    await card.getByLabel('Name').fill('Noor Haddad');
    await card.getByLabel('Email').fill('noor.haddad@example.com');
    await apply(card);
    await expect(card.getByRole('alert')).toHaveText('Please accept the user agreement.');
    await card.getByRole('checkbox').check();
    await card.getByRole('button', { name: 'Apply To Team' }).click();
    await expect(card.getByRole('status')).toContainText('Welcome to Vantreo Zave!');
    // Searching and applying without an account must not have led to any logged request for a
    // saved search.
    expect(service.log.filter((line) => line.includes('savedSearch'))).toEqual([]);
  });

  await test.step('each field of the search was reported once', async () => {
    // A function, so that each poll filters the current records anew. Of the names below only
    // their number is compared: the distance went from 25 to 50 and then to 100, yet may add just
    // one report to the six.
    const searches = () => service.club.reported.filter(({ event }) => event === 'Search: User performed a Search');
    const usedFields = ['Country', 'City', 'Distance', 'Activity', 'Ability', 'Team'];
    await expect.poll(searches).toHaveLength(usedFields.length);
  });

  await test.step('applies by a link, and sees nothing of the team’s feed', async () => {
    await page.goto('/teams/harbour-herons/open');
    await expect(page.getByRole('heading', { level: 1 })).toHaveText(
      'Apply to Harbour Herons - Ice Hockey Team from Toronto',
    );
    // The page already knows the applicant from the application made before, so name and e-mail
    // are not filled in again.
    await expect(page.getByLabel('Email')).toBeDisabled();
    await page.getByRole('checkbox').check();
    await apply(page);
    await expect(page.getByText('Welcome to Vantreo Zave!')).toBeVisible();
    expect(await feedAfterReload(page)).toBeUndefined();
    await expect(page.getByText('Welcome to Vantreo Zave!')).toBeVisible();
  });

  await test.step('applies to a closed team, at the second try', async () => {
    await page.goto('/teams/riverside-united/open');
    await expect(page.getByRole('heading', { level: 1 })).toContainText('Apply to Riverside United');
    await page.getByRole('checkbox').check();
    service.interferences.push({
      path: /applications/,
      times: 1,
      status: 409,
      body: { error: { message: 'Not now.' } },
    });
    await apply(page, 'Any Position');
    await expect(page.getByRole('alert')).toContainText('Not now.');
    // Only the button is pressed again: position, status and the ticked agreement must have
    // survived the refusal.
    await press(page, 'Apply To Team');
    await expect(page.getByText('Welcome to Vantreo Zave!'), 'a closed team is joined by its link').toBeVisible();
  });

  await test.step('registers by the only e-mail that came', async () => {
    await openMail(page, 'Please verify your account', 'noor.haddad@example.com');
    await choosePassword(page);
    await press(page, 'Complete Registration!');
    await expect(page.getByText('Pending')).toBeVisible();
    // Three applications were sent by now, but they may have produced only one message to this
    // address.
    expect(service.club.mail.filter(({ to }) => to === 'noor.haddad@example.com')).toHaveLength(1);
  });

  await test.step('the manager sees the application, and the feed', async () => {
    const manager = await anotherPage('morgan@example.com', '/teams/harbour-herons/players');
    await expect(
      manager.getByRole('table', { name: 'Pending Players' }).getByRole('row', { name: 'Noor Haddad', exact: true }),
    ).toBeVisible();
    expect(await feedAfterReload(manager)).toBe(feed);
  });
});

test.describe('in Hamilton', () => {
  // The position is what makes the searches below start from Hamilton without a city being chosen;
  // the permission lets the page read it.
  test.use({ geolocation: { latitude: 43.25, longitude: -79.85 }, permissions: ['geolocation'] });

  test('a player keeps, runs and removes a search, and applies', async ({ page, signInAs, running: { service } }) => {
    const offer = (name: string) => page.getByRole('button', { name });
    // The first look-up makes the maps service read all its towns, which may take longer than the page waits.
    await page.request.get('/maps/api/geocode/json?latlng=43,-79');
    await signInAs('sam@example.com');

    await test.step('searches, and keeps the search', async () => {
      await chooseSuggestion(page, 'What activity', 'ice h', 'Ice Hockey');
      await page.getByRole('button', { name: 'Search', exact: true }).click();
      await expect(sentence(page)).toHaveText('2 Ice Hockey teams 25 km from Hamilton');
      await choose(page, 'Distance Unit', 'MI');
      await page.getByRole('textbox', { name: 'Team' }).fill('hamilton night');
      await offer('Save & notify me').click();
      await expect(offer('Run my previously saved search')).toBeVisible();
    });

    await test.step('runs the kept search after another', async () => {
      await page.reload();
      // The reload drops the activity, unit and team name, so the plain search around the player's
      // position counts teams of other kinds too, four instead of two.
      await expect(sentence(page)).toHaveText('4 teams 25 km from Hamilton');
      await page.getByRole('combobox', { name: 'City' }).fill('Otta');
      // While the city is only half typed there is no complete search to keep, so the offer has to
      // go away.
      await expect(offer('Save & notify me')).toBeHidden();
      await page.getByRole('option', { name: 'Ottawa, Ontario' }).click();
      await expect(sentence(page)).toHaveText('5 teams 25 km from Ottawa, Ontario');
      // Empties the log in place, so that the count below covers the kept search alone. Running it
      // changes city, activity, unit and team name at once, and that must cost one request, not
      // one for each field.
      service.log.length = 0;
      await offer('Run my previously saved search').click();
      await expect(sentence(page)).toHaveText('1 Ice Hockey team named hamilton night 25 mi from Hamilton');
      expect(service.log.filter((line) => line.includes('/discovery/search'))).toHaveLength(1);
    });

    await test.step('removes the search, at the second try', async () => {
      service.interferences.push({ method: 'DELETE', path: /savedSearch/, times: 1, status: 500 });
      await offer('Delete & stop notifying me').click();
      await expect(page.getByText('Your saved search could not be deleted.')).toBeVisible();
      await offer('Delete & stop notifying me').click();
      await expect(offer('Run my previously saved search')).toBeHidden();
      // Polled, because the button can vanish from the page before the service has dealt with the
      // request.
      await expect.poll(() => [...service.club.ownRecords.keys()].join()).not.toContain('savedSearch');
    });

    await test.step('applies to two teams', async () => {
      // Works without choosing a card because the kept search, still on screen after its removal,
      // found a single team. With two cards this click would fail for being ambiguous.
      await cards(page).getByText('Apply').click();
      await expect(page.getByLabel('Email')).toHaveValue('sam@example.com');
      await apply(page);
      await expect(page.getByText('Thank you for applying!')).toBeVisible();

      // No search finds it any more, but its own link works.
      const lynx = service.club.teams.find(({ team }) => team.token === 'halifax-lynx');
      Object.assign(lynx?.team ?? {}, { is_open: false });
      await page.goto('/teams/halifax-lynx/open');
      await apply(page);
      await expect(page.getByText('Thank you for applying!')).toBeVisible();
      const appliedTo = service.club.teams.filter(({ applications }) => applications.some(({ user }) => user.id === 2));
      // Order and further teams don't matter here, as long as both of these are among those
      // applied to.
      expect(appliedTo.map(({ team }) => team.token)).toEqual(
        expect.arrayContaining(['hamilton-nighthawks', 'halifax-lynx']),
      );
    });

    await test.step('cancels a request, and may apply anew', async () => {
      await page.goto('/home');
      await offer('View Pending').click();
      const application = page.getByRole('group', { name: 'Halifax Lynx' });
      await application.getByRole('button', { name: 'Cancel Request' }).click();
      await offer('Confirm').click();
      await expect(application).toBeHidden();
      await page.goto('/teams/halifax-lynx/open');
      // The button's return shows that the cancelled request no longer stands in the way of a new
      // one.
      await expect(offer('Apply To Team')).toBeVisible();
    });
  });
});
