/*
 * Checks in a browser what becomes of a save that is still under way when the user moves to
 * another screen, signs out or reloads the page. The tests queue interferences on the running
 * service, which delay or refuse requests with a matching method and path. Then they act in the
 * page and compare what it shows with the club data behind the service or with the requests that
 * arrived there. An interference has to be queued before the step that sends its request, and the
 * club data can be changed directly to play the server's part.
 */
import { Page } from '@playwright/test';
import type { Club } from '../../local/club';
import { openMenu, openPlace, press } from '../support/controls';
import { expect, test } from '../support/journey';
import { asked } from '../support/service';

const team = '/teams/harbour-herons';

async function signOut(page: Page): Promise<void> {
  await openMenu(page);
  await press(page, 'Morgan Reyes');
  await press(page, 'Logout');
}

test('what one screen is still saving shows on the next', async ({ page, signInAs, running }) => {
  await signInAs('morgan@example.com', `${team}/edit`);
  await press(page, 'Event Defaults');
  // The delay of 1.5 seconds keeps this POST open while the test goes to Players and back, so the
  // 9 expected below has to show before the service has answered.
  running.service.interferences.push({ method: 'POST', path: /event_defaults$/, delay: 1500 });
  await page.getByLabel('Min Players').fill('9');
  await press(page, 'Save Event Defaults');
  await press(page.getByRole('dialog'), 'No');
  const leaveAndReturn = async () => {
    await openPlace(page, 'Players');
    // Waiting for the address makes sure that Players has its own history entry. Without it, going
    // back could start too early and leave the edit page for whatever came before.
    await expect(page).toHaveURL(`${team}/players`);
    await page.goBack();
  };
  await leaveAndReturn();
  await press(page, 'Event Defaults');
  await expect(page.getByLabel('Min Players')).toHaveValue('9');

  await test.step('also when the answer to it got lost', async () => {
    // This is the stored team object and hides the address of the same name within this step. The
    // function leaveAndReturn still uses the address, since it was defined outside.
    const { team } = running.service.club.teams[0];
    const name = page.getByLabel('Team Name');
    await press(page, 'Team Details');
    running.service.interferences.push({ method: 'POST', path: /harbour-herons$/, status: 504, times: 1 });
    await name.fill('Grey Herons');
    await press(page, 'Save Team Settings');
    await expect(page.getByRole('alert').filter({ hasText: 'no clear answer' })).toBeVisible();
    // A 504 leaves open whether the save was carried out. Writing the name into the stored team
    // plays the case in which it was, so the page has to cope with its own change coming back. The
    // interference was good for one request, and the second save below gets a normal answer.
    team.name = 'Grey Herons';
    await leaveAndReturn();
    await press(page, 'Team Details');
    await expect(name).toHaveValue('Grey Herons');
    await press(page, 'Save Team Settings');
    await expect(page.getByText('You have successfully updated your team!')).toBeVisible();
    expect(team.name).toBe('Grey Herons');
  });

  await test.step('also where a screen edits what the team’s screens share', async () => {
    await openPlace(page, 'Positions');
    const centre = page.getByRole('row', { name: 'Centre', exact: true });
    running.service.interferences.push({ method: 'POST', path: /positions/, delay: 1500 });
    await centre.getByLabel('Min. Players').fill('3');
    await leaveAndReturn();
    await centre.getByLabel('Max. Players').fill('8');
    // Filling a field fires its input event, but the change event comes when the focus leaves it,
    // hence the Tab.
    await page.keyboard.press('Tab');
    // The position is looked up anew at each poll, so the check also holds if a save puts a new
    // object in its place.
    const stored = () => running.service.club.teams[0].positions.find(({ name }) => name === 'Centre');
    // Both numbers have to arrive: the later save of the maximum must not bring back the minimum
    // from before the 3.
    await expect.poll(stored).toMatchObject({ min_players: 3, max_players: 8 });
  });
});

test('a sign-out waits for all steps of a save, but not for ever', async ({ page, signInAs, running }) => {
  // Reduces each logged POST for the team to the last part of its path, so one that ends in
  // harbour-herons/profile becomes 'profile'. The list grows over the whole test.
  const steps = () => asked(running, /^POST .*harbour-herons/).map((line) => line.split('/').at(-1));
  const saveAndSignOut = async (delay: number) => {
    // The pattern ends with the team's own address, so the delay hits the first step of the save
    // and not the profile or the subscriptions.
    running.service.interferences.push({ method: 'POST', path: /harbour-herons$/, delay, times: 1 });
    await press(page, 'Team Details');
    await press(page, 'Save Team Settings');
    await signOut(page);
    await expect(page.getByRole('link', { name: 'Sign Up' })).toBeVisible();
  };
  await signInAs('morgan@example.com', `${team}/edit`);
  await saveAndSignOut(1500);
  // The last two go out together, and either may arrive first.
  expect(steps().toSorted()).toEqual(['harbour-herons', 'profile', 'subscriptions']);

  await signInAs('morgan@example.com', `${team}/edit`);
  // Thirty seconds are more than the sign-out is willing to wait, so here it gives up and the
  // start page has to say so.
  await saveAndSignOut(30_000);
  await expect(page.getByText('Some of your last changes may not have been saved.')).toBeVisible();
  // The first save left three entries, which are skipped. Of the second one just the delayed first
  // step may have gone out, without the two that follow it.
  expect(steps().slice(3)).toEqual(['harbour-herons']);
});

/** On some weekdays the home would show an event of the team that Morgan coaches, and coaches don't answer. */
const leaveOnlyOwnGames = ({ teams: [, coached] }: Club) => void (coached.events = []);

test('a notice on the start page tells what was refused during the sign-out', async ({ page, signInAs, running }) => {
  const signOutTelling = async (notice: string) => {
    // Both at once, since the notice shows only for a moment.
    await Promise.all([expect(page.locator('mat-snack-bar-container')).toContainText(notice), signOut(page)]);
    await expect(page.getByRole('link', { name: 'Sign Up' })).toBeVisible();
  };
  const late = { method: 'POST', delay: 4000 } as const;
  leaveOnlyOwnGames(running.service.club);
  // No status is given, so the service still judges the request itself, four seconds late. What it
  // refuses is the jersey number of twenty digits.
  running.service.interferences.push({ ...late, path: /memberships/ });
  await signInAs('morgan@example.com', `${team}/players`);
  await page.getByRole('row', { name: 'Avery Quinn' }).getByLabel('Jersey').fill('12345678901234567890');
  await signOutTelling('Avery Quinn’s details could not be saved.');

  const body = { errors: [{ message: 'The team is full.' }] };
  // Here the refusal is made up, and the message in its body has to turn up at the end of the
  // notice.
  running.service.interferences.push({ ...late, path: /attendances/, status: 409, body });
  await signInAs('morgan@example.com');
  await press(page.getByRole('group', { name: 'Answer for Morgan' }).first(), 'Out');
  await signOutTelling('An answer could not be saved. The team is full.');
});

test('what was typed goes with the page, and what has to wait is asked about', async ({ page, signInAs, running }) => {
  let questions = 0;
  // With a listener in place, Playwright leaves the dialog to it, and the page would hang until
  // the question is answered. Accepting lets the reload go on.
  page.on('dialog', (question) => {
    questions++;
    void question.accept();
  });
  const avery = () => running.service.club.teams[0].members.find(({ id }) => id === 111);
  const row = page.getByRole('row', { name: 'Avery Quinn' });
  leaveOnlyOwnGames(running.service.club);
  await signInAs('morgan@example.com', `${team}/players`);
  await row.getByLabel('Name').fill('Avery Quill');
  await page.keyboard.press('Tab');
  // The name was left with Tab, but the focus is still in this field when the page reloads. Both
  // values have to be stored all the same, and without a question.
  await row.getByLabel('Jersey').fill('77');
  await page.reload();
  await expect.poll(avery).toMatchObject({ player_name: 'Avery Quill', player_jersey_number: '77' });
  expect(questions).toBe(0);

  await page.goto('/home');
  const answer = page.getByRole('group', { name: 'Answer for Morgan' }).first();
  running.service.interferences.push({ method: 'POST', path: /attendances/, delay: 3000 });
  // The first answer is held for three seconds, so the two later clicks have to queue behind it.
  // Reloading now would lose them, which is why one question is expected.
  for (const name of ['In', 'Out', 'In']) await answer.getByRole('button', { name }).click();
  await page.reload();
  expect(questions).toBe(1);
});
