/*
 * Follows an invitation from the local mailbox to its event, and counts the attendance requests in
 * the service's log to show that a reload does not answer again.
 */
import { expect, test } from './journey';

test('an answer given in an e-mail counts once', async ({ page, running: { service } }) => {
  await page.goto('/local/mail');
  const invitation = page.getByRole('article').filter({ hasText: 'I am in' });
  await invitation.getByRole('link', { name: 'Open' }).click();
  await expect(page.getByText('Sam Okafor: In')).toBeVisible();
  await expect(page).toHaveURL(/events\/\d+$/);
  // Reads the log afresh at each call.
  const answers = () => service.log.filter((line) => /^POST .*attendances/.test(line)).length;
  expect(answers()).toBe(1);

  await page.reload();
  await expect(page.getByText('Sam Okafor: In')).toBeVisible();
  expect(answers()).toBe(1);
  await page.goBack();
  await expect(page).toHaveURL('/local/mail');
});
