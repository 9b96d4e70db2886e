/*
 * Changes a person's own data as that person would: picture, details, contacts, password and
 * e-mail settings. The first test runs in the phone app and on the site, and its steps share one
 * page and one record, `morgan`, which the service updates. Each refusal comes before the success
 * it belongs to, so the form has to survive the failure. The second test arrives by an e-mail's
 * link without being signed in, and checks that moving through the history does not unsubscribe
 * again.
 */
import { Page } from '@playwright/test';
import { chooseFile } from '../support/controls';
import { expect, test } from '../support/journey';
import { submitSignIn } from '../support/sign-in';

/**
 * Exact, so that a short name such as "Add" or "Save" does not match longer ones. Where several
 * buttons share the name, the first in the page is pressed.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).first().click();

// The narrow run uses the phone app, whose addresses follow a "#"; `start` goes in front of each
// address the test opens or expects.
for (const [width, start] of [
  [390, '/phone/index.html#'],
  [1280, ''],
] as const) {
  test(`at ${width} px a person changes their picture, details, contacts and password`, async ({
    page,
    signInAs,
    running: { service },
    uncaught,
  }) => {
    // The cropper logs the event by which it learns that a file is no picture.
    uncaught.allow(/^Event$/);
    const [morgan] = service.club.people;
    await page.setViewportSize({ width, height: 800 });
    await signInAs(morgan.email, `${start}/identity/`);
    const card = page.locator('qz-profile-card');
    const upload = async (buffer: Buffer) => {
      await press(page, 'Open Image Editor');
      await chooseFile(page, 'Upload Image', buffer, 'image/png');
    };

    await test.step('a file that is no picture is refused', async () => {
      await card.getByRole('button', { name: 'Edit' }).click();
      await page.getByLabel('Name...').fill('Morgan Lee');
      // Sent as image/png although the bytes are plain text, so it can be refused only for its
      // content.
      await upload(Buffer.from('no picture'));
      await expect(page.getByText("This file can't be shown as a picture.")).toBeVisible();
      await press(page, 'Save');
      await expect(card.getByRole('alert')).toHaveText('Invalid Image, Please Try Again');
      // The invalid picture must keep the changed name from being sent too. The one POST left out
      // of account registers the device and has nothing to do with saving.
      expect(service.log.filter((line) => line.startsWith('POST') && !line.endsWith('/device_tokens'))).toEqual([]);
    });

    await test.step('picture and details are saved', async () => {
      // A screenshot is a real PNG. The same editor takes it after the refusal, and the name typed
      // in the step before is still in the form.
      await upload(await page.screenshot());
      await expect(card.locator('qz-avatar img')).toBeVisible();
      await press(page, 'Use Selected Image');
      await page.getByLabel('Email...').fill('lee@example.com');
      await page.getByLabel('Telephone...').fill('416 555 0199');
      await press(page, 'Save');
      await expect(page.getByRole('dialog')).toContainText('You have changed your email address');
      await press(page, 'OK');
      await expect(card.getByRole('heading', { name: 'Morgan Lee' })).toBeVisible();
      await expect(card).toContainText('You cannot send any notifications until you verify your account.');
      const picture = card.locator('qz-avatar img');
      await expect(picture).toHaveAttribute('src', morgan.avatar_file_path ?? '');
      // The picture is saved as a square of 600 by 600, though the screenshot was 390 or 1280 px
      // wide and 800 high.
      for (const side of ['naturalWidth', 'naturalHeight']) await expect(picture).toHaveJSProperty(side, 600);
    });

    await test.step('the telephone is verified by a code', async () => {
      await page.getByLabel('Verification Code').fill('1');
      await press(page, 'Verify');
      await expect(card.getByRole('alert')).toHaveText('This is not the code that was sent.');
      await press(page, 'Resend');
      await expect(card).toContainText('You will receive a SMS verification code');
      // The code sent by SMS is found in the service's `mail` too. The first six digits in a row
      // are taken; without any, the empty text would fail to verify.
      await page.getByLabel('Verification Code').fill(/\d{6}/.exec(service.club.mail[0].text)?.[0] ?? '');
      await press(page, 'Verify');
      await expect(card.getByRole('img', { name: 'Verified telephone' })).toBeVisible();
    });

    await test.step('a contact is added', async () => {
      await press(page, 'Add');
      const contact = { 'Name...': 'Robin Lee', 'Telephone...': '416 555 0123', 'Relationship...': 'Partner' };
      for (const [label, text] of Object.entries(contact)) await page.getByLabel(label).fill(text);
      // The first "Add" opened the fields, this one takes the contact into the list, and "Save"
      // sends it.
      for (const name of ['Add', 'Save']) await press(page, name);
      await expect(page.getByRole('row', { name: 'Robin Lee 416 555 0123' })).toBeVisible();
      // Arrays must agree in length here, so this also shows that the contact was stored once.
      expect(morgan.emergency_contacts).toMatchObject([{ relationship: 'Partner' }]);
    });

    await test.step('the password is changed, at the third try', async () => {
      await page.goto(`${start}/identity/password/change`);
      await page.getByLabel('Current Password').fill('not mine');
      // "seven 7" has seven characters, one too few, and differs from the confirmation, so both
      // complaints are due together.
      await page.getByLabel('New Password').fill('seven 7');
      await page.getByLabel('Confirm Password').fill(' a new one ');
      // Moves the focus away from the confirmation, so that its complaint shows as well.
      await page.getByLabel('New Password').focus();
      await expect(page.locator('mat-error')).toHaveText([/at least 8 characters/, 'Your passwords do not match.']);
      await page.getByLabel('New Password').fill(' a new one ');
      await press(page, 'Change Password');
      await expect(page.locator('qz-change-password .failures')).toHaveText('This is not your current password.');
      await page.getByLabel('Current Password').fill('teamspirit');
      // The request is stopped before the password changes. Had it been changed, the third try
      // would be refused, because "teamspirit" would no longer be the current password.
      service.interferences.push({ path: /password\/change/, status: 504, times: 1 });
      await press(page, 'Change Password');
      await expect(page.locator('qz-change-password .failures')).toContainText('The service gave no clear answer');
      await press(page, 'Change Password');
      await expect(page).toHaveURL(`${start}/home`);
      await expect(page.getByText('Your password was successfully changed.')).toBeVisible();
      // The spaces at both ends belong to the password and must reach the service uncut.
      expect(morgan.password).toBe(' a new one ');
    });
  });
}

test('a person unsubscribes by an e-mail’s link, and switches back on for good', async ({
  page,
  running: { service },
}) => {
  const [morgan] = service.club.people;
  // Replaces the whole list, so that the page of mails has one "Unsubscribe" link and the click is
  // unambiguous.
  service.club.mail = [{ to: morgan.email, subject: 'News', text: 'Much has happened.' }];
  await page.goto('/local/mail');
  await page.getByRole('link', { name: 'Unsubscribe' }).click();
  await submitSignIn(page, morgan.email);
  // After the sign-in the link has done its work, and the address no longer carries what asked for
  // it.
  await expect(page).toHaveURL('/identity/notifications/settings/');
  await expect(page.getByText('Your notification settings have been updated.')).toBeVisible();
  expect(Object.values(morgan.user_notification_settings ?? {})).toEqual([false, false, false, false]);
  await expect(page.getByText('Weekly Email Alerts')).toBeHidden();

  await page.getByRole('switch', { name: 'Email Notifications' }).click();
  await page.getByRole('button', { name: 'Hockey' }).click();
  await page.getByRole('switch', { name: 'Atom' }).click();
  await expect(page.getByText('Successfully saved subscription')).toBeVisible();
  // Back must lead straight to the mails, with no stop at the sign-in or at the link's own
  // address. Forward must then find the notifications still on: following the link a second time
  // would switch them off.
  await page.goBack();
  await expect(page).toHaveURL('/local/mail');
  await page.goForward();
  await expect(page.getByText('Email Notifications: On')).toBeVisible();
  await page.getByRole('button', { name: 'Hockey' }).click();
  await expect(page.getByRole('switch', { name: 'Atom' })).toBeChecked();

  // The phone app follows a link without starting anew.
  const inApp = '/phone/index.html#/identity/notifications/settings/';
  await page.goto(inApp);
  await expect(page.getByText('Email Notifications: On')).toBeVisible();
  // Differs from the open address only after the "#", so the browser does not load the page again
  // and the running app has to notice the request. It then drops `mailstop` from the address,
  // which keeps a later visit from switching the e-mails off again.
  await page.goto(`${inApp}?mailstop=yes`);
  await expect(page).toHaveURL(inApp);
  await expect(page.getByText('Email Notifications: Off')).toBeVisible();
});
