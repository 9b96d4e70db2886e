/*
 * Drives a browser through a list of suspect teams and events, the mass mailer and a page of
 * shared scripts, and compares what the page shows with what the service holds. The tests reach
 * into that service through `running`: `club` is the data it answers from, which they read and
 * also change behind the page's back, and `interferences` makes chosen requests fail. Steps inside
 * a test build on each other, so their order matters; the count that the filter step returns is
 * what the sending and the export are measured by.
 */
import { Page } from '@playwright/test';
import { button, press } from '../support/controls';
import { expect, test } from '../support/journey';

/** Collects the texts of the browser's alerts, and closes them. */
function alertsOf(page: Page): string[] {
  // The array is handed out at once and filled later, so call this before the action that raises
  // an alert and read the array afterwards.
  const alerts: string[] = [];
  page.on('dialog', (alert) => {
    alerts.push(alert.message());
    // An open alert blocks the page until it is answered, and once a listener exists Playwright no
    // longer closes alerts by itself.
    void alert.accept();
  });
  return alerts;
}

test('staff act on spam, whose words stay text', async ({ page, running, signInAs }) => {
  await signInAs('morgan@example.com', '/local/admin/spam');
  const teams = page.getByRole('region', { name: 'Suspect Teams' });
  const events = page.getByRole('region', { name: 'Suspect Events' });
  // The row is found by its markup as literal text. If the page parsed the name as HTML, the tags
  // would be missing from it; likewise `{{ 7 * 7 }}` below would read 49 if a template evaluated
  // it.
  const spam = teams.getByRole('row', { name: '</script><b>WIN BIG</b>' });
  await expect(spam).toContainText('<img src=x onerror="alert(1)"> {{ 7 * 7 }}');

  // With `times: 1` the first click fails and the same click further down succeeds, which also
  // shows that a failed action leaves the row usable.
  running.service.interferences.push({ path: /spamteam/, times: 1, status: 400, body: { fail: 'Not now.' } });
  await spam.getByRole('button', { name: 'Ban Owner' }).click();
  await expect(page.getByText('“Ban Owner” could not be done. Not now.')).toBeVisible();

  // The wait starts before the click, because a request sent earlier than the wait would be
  // missed. The promise can be awaited twice below and yields the same request.
  const asked = page.waitForRequest(/spamteam/);
  await spam.getByRole('button', { name: 'Ban Owner' }).click();
  expect((await asked).postDataJSON()).toEqual({ id: 2, action: 'ban' });
  expect((await asked).headers()['authorization']).toMatch(/^Bearer /);
  await expect(page.getByText('WIN BIG')).toBeHidden();
  await expect(events.getByRole('row')).toHaveCount(3);

  await events.getByRole('row', { name: 'Claim your prize' }).getByRole('button', { name: 'Delete' }).click();
  await events.getByRole('row', { name: 'Season opener' }).getByRole('button', { name: 'Not Spam' }).click();
  await expect(events).toContainText('Nothing to review.');
  await expect(teams.getByRole('row')).toHaveCount(3);

  // Emptying the array in place ends the sessions in the service while the open page still takes
  // itself for signed in, so the next action meets the refusal.
  running.service.club.sessions.length = 0;
  await press(teams.getByRole('row', { name: 'Dodgeball' }), 'Delete');
  await expect(page.getByText('Your session is over.')).toBeVisible();
});

test('a mailing is filtered, counted, written, sent and exported', async ({ page, running }) => {
  const { club } = running.service;
  const alerts = alertsOf(page);
  await page.goto('/local');
  await page.getByRole('link', { name: 'mass mailer' }).click();
  const count = page.getByText('Matching users');
  await expect(count).toHaveText(`Matching users: ${club.people.length}`);

  await test.step('its form is empty after Back', async () => {
    await page.getByLabel('Subject').fill('Of yesterday');
    await page.goto('/local');
    await page.goBack();
    await expect(count).toBeVisible();
    await expect(page.getByLabel('Subject')).toHaveValue('');
  });

  const recipients = await test.step('is filtered and counted', async () => {
    const counted = page.waitForResponse(/mailer\/query/);
    await page.getByLabel('Source organization').selectOption('Riverside Soccer Association');
    // The number is taken from the answer itself. The two bounds prove that the filter narrows the
    // list without emptying it: with 40 people, 0 and 40 would both fail.
    const [{ count: recipients }] = await (await counted).json();
    expect(recipients).toBeGreaterThan(0);
    expect(recipients).toBeLessThan(club.people.length);
    await expect(count).toHaveText(`Matching users: ${recipients}`);
    return recipients;
  });

  await test.step('is not sent without a text', async () => {
    await page.getByLabel('Subject').fill('Spring season');
    await press(page, 'Send Email');
    expect(alerts).toEqual(['Please Fill Out Email']);
  });

  const body = page.locator('qz-rich-text-editor iframe').contentFrame().locator('body');
  await test.step('is written, with a link and a banner picture', async () => {
    await body.evaluate((element) => {
      const clipboardData = new DataTransfer();
      clipboardData.setData('text/html', '<img src="data:image/gif;base64,R0lGODlhAQABAAAAACwAAAAAAQABAAA=">');
      element.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true }));
    });
    await expect(page.getByText('Pictures have their own upload')).toBeVisible();
    // Bold is switched on before the typing, so that the words arrive inside `<strong>`, as the
    // check of the sent content expects. The relative address `../join` must also come through
    // unchanged.
    await press(page, 'Bold');
    await body.pressSequentially('Sign up');
    await press(page, 'Insert/edit link');
    await page.getByRole('dialog').getByLabel('URL').fill('../join');
    await press(page, 'Save');

    const chooser = page.waitForEvent('filechooser');
    await press(page, 'Upload Banner Picture');
    await (await chooser).setFiles('assets/root/apple-touch-icon.png');
    // A picture that failed to load has a natural width of 0, so 180 proves that the uploaded file
    // is really shown.
    await expect(page.getByRole('img', { name: 'Banner Picture' })).toHaveJSProperty('naturalWidth', 180);
  });

  await test.step('is sent', async () => {
    const sending = page.waitForRequest(/users\/email/);
    await press(page, 'Send Email');
    const [email] = (await sending).postDataJSON();
    expect(email.content).toMatch(/<strong>Sign up.*href="\.\.\/join"/);
    expect(email.bannerImgPath).toMatch(/^\/local\/pictures\//);
    await expect(page.getByText('The email was sent.')).toBeVisible();
    expect(club.mail.filter(({ subject }) => subject === 'Spring season')).toHaveLength(recipients);
    await expect(page.getByRole('row', { name: 'Spring season' })).toBeVisible();
    await expect(body).toHaveText('');
    await expect(page.getByRole('img', { name: 'Banner Picture' })).toBeHidden();
  });

  await test.step('is exported', async () => {
    await press(page, 'Export CSV');
    await expect(page.getByText('The CSV file was created.')).toBeVisible();
    const file = await page.getByRole('link', { name: 'CSV export' }).getAttribute('href');
    // One line beyond the recipients is expected, so 12 recipients make 13 lines. A newline at the
    // end of the file would count as one more, since `split` adds an empty piece.
    expect((await (await page.request.get(file ?? '')).text()).split('\n')).toHaveLength(recipients + 1);
  });
});

test('the shared scripts act on their hooks and events', async ({ page, running }) => {
  const { club, interferences } = running.service;
  const alerts = alertsOf(page);
  await page.goto('/local/admin/scripts#teams#more');

  await test.step('tabs load on demand, and the hooks in their panes work', async () => {
    const fees = page.locator('#teams td:last-child');
    await press(page, 'Fees');
    // Amounts are sorted as numbers. Sorted as text, $1,234.50 and $12,000.00 would come before
    // $80.25. The second press turns the order round.
    await expect(fees).toHaveText(['$80.25', '$950.00', '$1,234.50', '$12,000.00']);
    await expect(page.getByRole('tooltip')).toHaveText('Collected this season');
    await press(page, 'Fees');
    await expect(fees.first()).toHaveText('$12,000.00');

    interferences.push({ path: /accounts$/, times: 1, status: 500 });
    await page.getByRole('link', { name: 'Accounts' }).click();
    await press(page, 'Try again');
    await expect(page.getByText('Waiting when this was loaded')).toBeVisible();
    const priya = page.locator('p.status', { hasText: 'Priya Raman' });
    await priya.getByRole('link').click();
    await expect(priya.getByText('Verified')).toBeVisible();
    await expect(priya.getByRole('link')).toBeHidden();
    await expect(page.getByRole('progressbar')).toHaveCount(0);
  });

  await test.step('time zone, popover and error dialog', async () => {
    await page.getByRole('link', { name: 'About' }).click();
    await expect(page.getByText('US/Eastern')).toBeVisible();
    await press(page, 'Popover');
    await expect(page.getByRole('tooltip')).toContainText('Words on a click');
    await page.keyboard.press('Escape');
    await press(page, 'Error dialog');
    await page.getByRole('dialog').getByRole('button').click();
    await expect(page.getByRole('tooltip')).toHaveCount(0);
  });

  await test.step('fields', async () => {
    await press(page, 'United States');
    await press(page, 'Canada');
    await expect(page.getByRole('option')).toHaveText(['British Columbia', 'Ontario']);
    await expect(page.getByLabel('Region')).toHaveValue('ON');

    const site = page.getByLabel('Web site');
    for (const [typed, completed] of [
      ['HTTPS://example.com', 'HTTPS://example.com'],
      ['example.com', 'http://example.com'],
    ]) {
      await site.fill(typed);
      await site.blur();
      await expect(site).toHaveValue(completed);
    }

    await page.getByLabel('Addresses').fill('Ann Lee <ann@example.com>; nobody, bo.ek@example.com');
    await expect(page.locator('#tip')).toHaveText('Separate them with commas.');
    await button(page, 'Read addresses').dblclick();
    await expect(page.locator('#tip b')).toHaveText('invited');
    await expect(page.locator('#warning-addresses li')).toHaveText([
      'Ann Lee <ann@example.com>, bo ek <bo.ek@example.com>',
    ]);
  });

  await test.step('switches save themselves', async () => {
    for (const name of ['News', 'Position assistant', 'Text messages'])
      await page.getByRole('switch', { name }).click();
    await expect(page.locator('#answers')).toHaveText('3');
    // One alert for three clicks: the refused switch goes back to off, and its name is missing
    // from the stored lists below.
    expect(alerts).toEqual(['Text messages need a telephone number.']);
    await expect(page.getByRole('switch', { name: 'Text messages' })).not.toBeChecked();
    expect([...club.switchedOn.values()]).toEqual([['reminders', 'news'], ['assistant']]);
  });

  await test.step('after Back, they show what is stored by then', async () => {
    const news = page.getByRole('switch', { name: 'News' });
    await page.goto('/local');
    await page.goBack();
    await expect(page.locator('form[inert]')).toHaveCount(0);
    await expect(news).toBeChecked();

    await page.goto('/local');
    // The data changes while the reader is elsewhere. If the page came back with its former state,
    // the click on Reminders would save from that and `news` could return to the stored list.
    club.switchedOn.set('subscription', []);
    await page.goBack();
    await expect(news).not.toBeChecked();
    await page.getByRole('switch', { name: 'Reminders' }).click();
    await expect.poll(() => club.switchedOn.get('subscription')).toEqual(['reminders']);
  });

  await test.step('loaders and the notification box', async () => {
    await press(page, 'Show loader');
    await expect(page.getByText('Loading...')).toBeVisible();
    await press(page, 'Load notification');
    await expect(page.getByText('The invitations to event 42 go out tomorrow.')).toBeVisible();
    await expect(page.getByText('Loading...')).toBeHidden();
  });
});
