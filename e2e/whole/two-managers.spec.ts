/*
 * Checks that a save sends on what its user changed and leaves alone what somebody else has stored
 * in the meantime. Each step opens a form, changes the club's data directly in the other manager's
 * place, saves a different field and expects both changes in the store. The steps share one page
 * and one club, so later ones start from what earlier ones left.
 */
import { choose, press } from '../support/controls';
import { expect, test } from '../support/journey';

const team = '/teams/harbour-herons';

test('what another manager has stored since a page was opened outlives its saves', async ({
  page,
  signInAs,
  running,
}) => {
  const [herons] = running.service.club.teams;

  await test.step('an event', async () => {
    const event = herons.events.find(({ start_time }) => Date.parse(start_time) > Date.now());
    if (!event) throw new Error('The Herons have nothing planned');
    await signInAs('morgan@example.com', `${team}/events/${event.id}/edit`);
    // The form must have loaded the old event before the other change is made, or there would be
    // no outdated copy to save from.
    await expect(page.getByLabel('Event Title')).toHaveValue(event.title ?? '');
    // The end moves by 600,000 milliseconds, so an event that ended at 8:00 now ends at 8:10.
    const theirs = { min_players: 11, end_time: new Date(Date.parse(event.end_time) + 600_000).toISOString() };
    Object.assign(event, theirs);
    await page.getByLabel('Event Title').fill('Away Game');
    await press(page, 'Save');
    await expect(page.getByRole('heading', { name: 'Away Game' })).toBeVisible();
    expect(herons.events.find(({ id }) => id === event.id)).toMatchObject({ ...theirs, title: 'Away Game' });
  });

  await test.step("the team's settings", async () => {
    await page.goto(`${team}/edit`);
    await press(page, 'Team Details');
    await expect(page.getByLabel('Team Name')).toHaveValue('Harbour Herons');
    Object.assign(herons.team, { city: 'Ottawa', webcal: 'webcal://example.com/herons' });
    Object.assign(herons.profile, { description: 'We practise on Sundays.' });
    await page.getByLabel('Team Name').fill('Grey Herons');
    await press(page, 'Save Team Settings');
    await expect(page.getByText('You have successfully updated your team!')).toBeVisible();
    expect(herons.team).toMatchObject({ name: 'Grey Herons', city: 'Ottawa', webcal: 'webcal://example.com/herons' });
    // The new name has to reach the profile as well, next to a description this page has not seen.
    expect(herons.profile).toMatchObject({ team_name: 'Grey Herons', description: 'We practise on Sundays.' });
  });

  await test.step('a fee', async () => {
    await page.goto(`${team}/payments`);
    const [fee] = herons.fees;
    const row = page.getByRole('row', { name: fee.name }).first();
    await row.getByRole('button', { name: 'Modify Payment' }).click();
    const form = page.getByRole('form', { name: 'Edit payment' });
    await expect(form.getByLabel('Payment Name')).toHaveValue(fee.name);
    fee.amount = 25;
    await form.getByLabel('Payment Name').fill('Ice time');
    await press(form, 'Save');
    await expect(form).toBeHidden();
    expect(herons.fees[0]).toMatchObject({ name: 'Ice time', amount: 25 });
  });

  await test.step('the positions of a category', async () => {
    await page.goto(`${team}/stats/player-categories`);
    const form = page.getByRole('form', { name: 'Save Percentage' });
    await choose(form, 'Positions', 'Centre');
    // A function, so that the category is read afresh after the save.
    const category = () => herons.stats.memberCategories.find(({ name }) => name === 'Save Percentage');
    category()?.positions?.push('Defence');
    await press(form, 'Save');
    await expect(form.getByRole('combobox', { name: 'Positions' })).toContainText('Defence');
    // The order counts here: Centre, chosen in the form, has to come before Defence, although
    // Defence was pushed to the stored list before the save.
    expect(category()?.positions).toEqual(['Goalie', 'Centre', 'Defence']);
  });
});
