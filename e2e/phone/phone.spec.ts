/*
 * Tests the phone app against a simulated native side. The first test packs and prepares a real
 * Cordova project, inspects the generated files, then runs the Android copy in the browser from
 * start to sign-out. The second works in the simulator page, where the app runs in a frame and the
 * page around it offers notifications, Back, a background switch and a network switch. Its steps
 * share one session and build on each other: the screen, history and renamed data left by one step
 * are what the next starts from.
 */
import { readFile } from 'node:fs/promises';
import { pathOf, valueAt } from '../../local/chat/tree';
import { oAuthClient } from '../../local/identity/tokens';
import { exampleNotes } from '../../local/phone/notes';
import { nativeSide } from '../../local/phone/scripts';
import { Running } from '../../local/server';
import { packForPhone, prepare } from '../../scripts/phone-package';
import { button, openMenu, press } from '../support/controls';
import { expect, test } from '../support/journey';
import { REFUSED, forgeSender } from '../support/refused-message';
import { submitSignIn } from '../support/sign-in';

const MORGAN = 'morgan@example.com';
const ANDROID = 'platforms/android/app/src/main';
/** On a Mac, Cordova would go on to fetch the libraries of iOS. */
const PLATFORMS = process.platform === 'darwin' ? ['android'] : ['android', 'ios'];

const devices = ({ service }: Running) => service.club.devices.map(({ person, type }) => `${person.email} ${type}`);

test('the prepared package starts on its device, keeps a session and ends it', async ({ page, running }, {
  outputDir,
}) => {
  const read = (file: string) => readFile(`${outputDir}/${file}`, 'utf8');
  // An app id without its client token must be refused by name. The full packing below then uses
  // the same directory.
  await expect(packForPhone(outputDir, { facebookAppId: '1234' })).rejects.toThrow('facebookClientToken');
  await packForPhone(outputDir, {
    baseURL: running.address,
    weatherURL: 'http://weather.example.com/forecasts',
    oAuthClientId: oAuthClient.id,
    oAuthClientSecret: oAuthClient.secret,
    facebookAppId: '1234',
    facebookClientToken: 'abcd',
  });
  await prepare(outputDir, PLATFORMS);
  const config = await read(`${ANDROID}/res/xml/config.xml`);
  // Only the origin of the weather address is let through: the path '/forecasts' is cut off.
  expect(config).toContain('<access origin="http://weather.example.com" />');
  // Comparing the whole list, not single entries, makes any additional page the app may navigate
  // to fail the test.
  expect([...config.matchAll(/<allow-navigation href="(.*?)"/g)].map(([, pages]) => pages)).toEqual([
    'https://checkout.stripe.com/*',
    'https://form.typeform.com/*',
  ]);
  // The secret must not lie in the page; the app asks the native StringInjector for it at run
  // time, as the list of calls further down shows.
  expect(await read(`${ANDROID}/assets/www/index.html`)).not.toContain(oAuthClient.secret);
  if (PLATFORMS.includes('ios')) {
    expect(await read('platforms/ios/www/index.html')).toContain('id="env" content="ios"');
    const project = await read('platforms/ios/App.xcodeproj/project.pbxproj');
    // The s flag lets the dot cross line breaks, since the two file names stand on different lines
    // of the project.
    expect(project).toMatch(/ICalSubscriber\.m.*StringInjector\.m/s);
    // The oldest iOS of the browser list must also be the deployment target. If no such line is
    // found, oldest is undefined and the next check fails.
    const oldest = /iOS >= (.*)/.exec(await readFile('.browserslistrc', 'utf8'))?.[1];
    expect(project).toContain(`IPHONEOS_DEPLOYMENT_TARGET = ${oldest};`);
    expect(await read('platforms/ios/App/App-Info.plist')).not.toContain('PLACEHOLDER');
  }

  // Each match holds the whole text, the name and the value; dropping the first leaves the pairs
  // that Object.fromEntries needs.
  const preferences = [...config.matchAll(/<preference name="(\w+)" value="(.*?)"/g)].map(([, ...entry]) => entry);
  // An init script runs before the page's own scripts at every load, so the simulated native side
  // is there again after the reload below.
  await page.addInitScript(nativeSide(Object.fromEntries(preferences)));
  await page.route('**/packed/**', (route) => {
    const file = new URL(route.request().url()).pathname.replace('/packed/', '');
    return route.fulfill({ path: `${outputDir}/${ANDROID}/assets/www/${file}` });
  });

  await test.step('nothing starts before the device is ready', async () => {
    // The executor runs at once, so release is set before its first use; the exclamation mark
    // tells the compiler so.
    let release!: () => void;
    const released = new Promise<void>((resolve) => (release = resolve));
    // Playwright asks the route added last first. This one holds the plugin list until release is
    // called, then falls back to the route above, which serves the file.
    await page.route('**/cordova_plugins.js', (route) => released.then(() => route.fallback()));
    // The wait begins before the page is opened, or the response could be missed. Once the chunk
    // that mentions NativeStorage has arrived, an empty root means that the app is waiting, not
    // that its code is late.
    const phoneCode = page.waitForResponse(
      async (file) => /chunk-/.test(file.url()) && /NativeStorage/.test(await file.text()),
    );
    // Waiting for the full load would get stuck on the script that is being held back.
    await page.goto('/packed/index.html', { waitUntil: 'domcontentloaded' });
    await phoneCode;
    await expect(page.locator('qz-root')).toBeEmpty();
    release();
  });

  await page.getByRole('link', { name: 'Log In' }).click();
  await expect(page.getByLabel('Email')).toBeVisible();
  await expect(page.getByLabel('Remember Me')).toBeHidden();
  await submitSignIn(page, MORGAN);
  await expect(page).toHaveURL('/packed/index.html#/home');
  await expect.poll(() => devices(running)).toEqual([`${MORGAN} android`]);
  const calls = await page.evaluate<string[]>('phone.calls');
  // Sorting makes the order of the calls irrelevant, while the exact list still shows that each
  // was made just once.
  expect(calls.filter((call) => /^(StringInjector|CordovaSplash|StatusBar.overlays)/.test(call)).sort()).toEqual([
    'CordovaSplashScreenPlugin.hide',
    'StatusBar.overlaysWebView false',
    'StringInjector.get oAuthClientId',
    'StringInjector.get oAuthClientSecret',
  ]);
  for (const service of ['StringInjector', 'iCalSubscriber']) expect(config).toContain(`<feature name="${service}">`);

  await test.step('the session outlives the storage of the web view, but not a sign-out', async () => {
    // Removes the web view's copy of the token; after the reload the session has to come from
    // elsewhere, or the menu would not show the person.
    await page.evaluate(() => localStorage.removeItem('oAuthToken'));
    await page.reload();
    await openMenu(page);
    await press(page, 'Morgan Reyes');
    await expect(page.getByText('APP: 3.0.6')).toBeVisible();
    // The delay exposes a sign-out that doesn't wait. The devices are read once, without polling,
    // so the removal must be through by the time 'Log In' shows.
    running.service.interferences.push({ method: 'DELETE', path: /device_tokens/, delay: 300 });
    await press(page, 'Logout');
    await expect(page.getByRole('link', { name: 'Log In' })).toBeVisible();
    expect(devices(running)).toEqual([]);
    await page.goto('/packed/index.html');
    await expect(page.getByRole('link', { name: 'Log In' })).toBeVisible();
  });
});

test('in the frame, notifications, pauses, the network and links pass through the phone', async ({
  page,
  context,
  running,
}) => {
  const app = page.frameLocator('iframe');
  // Frame 0 is the page itself and frame 1 the app; a hash of '#/fees' is returned as '/fees'.
  const place = () => new URL(page.frames()[1].url()).hash.slice(1);
  // Finds entries in the simulator's log of native calls by part of their text, so 'vibrate' would
  // also match 'vibrate 100'. The log keeps growing, so expected counts include what earlier steps
  // have called.
  const asked = (call: string) => page.getByRole('log').getByText(call);
  const [paused, offline] = [page.getByLabel('In the background'), page.getByLabel('Without a network')];
  const notes = exampleNotes(running.service.club.teams[0]);
  const team = '/teams/harbour-herons';
  const event = `${team}/events/${notes[0].additionalData.event_id}`;
  // The sense is reversed: a value stored for user 1 means offline, and no value counts as being
  // in the chat.
  const isInChat = () => !valueAt(running.service.club.chat, pathOf('users_status/1'));

  await test.step("people sign in with the phone's own window of the social network", async () => {
    await forgeSender(page);
    await page.goto('/local/phone');
    await expect(app.getByRole('link', { name: 'Log In' })).toBeVisible();
    await press(page, 'Back');
    await expect(paused, 'the first screen is left for the phone').toBeChecked();
    await paused.uncheck();
    await app.getByRole('link', { name: 'Log In' }).click();
    await press(app, 'Login with Facebook');
    await app.getByLabel('The social network').getByRole('button', { name: 'Close' }).click();
    await expect(app.getByRole('alert')).toHaveText('Could not complete Facebook Login. Sorry.');
    await press(app, 'Login with Facebook');
    await press(app, 'Continue as Morgan Reyes');
    await expect.poll(() => devices(running)).toEqual([`${MORGAN} android`]);
    await expect.poll(place).toBe('/home');
  });

  // No two in a row lead to the same screen.
  const screens = Object.entries({
    EVENT_INVITE: event,
    payment: '/fees',
    EVENT_REMINDER: event,
    CHAT_MESSAGE: '/chat?channelId=1',
    EVENT_CANCELLED: event,
    DISCOVERY_SEARCH_NEW_MATCHES: '/discovery/home',
    ATTENDANCE_CHANGE: event,
    UNKNOWN: '/home',
    REFRESHMENTS_AND_GEAR: event,
    TEAM_MESSAGE: team,
  });
  const messageOf = (type: string) => notes.find(({ additionalData }) => additionalData.type === type)?.message ?? '';

  await test.step('a notification opens its screen from the background', async () => {
    // As neighbours differ, each poll passes only after a real change of screen; with two alike, a
    // dead notification would go unnoticed.
    for (const [type, screen] of screens) {
      await paused.check();
      await press(page, type);
      await button(page, messageOf(type)).click();
      await expect.poll(place, type).toBe(screen);
    }
    await expect(asked('vibrate')).toHaveCount(0);
  });

  await test.step('and by its toast', async () => {
    for (const [type, screen] of screens) {
      await press(page, type);
      await button(app, messageOf(type)).click();
      await expect.poll(place, type).toBe(screen);
    }
    // Ten toasts give ten vibrations. The round in the background added none, so the count belongs
    // to this loop alone.
    await expect(asked('vibrate 100')).toHaveCount(screens.length);
  });

  await test.step('also where the chat has another channel open; Back closes the menu, then leaves the page', async () => {
    const picker = app.locator('qz-team-picker .picker');
    const followNote = () => press(page, 'CHAT_MESSAGE').then(() => press(app, messageOf('CHAT_MESSAGE')));
    await followNote();
    await picker.click();
    await app.getByRole('menuitem', { name: 'Riverside' }).click();
    await expect(picker).toContainText('Riverside');
    // The chat is already open, now on Riverside, and the same notification must still switch it
    // back to its own channel.
    await followNote();
    await expect(picker).toContainText('Harbour Herons');

    await press(app, 'Open Menu');
    await expect(asked('overrideBackbutton true')).toHaveCount(1);
    await press(page, 'Back');
    await expect(app.getByRole('dialog', { name: 'Menu' })).toBeHidden();
    expect(place()).toBe('/chat?channelId=1');
    await press(page, 'Back');
    // The toasts ended on the team's page, so that is the screen before the chat.
    await expect.poll(place).toBe(team);
  });

  await test.step('the chat is offline in the background', async () => {
    await expect.poll(isInChat).toBe(true);
    // Counts the requests for a chat token so far; coming back from the background must reuse the
    // old one, which leaves the number unchanged.
    const tokens = () => running.service.log.filter((line) => line.endsWith('/firebase/jwt')).length;
    const before = tokens();
    await paused.check();
    await expect.poll(isInChat).toBe(false);
    await paused.uncheck();
    await expect.poll(isInChat).toBe(true);
    expect(tokens()).toBe(before);
  });

  await test.step('both homes read anew what is next when the app comes back', async () => {
    // toSorted copies the list, but its entries are the service's own events. Changing next
    // therefore changes what the app will read, and the second round starts from the title set by
    // the first.
    const byTime = running.service.club.teams[0].events.toSorted((a, b) => a.start_time.localeCompare(b.start_time));
    const next = byTime.find(({ end_time }) => Date.parse(end_time) > Date.now());
    for (const [type, title] of Object.entries({ UNKNOWN: 'Photo day', TEAM_MESSAGE: 'Skills night' })) {
      await press(page, type);
      await press(app, messageOf(type));
      await expect(app.getByRole('link', { name: next?.title }).first()).toBeVisible();
      await paused.check();
      // The title changes while the app is in the background, so only a fresh read on return can
      // show it.
      Object.assign(next ?? {}, { title });
      await paused.uncheck();
      await expect(app.getByRole('link', { name: title })).toBeVisible();
    }
  });

  const alert = app.getByRole('alertdialog', { name: 'No Network' });
  const unclear = app.getByRole('dialog', { name: 'The answer may not have been saved' });
  await test.step('the alert stays until the network is back, and then the screen loads anew', async () => {
    // A single 504 leaves open whether the answer was stored. Its dialog then lies under the
    // network alert and must still be there to close after the reload.
    running.service.interferences.push({ method: 'POST', path: /attendances/, status: 504, times: 1 });
    await press(app, 'Out');
    await expect(unclear).toBeVisible();
    await offline.check();
    await expect(alert).toContainText(
      'Vantreo Zave currently needs a working network connection in order to function.',
    );
    await alert.getByRole('button', { name: 'Try Again' }).click();
    // One alert came with the loss of the network, the second from trying again while still
    // offline.
    await expect(asked('Notification.alert')).toHaveCount(2);
    // Renamed while the app is offline, so the new heading can only come from loading the screen
    // anew.
    running.service.club.teams[0].team.name = 'Harbour Hawks';
    await offline.uncheck();
    await alert.getByRole('button', { name: 'Try Again' }).click();
    await expect(app.locator('h1')).toHaveText('Harbour Hawks');
    await expect(alert).toBeHidden();
    await press(unclear, 'Close');
  });

  await test.step('unless that would lose what was refused: then only what had failed is asked for again', async () => {
    const failure = app.getByText('The score could not be loaded.');
    running.service.interferences.push({ path: /score$/, status: 503, times: 1 });
    await app.getByRole('tab', { name: 'Previous Event' }).click();
    await expect(failure).toBeVisible();
    await app.getByLabel('Your vivev').fill(REFUSED);
    await app.getByLabel('Your vivev').press('Enter');
    await expect(app.getByText('An error occured while sending vivev.')).toBeVisible();
    await offline.check();
    await expect(alert).toBeVisible();
    await offline.uncheck();
    // Emptying the log in place leaves only what 'Try Again' causes: one request for the score,
    // and nothing that would wipe the refused text from its field.
    running.service.log.length = 0;
    await press(alert, 'Try Again');
    await expect(failure).toBeHidden();
    expect(running.service.log).toEqual([expect.stringMatching(/^GET .*score$/)]);
    await expect(app.getByLabel('Your vivev')).toHaveValue(REFUSED);
  });

  await test.step('what is stored by now, or only searched for, keeps nothing from loading anew', async () => {
    // Setting the hash moves the app to another screen without loading its page again.
    await page.frames()[1].evaluate((players) => (location.hash = players), `${team}/players`);
    await app.getByRole('searchbox').first().fill('Avery');
    await app.getByRole('row', { name: 'Avery Quinn' }).getByLabel('Name').fill('Avery Lee');
    const names = () => running.service.club.teams[0].members.map(({ player_name }) => player_name);
    // The new name must have reached the service before the network goes, or it would still count
    // as unsaved and prevent the reload. The text in the search box must not prevent it.
    await expect.poll(names).toContain('Avery Lee');
    await offline.check();
    await expect(alert).toBeVisible();
    await offline.uncheck();
    running.service.log.length = 0;
    await press(alert, 'Try Again');
    await expect.poll(() => running.service.log).toContainEqual(expect.stringMatching(/^GET .*memberships/));
    await press(page, 'Back');
    await expect.poll(place).toBe(team);
  });

  await test.step('a chosen picture keeps its page until it is saved', async () => {
    await page.frames()[1].evaluate(() => (location.hash = '/new-team'));
    await app.locator('[type=file]').setInputFiles('assets/readme.jpg');
    const use = button(app, 'Use Selected Banner');
    await expect(use).toBeVisible();
    await offline.check();
    await expect(alert).toBeVisible();
    await offline.uncheck();
    running.service.log.length = 0;
    await press(alert, 'Try Again');
    // The picture has not been sent yet and would be lost in a reload. The button still works and
    // the log stays empty, so nothing was asked for again.
    await use.click();
    expect(running.service.log).toEqual([]);
    await press(page, 'Back');
    await expect.poll(place).toBe(team);
  });

  await test.step('where not even the first screen has opened, the whole page does', async () => {
    let isLost = false;
    // The handler neither answers nor passes on the request, so it hangs and the first screen
    // never opens. It applies once, so the request after 'Try Again' gets through.
    await page.route(`**/api/v*${team}`, () => (isLost = true), { times: 1 });
    await page.frames()[1].evaluate(() => location.reload());
    await expect.poll(() => isLost).toBe(true);
    await offline.check();
    await expect(button(app, 'Try Again')).toBeVisible();
    await offline.uncheck();
    await press(app, 'Try Again');
    await expect(app.getByRole('heading', { name: 'Harbour Hawks' })).toBeVisible();
  });

  await test.step('links and calendar feeds go to the native side', async () => {
    // Set on the context because the link opens outside this page, where a route of the page alone
    // would not apply.
    await context.route('https://*.example.com/**', (route) => route.fulfill({ body: 'Outside' }));
    await expect(app.getByText('black gloves'), 'the feed is open').toBeVisible();
    await app.getByLabel('Your vivev').fill('See https://help.example.com/rules');
    await app.getByLabel('Your vivev').press('Enter');
    await app.getByRole('link', { name: 'https://help.example.com/rules' }).click();
    await expect(asked('InAppBrowser.open https://help.example.com/rules')).toHaveCount(1);

    await page.bringToFront();
    await page.frames()[1].goto(`${running.address}/phone/index.html#/calendar`);
    await app.getByRole('button', { name: 'Subscribe' }).click();
    await expect(app.getByLabel('Subscribe Url')).toBeVisible();
    await press(app, 'Subscribe to All Teams');
    // Only the scheme changes from http to webcal; host and port stay those of the running server.
    await expect(
      asked(`iCalSubscriber.subscribe ${running.address.replace('http:', 'webcal:')}/users/1/ical`),
    ).toHaveCount(1);
  });
});
