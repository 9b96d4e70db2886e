/*
 * Checks what the app puts in front of people beyond its own pages: the notice banner, the survey
 * and the sponsor cards. Each test brings about its case in the running service, by changing an
 * account, signing in as someone who is due a survey, or replacing the client settings, and then
 * watches what shows.
 */
import { findByEmail } from '../../local/identity/accounts';
import { press } from '../support/controls';
import { expect, test } from '../support/journey';

test('the banner asks for verification, then reminds of fees, and never shows the contest', async ({
  page,
  running: { service },
  signInAs,
}) => {
  const banner = page.getByRole('complementary', { name: 'Notice' });
  // Done before the sign-in, so the first page already knows of the missing verification. Should
  // the account not be found, the change goes to an empty object and the banner check fails.
  Object.assign(findByEmail(service.club, 'sam@example.com') ?? {}, { is_activated: false });
  await signInAs('sam@example.com');
  await expect(banner).toContainText("Uh oh! sam@example.com isn't verified!");
  await banner.getByRole('button', { name: 'Resend Verification Email' }).click();
  await expect(page.getByText('Verification email sent.')).toBeVisible();

  await page.goto(service.club.mail[0].link ?? '');
  await expect(page.getByText('You have successfully verified your account!')).toBeVisible();
  await page.goto('/home');
  await expect(banner).toContainText('You owe Harbour Herons');
  await expect(page.getByText('Enter to win')).toBeAttached();
  // The contest is in the page but must stay invisible, so checking that it is absent would be
  // wrong.
  await expect(page.getByText('Enter to win')).toBeHidden();
  await press(page, 'Close');
  await expect(banner).toBeHidden();
});

test('a survey is offered once, inside the application or outside', async ({ page, running, signInAs }) => {
  const survey = page.getByRole('dialog', { name: 'A Brief Survey' });
  const closings = () => running.service.log.filter((line) => /^POST .*survey-statuses/.test(line)).length;

  await signInAs('quinn@example.com');
  await expect(survey).toBeFocused();
  // Escape must not dismiss the survey: 'Start' is pressed in it right afterwards.
  await page.keyboard.press('Escape');
  await press(page, 'Start');
  const form = survey.getByTitle('Survey').contentFrame();
  await form.getByLabel('What do you like best?').fill('The reminders');
  await form.getByRole('button', { name: 'Send answers' }).click();
  await expect(form.getByText('You like: The reminders')).toBeVisible();
  // The frame is sandboxed without the app's origin, so reading localStorage there throws and the
  // session token stays out of the form's reach.
  const reachToken = () => localStorage['oAuthToken'];
  await expect(form.locator('body').evaluate(reachToken)).rejects.toThrow(/sandboxed/);
  // Listening starts before the click, so that the answer can't slip by; awaiting it keeps the
  // next page load from cutting off the request.
  const saved = page.waitForResponse(/survey-statuses/);
  await press(page, 'Close dialog');
  await saved;

  const status = page.waitForResponse(/survey-statuses/);
  await page.goto('/home');
  // Without waiting for this answer, the survey would count as hidden merely because it had not
  // been decided yet.
  expect(await (await status).json()).toMatchObject({ ok: { should_show_survey: false } });
  await expect(page.getByRole('heading', { name: 'Find A Team' })).toBeVisible();
  await expect(survey).toBeHidden();

  await page.goto('/local');
  await page.getByRole('link', { name: 'The survey' }).click();
  await page.getByRole('link', { name: 'opens outside' }).click();
  await expect(page.getByText('Its form opens outside')).toBeVisible();
  await page.goto('/home');
  const opened = page.context().waitForEvent('page');
  await press(page, 'Start');
  await expect((await opened).getByRole('heading', { name: 'Your season' })).toBeVisible();
  await expect(survey).toBeHidden();
  // One closing comes from the dialog, the other from the form opened outside.
  await expect.poll(closings).toBe(2);
});

test('sponsors show where things are tried out, and not in production', async ({ page, running, signInAs }) => {
  const card = page.getByRole('complementary', { name: 'Sponsor' });
  await signInAs('morgan@example.com');
  const title = await card.getByRole('heading').innerText();
  await card.click();
  await expect(page.getByRole('dialog', { name: title })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('dialog')).toBeHidden();

  await page.locator('main a[href="/teams/harbour-herons"]').first().click();
  await expect(page.getByRole('tab', { name: 'Next Event' })).toBeVisible();
  await expect(card).not.toContainText(title);
  await page.getByRole('tabpanel').locator('a[href*="/events/"]').first().click();
  await expect(page.locator('qz-event').locator(card)).toBeVisible();

  const { client } = running.service;
  const settings = client.settings();
  // The old settings were read beforehand, so the replacement does not call itself; only env
  // differs.
  client.settings = () => ({ ...settings, env: 'prod' });
  await page.reload();
  // Waits until the place for sponsors exists, or the hidden card would prove nothing.
  await expect(page.locator('qz-promoted-content')).toBeAttached();
  await expect(card).toBeHidden();
});
