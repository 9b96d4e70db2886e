/*
 * Registers someone who is not on the team for an open event on a phone-sized page, from a first
 * load that fails to the answer that counts after a confirmation by mail.
 */
import { openMail, openMenu } from '../support/controls';
import { addressOf, answerIn, cardOf, nextGame } from '../support/event-page';
import { expect, test } from '../support/journey';

test.use({ viewport: { width: 390, height: 844 } });

test('someone from outside the team joins an open event, and is in once they confirm', async ({
  page,
  running: { service },
}) => {
  const [herons] = service.club.teams;
  const register = async (email: string) => {
    await page.getByLabel('Email').fill(email);
    await page.getByRole('button', { name: 'Register', exact: true }).click();
  };
  service.interferences.push({ path: /^\/api.*events\/\d+$/, times: 1, status: 503 });
  await page.goto(`${addressOf(herons, nextGame(herons))}/open`);
  await expect(page.getByText('The event could not be loaded.')).toBeVisible();
  // A failed load says nothing about the event, so it must not be shown as closed.
  await expect(page.getByText('RSVP CLOSED')).toBeHidden();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('RSVP OPEN')).toBeVisible();
  await openMenu(page);
  await expect(page.getByRole('link', { name: 'Log In' })).toBeVisible();
  await page.keyboard.press('Escape');

  await page.getByRole('button', { name: 'Register for this event' }).click();
  await page.getByLabel('Name').fill('Toni Berg');
  await page.getByRole('combobox', { name: 'Position' }).click();
  await page.getByRole('option', { name: 'Goalie' }).click();
  // A member's address is refused. `register` fills in nothing but the address, so the name and
  // the position must survive that refusal for the second attempt.
  await register('sam@example.com');
  await expect(page.getByRole('alert')).toHaveText('You are on this team already. Please sign in to answer.');
  await register('toni@example.com');
  await expect(page.getByText('You have successfully registered for this event.')).toBeVisible();

  // The position picked in the form has to arrive on the card together with the answer.
  await openMail(page, 'Please confirm');
  const card = cardOf(page, 'Toni Berg');
  await expect(answerIn(card)).toHaveText('In');
  await expect(card.getByLabel('Position Select')).toHaveValue('Goalie');
});
