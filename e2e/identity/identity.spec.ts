/*
 * Takes people into their accounts through the browser: by password, registration, invitation,
 * one-tap link, an event link and a social network, and also on behalf of another application. The
 * tests act on the page, and reach into the running service for what the page cannot show or
 * cause. There, the club holds the stored people, reset codes and sessions, and the interferences
 * make chosen requests fail or wait. An interference has to be in place before the step that sends
 * its request.
 */
import { Page } from '@playwright/test';
import { findByEmail } from '../../local/identity/accounts';
import { oneTapLink } from '../../local/identity/one-tap-links';
import { button, openMail, openMenu, press } from '../support/controls';
import { addressOf, nextGame } from '../support/event-page';
import { expect, test } from '../support/journey';
import { loseAnswer } from '../support/service';
import { choosePassword } from '../support/sign-in';

/**
 * Expects the login form to be showing already, and returns once Enter is pressed, without waiting
 * for the answer. The caller waits for the outcome, so right and wrong passwords can both go
 * through here.
 */
const signIn = async (page: Page, email: string, password: string) => {
  await page.getByLabel('Email').fill(email);
  await page.getByLabel('Password').fill(password);
  await page.getByLabel('Password').press('Enter');
};

for (const isRemembered of [true, false]) {
  test(`signing in leads back to where one came from, ${isRemembered ? 'for good' : 'for this window only'}`, async ({
    page,
    context,
  }) => {
    await page.goto('/discovery/home');
    // Signed out, the logo leads to the login form. Going back restores /discovery/home, so that
    // Log In starts from there and the return to it can be checked.
    await page.getByRole('link', { name: 'Vantreo Logo' }).click();
    await expect(page.getByLabel('Password')).toBeVisible();
    await page.goBack();
    await openMenu(page);
    await page.getByRole('link', { name: 'Log In' }).click();
    await page.getByLabel('Remember Me').setChecked(isRemembered);
    await signIn(page, 'sam@example.com', 'teamspirit');
    await expect(page).toHaveURL('/discovery/home');
    await page.getByRole('link', { name: 'Vantreo Logo' }).click();
    await expect(page).toHaveURL('/home');
    await page.goto('/');
    await expect(page).toHaveURL('/home');

    // A second page of the context shares cookies and localStorage with the first, but has a
    // sessionStorage of its own. Remembered, it is led to /home; otherwise it stays on '/'.
    const other = await context.newPage();
    await other.goto('/');
    await expect(other).toHaveURL(isRemembered ? '/home' : '/');
    // With isRemembered true, visible is false, and the line waits for the link to be hidden or
    // absent.
    await expect(other.getByRole('link', { name: 'Log In' })).toBeVisible({ visible: !isRemembered });

    await openMenu(page);
    await page.getByRole('button', { name: 'Sam Okafor', exact: true }).click();
    await page.getByRole('button', { name: 'Logout' }).click();
    await expect(page.getByRole('link', { name: 'Sign Up' })).toBeVisible();
    await page.goto('/');
    await expect(page).toHaveURL('/');
  });
}

test('after three wrong passwords a new one is offered, also to those who were invited and have none', async ({
  page,
  running: { service },
}) => {
  await page.goto('/login');
  await signIn(page, 'jordan@example.com', 'wrong');
  await expect(page.getByRole('alert')).toHaveText('Wrong e-mail address or password.');
  // Listening starts before the attempt, or a quick answer could be missed. The alert can not mark
  // the end of this attempt, as the same text may still stand there from the first.
  const refusal = page.waitForResponse(/identity\/token$/);
  await signIn(page, 'jordan@example.com', 'wrong, too');
  await refusal;
  await signIn(page, 'jordan@example.com', 'wrong again');
  await page.getByRole('button', { name: 'Reset Password' }).click();
  await expect(page.getByRole('status')).toContainText('check your e-mail at jordan@example.com');

  await openMail(page, 'Reset your password');
  // The map is keyed by the codes themselves. Taking the first key relies on no reset having been
  // asked for earlier.
  await page.getByLabel('Reset Code').fill([...service.club.resetCodes.keys()][0]);
  await page.getByLabel('New Password').fill('better one');
  await page.getByLabel('Confirm Password').fill('better one');
  await page.getByRole('button', { name: 'Change Password' }).click();
  await expect(page).toHaveURL('/home');
  expect(findByEmail(service.club, 'jordan@example.com')).toMatchObject({ password: 'better one', status: 1 });
});

test('someone new signs up by e-mail and verifies their address', async ({ page, running: { service } }) => {
  await page.goto('/');
  await page.getByRole('link', { name: 'Sign Up' }).click();
  await page.getByRole('button', { name: 'Sign up with Email' }).click();
  // This address belongs to Sam, so the first try is refused. The form has to keep name and
  // password, as just the address is typed again.
  await page.getByLabel('Enter your email address').fill('sam@example.com');
  await page.getByLabel('Enter your name').fill('Dana Fox');
  await choosePassword(page);
  await page.getByRole('button', { name: 'Sign me up!' }).click();
  await expect(page.getByRole('alert')).toHaveText('Email is already in use.');
  await page.getByLabel('Enter your email address').fill('dana.fox@example.com');
  // The route is used up by one request, so the next press goes through undisturbed. It has to end
  // in the welcome and not in 'Email is already in use.', although the address is the same.
  await page.route('**/register', loseAnswer, { times: 1 });
  await page.getByRole('button', { name: 'Sign me up!' }).click();
  await expect(page.getByRole('alert')).toContainText('The service gave no clear answer');
  await page.getByRole('button', { name: 'Sign me up!' }).click();
  await expect(page.getByText('Welcome to Vantreo Zave!')).toBeVisible();
  await expect(page).toHaveURL('/home');

  await openMail(page, 'Please verify your account');
  await expect(page.getByText('You have successfully verified your account!')).toBeVisible();
  expect(service.club.people.at(-1)).toMatchObject({ name: 'Dana Fox', status: 1, is_activated: true });
});

test('someone new is greeted also where they still have to sign in', async ({ page, running: { service } }) => {
  // Both answers are made up: the registration succeeds, but the token request after it is
  // refused. The person is then registered without being signed in.
  service.interferences.push(
    { path: /insecure\/register/, status: 200, body: { ok: { is_activated: false } } },
    { path: /identity\/token/, status: 401 },
  );
  await page.goto('/register?key=k&email=dana.fox@example.com&name=Dana');
  await choosePassword(page);
  await page.getByRole('button', { name: 'Sign me up!' }).click();
  await expect(page.getByText('Welcome to Vantreo Zave!')).toBeVisible();
  // The heading has to be in the document, but need not be visible while the greeting shows.
  await expect(page.getByRole('heading', { name: 'Log In' })).toBeAttached();
});

test('an invited member completes their account, whatever the network does', async ({ page, running: { service } }) => {
  const alert = page.getByRole('alert');
  // Three refusals cover opening the mail, the reload and the first 'Try again'. The fourth
  // attempt gets its token and then fails at identity/self, hence the other message. That second
  // interference has no count, and lasts until the list is emptied.
  service.interferences.push({ path: /token\/vade/, status: 503, times: 3 }, { path: /identity\/self/, status: 503 });
  await openMail(page, 'jordan@example.com');
  await expect(alert).toContainText('The service could not be reached.');
  await page.reload();
  await expect(alert).toContainText('The service could not be reached.');
  await press(page, 'Try again');
  // A failed attempt must not take the focus away, or Enter would have nothing to press.
  await expect(button(page, 'Try again')).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(alert).toContainText('Your account could not be loaded.');
  service.interferences.length = 0;
  await press(page, 'Try again');
  await expect(page.getByLabel('Enter your name')).toHaveValue('Jordan Ellis');
  await expect(page).toHaveURL('/register');
  // The address is down to /register by now, so after the reload the page has to manage with what
  // it has kept.
  await page.reload();
  await choosePassword(page);
  await page.getByRole('button', { name: 'Complete Registration!' }).click();
  await expect(page.getByRole('link', { name: 'Harbour Herons' })).toBeVisible();
  const jordan = service.club.people.find(({ name }) => name === 'Jordan Ellis');
  expect(jordan).toMatchObject({ status: 1, is_activated: true });
});

test('someone invited unsubscribes without a password, and has the link to their account sent again', async ({
  page,
  running: { service },
}) => {
  await page.goto('/local/mail');
  // '+ footer' is the element right after the article, which ties the link to Jordan's mail.
  const footer = page.getByRole('article').filter({ hasText: 'jordan@example.com' }).locator('+ footer');
  await footer.getByRole('link', { name: 'Unsubscribe' }).click();
  await expect(page.getByText('Your notification settings have been updated.')).toBeVisible();
  // A missing person or missing settings give undefined, which is not false, so the check fails
  // then too.
  expect(findByEmail(service.club, 'jordan@example.com')?.user_notification_settings?.should_receive_email).toBe(false);
  await press(page, 'Resend Verification Email');
  await expect(page.getByText('Verification email sent.')).toBeVisible();
  await openMail(page, 'Please verify your account');
  await expect(page.getByLabel('Enter your name')).toHaveValue('Jordan Ellis');
});

test('a one-tap link opens the page that it is about, once', async ({ page, signInAs, running: { service } }) => {
  // Morgan is signed in first, so Sam's link has to replace a session and not just begin one.
  await signInAs('morgan@example.com');
  const sam = service.club.people[1];
  await page.goto(oneTapLink(service.club, sam, 'team.players', { team_token: 'harbour-herons' }));
  await expect(page).toHaveURL('/teams/harbour-herons/players');
  await openMenu(page);
  await expect(page.getByRole('button', { name: 'Sam Okafor', exact: true })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(button(page, 'Open Menu')).toBeFocused();
  // Back has to pass over the link's own address, or the used link would be opened again.
  await page.goBack();
  await expect(page).toHaveURL('/home');

  await page.goto('/vade/used?pl=3x');
  await expect(page.getByRole('alert')).toContainText('does not have the required permissions');
});

test('a link to an event shows nothing but the stored event', async ({ page, signInAs, running: { service } }) => {
  const [herons] = service.club.teams;
  const event = nextGame(herons);
  const params = { team_token: herons.team.token, eventId: String(event.id) };
  const forged = { id: 1, title: 'Forged', description: 'Forged', start_time: event.start_time };
  // Gives, for example, /register?dest=team.events.show&destParams=… with the JSON encoded. The
  // records are laid over the true team and event ids, but replace neither, so the stored event
  // can still be found.
  const addressWith = (entrance: string, dest: string, records: object) =>
    `/${entrance}?${new URLSearchParams({ dest, destParams: JSON.stringify({ ...params, ...records }) })}`;
  // The heading is awaited first, because toBeHidden also passes on a page that has drawn nothing
  // yet.
  const expectEvent = async () => {
    await expect(page.getByRole('heading', { name: event.title })).toBeVisible();
    await expect(page).toHaveURL(addressOf(herons, event));
    await expect(page.getByText('Forged')).toBeHidden();
  };

  // Login, register and one-tap link are tried in turn, with a different destination each, and all
  // have to end at the same event.
  await page.goto(addressWith('login', 'trainoraPlaylist.mediaItem', { mediaItem: forged, mediaItems: [forged] }));
  await signIn(page, 'morgan@example.com', 'teamspirit');
  await expectEvent();
  await signInAs('morgan@example.com', addressWith('register', 'team.events.show', { event: forged }));
  await expectEvent();
  const attach = 'attachTrainoraContent.practicePlans';
  await page.goto(oneTapLink(service.club, service.club.people[0], attach, { ...params, trainoraActivity: 'Forged' }));
  await expectEvent();
});

test("another application is given access to somebody's account", async ({ page, running: { service } }) => {
  await page.goto('/local/outside-client');
  await page.getByRole('link', { name: 'Connect' }).click();
  await expect(page.getByRole('heading', { name: 'Rink Calendar' })).toBeVisible();
  // The application's request has to outlast the detour through the login screen: Allow is
  // expected right after it, without following Connect again.
  await page.getByRole('link', { name: 'Log In' }).click();
  await signIn(page, 'sam@example.com', 'teamspirit');
  await page.getByRole('button', { name: 'Allow' }).click();
  await expect(page.getByText('Access was granted.')).toBeVisible();

  // Sam is still signed in, so this time Deny comes up without a login.
  await page.getByRole('link', { name: 'Connect' }).click();
  await page.getByRole('button', { name: 'Deny' }).click();
  await expect(page.getByText('Access was refused')).toBeVisible();

  // The session turns out to have ended while the application is being looked up.
  service.club.sessions.length = 0;
  service.interferences.push({ path: /insecure\/authorize/, delay: 1500 });
  await page.getByRole('link', { name: 'Connect' }).click();
  await expect(page.getByRole('link', { name: 'Log In' })).toBeVisible();
});

test('people sign in and up with their account at the social network', async ({ page, anotherPage }) => {
  await page.goto('/login');
  // The locator looks the button up anew at each click, so it serves both for the attempt that is
  // broken off and for the one that succeeds.
  const start = page.getByRole('button', { name: 'Login with Facebook' });
  await start.click();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByRole('alert')).toHaveText('Could not complete Facebook Login. Sorry.');
  await start.click();
  await page.getByRole('button', { name: 'Continue as Morgan Reyes' }).click();
  await expect(page).toHaveURL('/home');

  const newcomer = await anotherPage();
  await newcomer.goto('/register');
  await newcomer.getByRole('button', { name: 'Sign up with Email' }).click();
  // This name is typed before turning to the network, whose account says Nadia Petrov. What the
  // person has entered has to win.
  await newcomer.getByLabel('Name').fill('Nadya');
  await newcomer.getByRole('button', { name: 'Back' }).click();
  await newcomer.getByRole('button', { name: 'Sign up with Facebook' }).click();
  await newcomer.getByRole('button', { name: 'Continue as Nadia Petrov' }).click();
  await expect(newcomer.getByLabel('Name')).toHaveValue('Nadya');
  await choosePassword(newcomer);
  await newcomer.getByRole('button', { name: 'Complete Registration!' }).click();
  await expect(newcomer).toHaveURL('/home');
});
