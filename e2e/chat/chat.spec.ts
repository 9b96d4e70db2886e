/*
 * Tests the chat with several people at once, from messages, presence and unread counts to the
 * activity feed, and at the end the rules of the database without a browser. A message goes from
 * one page through the service's tree `club.chat` to the other pages, and the tests look at both
 * ends: the rows on a page and the value that `stored` reads from the tree. Connections are
 * refused, cut or held back to see what becomes of unsent messages. Order matters: the tests wait
 * until a change of presence has arrived before the next person writes.
 */
import { Locator, Page } from '@playwright/test';
import { Duplex } from 'node:stream';
import { addChatter } from '../../local/chat/example';
import { mayRead, mayWrite } from '../../local/chat/rules';
import { personOf, tokenFor } from '../../local/chat/tokens';
import { Tree, pathOf, valueAt } from '../../local/chat/tree';
import { Running } from '../../local/server';
import { PHONE, openMenu, press } from '../support/controls';
import { addressOf, answer, chooseAction, nextGame } from '../support/event-page';
import { expect, test } from '../support/journey';
import { REFUSED, forgeSender } from '../support/refused-message';
import { submitSignIn } from '../support/sign-in';

const [MORGAN, SAM] = ['morgan@example.com', 'sam@example.com'];

const rows = (page: Page) => page.locator('qz-vivev-row');
const field = (page: Page) => page.getByPlaceholder('Type your message here...');
const team = (page: Page, name: string) => page.locator('qz-channel-list [role=listitem]', { hasText: name });
const listener = (page: Page, name: string) => page.locator('qz-participant-list [role=listitem]', { hasText: name });
const stored = ({ service }: Running, place: string) => valueAt(service.club.chat, pathOf(place));

async function say(page: Page, text: string): Promise<void> {
  // Returns as soon as the page has taken the text, which is no proof of delivery. A message that
  // is refused returns to the field, so the tests of that case type for themselves.
  await field(page).fill(text);
  await field(page).press('Enter');
  await expect(field(page)).toHaveValue('');
}

/**
 * `dispatchEvent` gives false when a listener cancelled the event, so true here means that the
 * page would hold the reader back. Nobody really leaves.
 */
const asksBeforeLeaving = (page: Page) =>
  page.evaluate(() => !dispatchEvent(new Event('beforeunload', { cancelable: true })));

async function switchTeam(page: Page, name: string): Promise<void> {
  await page.locator('qz-team-picker .picker').click();
  await page.getByRole('menuitem', { name }).click();
  await expect(page.getByRole('menu')).toBeHidden();
}

/** Hides the page, and gives the desktop notices that it raises from then on. */
function hide(page: Page) {
  // The handle points at the living array in the page, so later calls see the notices raised
  // since; `evaluate` would return a copy of the empty list.
  return page.evaluateHandle(() => {
    const notices: { title: string; body?: string; onclick?: () => void }[] = [];
    function Notice(title: string, { body }: NotificationOptions) {
      // `push` returns the new length, so the entry just added is at that number less one: 1 gives
      // index 0. The page thus gets the very object that the test keeps, and an `onclick` set on
      // it can be called from there.
      return notices[notices.push(Object.assign({ title, body }, { close: Object })) - 1];
    }
    Object.assign(globalThis, { Notification: Object.assign(Notice, { requestPermission: async () => 'granted' }) });
    // An own property hides the getter that `document` inherits. It lasts until the page is loaded
    // anew.
    Object.defineProperty(document, 'hidden', { value: true });
    return notices;
  });
}

test('two people talk, see who is there, and learn what they have not read', async ({
  page,
  signInAs,
  anotherPage,
  running,
}) => {
  await signInAs(MORGAN, '/chat');
  await expect(rows(page).last()).toContainText('black gloves');
  await expect(team(page, 'Riverside')).toContainText('2 unread');
  await expect(listener(page, 'Sam Okafor')).toContainText(/hours? ago/);

  const sam = await anotherPage(SAM, '/chat?channelId=1');
  await sam.setViewportSize(PHONE.viewport);
  await expect(listener(page, 'Sam Okafor')).toContainText('Online');

  await test.step('texts, links and pictures arrive', async () => {
    const picture = `${running.address}/apple-touch-icon.png`;
    // The tags vanish from the text, and the picture's address gives way to `[IMAGE 1]` while the
    // picture itself is shown apart.
    await say(sam, ` <b>Crest</b>: ${picture} from https://example.com/kit `);
    const last = rows(page).last();
    await expect(last.locator('strong')).toHaveText('Sam Okafor');
    await expect(last.locator('p')).toHaveText('Crest: [IMAGE 1] from https://example.com/kit');
    await expect(last.locator('.chat-image-wrapper img')).toHaveJSProperty('naturalWidth', 180);
    await expect(last.getByRole('link', { name: 'example.com/kit' })).toBeInViewport();

    // 20,000 letters without a space can only fit if the page breaks them, which the width
    // measured below proves for the phone.
    const long = 'é'.repeat(20_000);
    await say(page, long);
    await expect(rows(sam).last().locator('p')).toHaveText(long);
    expect(await sam.evaluate(() => document.documentElement.scrollWidth)).toBe(PHONE.viewport.width);
    await expect.poll(() => Object.keys(stored(running, 'messages') ?? {})).toHaveLength(2);
  });

  await test.step('a hidden page raises notices, but not for a muted team', async () => {
    const notices = await hide(page);
    const mute = team(page, 'Herons').getByRole('button', { name: 'Mute' });
    await mute.click();
    await expect(mute).toHaveAttribute('aria-pressed', 'true');
    await say(sam, 'Quietly');
    await switchTeam(sam, 'Riverside');
    await say(sam, 'Practice is at 5 & not at 6');
    await expect(team(page, 'Riverside')).toContainText('3 unread');
    // The whole list is compared, so a notice for "Quietly" would stand out as a second entry. The
    // title is cut to the 16 characters of "Riverside United", and the `&` must arrive as a plain
    // character.
    await expect
      .poll(() => notices.evaluate((all) => all.map(({ title, body }) => [title.slice(0, 16), body])))
      .toEqual([['Riverside United', 'Sam Okafor:\nPractice is at 5 & not at 6']]);

    await notices.evaluate(([notice]) => notice.onclick?.());
    await expect(page.getByRole('heading', { name: 'Riverside United Und...' })).toBeVisible();
    await expect(rows(page).last()).toContainText('Practice is at 5');
    await expect(page.getByText('unread')).toHaveCount(0);
  });

  await test.step('what arrives after leaving the chat stays unread', async () => {
    const seen = stored(running, 'users_channels/1/2/lastseen');
    await page.getByRole('link', { name: 'Vantreo Logo' }).click();
    // Leaving writes the time of the last reading. Sam has to wait for that, or the message might
    // still count as read.
    await expect.poll(() => stored(running, 'users_channels/1/2/lastseen')).not.toBe(seen);
    await say(sam, 'Bring water');
    await page.goto('/chat');
    await expect(team(page, 'Riverside')).toContainText('1 unread');
    await say(page, 'Back again');
    await expect(sam.locator('qz-team-picker')).toContainText('1 unread');
    await sam.close();
    await expect(listener(page, 'Sam Okafor')).toContainText('a few seconds ago');
  });
});

test('older messages come page by page, and a dropped connection loses and doubles nothing', async ({
  page,
  signInAs,
  anotherPage,
  running: { service },
}) => {
  addChatter(service.club, 112);
  // The raw connections are kept in the order in which they were opened, so the test can cut one
  // from the service's side: Morgan's is the first, and later the last, after connecting again.
  const sockets: Duplex[] = [];
  service.app.server.on('upgrade', (_, socket) => sockets.push(socket));
  service.interferences.push({ path: /firebase\/jwt/, status: 500 });
  await page.setViewportSize(PHONE.viewport);
  // Otherwise the page would try again when it is idle, before the button is pressed.
  await page.addInitScript(() => (globalThis.requestIdleCallback = () => 0));

  await test.step('the chat opens at the second try', async () => {
    await signInAs(MORGAN, '/chat');
    await expect(page.getByText('The chat could not be loaded.')).toBeVisible();
    service.interferences.length = 0;
    await page.getByRole('button', { name: 'Try again' }).click();
  });

  const view = page.getByRole('log');
  await test.step('older messages come page by page', async () => {
    await expect(rows(page)).toHaveCount(50);
    await expect(rows(page).last()).toBeInViewport();
    // 50 messages are there at first; the next pages bring 50 and then the remaining 20. The text
    // that was at the top must still be in sight each time, so the page may not jump when rows are
    // added above it.
    for (const held of [100, 120]) {
      const oldest = await rows(page).first().locator('p').innerText();
      await view.evaluate((window) => window.scrollTo(0, 0));
      await expect(rows(page)).toHaveCount(held);
      await expect(view.getByText(oldest, { exact: true }), "the reader's place").toBeInViewport();
    }
    await expect(rows(page).first().locator('p')).toHaveText('Message 1');
  });

  const sam = await anotherPage(SAM, '/chat');
  await test.step('a new message leaves the reader in place, and an own one is shown', async () => {
    await view.evaluate((window) => window.scrollTo(0, 500));
    await say(sam, 'While you read');
    await expect(rows(page)).toHaveCount(121);
    // This picks the children of the log that are not marked `aria-live=off`. It must match a
    // single element, the new message, or the older ones would be read out too.
    await expect(view.locator('> :not([aria-live=off], qz-loading)'), 'what is read out').toHaveText(/While you read/);
    await expect(view).toHaveJSProperty('scrollTop', 500);
    await say(page, 'Here I am');
    await expect(rows(page).last()).toBeInViewport();
  });

  await test.step('what is written without a connection is sent later, once', async () => {
    await expect(listener(sam, 'Morgan Reyes')).toContainText('Online');
    await page.context().setOffline(true);
    // Going offline keeps the page from connecting again, and destroying the socket ends the
    // connection it has. The message is written after Sam's page has noticed, so it surely meets
    // no connection.
    sockets[0].destroy();
    await expect(listener(sam, 'Morgan Reyes')).toContainText('a few seconds ago');
    await say(page, 'From the tunnel');
    await expect(rows(page).last()).toContainText('Not sent yet');
    expect(await asksBeforeLeaving(page)).toBe(true);
    await say(sam, 'Are you there?');
    await expect(rows(sam).last()).toContainText('Are you there?');
    await page.context().setOffline(false);
    await expect(listener(sam, 'Morgan Reyes')).toContainText('Online');
    // What was written offline comes last, because it reaches the database after Sam's message.
    // Four texts in the same order on both pages show that nothing was lost, doubled or left in a
    // different place.
    for (const reader of [page, sam]) {
      await expect
        .poll(async () => (await rows(reader).locator('p').allTextContents()).slice(-4))
        .toEqual(['While you read', 'Here I am', 'Are you there?', 'From the tunnel']);
    }
    await expect(page.getByText('Not sent yet')).toHaveCount(0);
    expect(await asksBeforeLeaving(page)).toBe(false);
  });

  await test.step('a message written without a connection outlasts a change of team', async () => {
    await page.context().setOffline(true);
    sockets.at(-1)?.destroy();
    await expect(listener(sam, 'Morgan Reyes')).toContainText('a few seconds ago');
    // The unsent message belongs to the team that was open when it was written, and must arrive
    // there although another team is open by the time the connection is back.
    await say(page, 'Bye');
    await switchTeam(page, 'Riverside');
    await say(sam, 'Did you hear that?');
    await page.context().setOffline(false);
    await expect(rows(sam).last()).toContainText('Bye');
    await page.goto('/chat?channelId=2');
    await expect(page.locator('qz-team-picker')).toContainText('1 unread');
  });
});

test('feed and chat say when the database is out of reach, and fill when it is back', async ({ page, signInAs }) => {
  let [isReachable, refusals] = [false, 0];
  await page.routeWebSocket(/\.ws/, (socket) => {
    // The flag is read at each attempt to connect, so setting it later lets the page through
    // without a reload.
    if (isReachable) return void socket.connectToServer();
    refusals++;
    return socket.close();
  });
  // Each round moves the page's clock on by 8 seconds and then looks, so long waits cost little
  // real time. The clock has to be installed before the page sets its timers.
  const afterAWhile = (shown: Locator) =>
    expect.poll(() => page.clock.fastForward(8000).then(() => shown.isVisible())).toBe(true);
  await page.clock.install();
  await signInAs('alex@example.com', '/teams/team-903');
  await expect.poll(() => refusals).toBeGreaterThan(0);
  await afterAWhile(page.getByText('The messages could not be loaded.'));
  await press(page.getByRole('log'), 'Try again');
  await expect(page.getByRole('log')).toContainText('Loading');

  refusals = 0;
  await page.goto('/chat?channelId=43');
  await expect.poll(() => refusals).toBeGreaterThan(0);
  await afterAWhile(page.getByText('The chat could not be loaded.'));
  isReachable = true;
  await afterAWhile(rows(page).getByText('We have the ice on Friday'));
  await expect(page.getByText('could not be loaded')).toHaveCount(0);

  await test.step("that channel's own page shows it too", async () => {
    await page.goto('/vivev');
    await expect(page.locator('qz-single-channel-page li')).toHaveCount(3);
  });
});

test('the chat follows the roster, and the next person sees nothing of the former', async ({
  page,
  signInAs,
  anotherPage,
  running,
}) => {
  const [herons] = running.service.club.teams;
  const settings = running.service.client.settings();
  running.service.client.settings = () => ({ ...settings, isDebug: '1' });
  let debugLog = '';
  page.on('console', (line) => (debugLog += line.text()));
  await forgeSender(page);
  await signInAs(MORGAN, '/chat?channelId=2');
  await expect(rows(page).last()).toContainText('We have a seat free.');
  // This first check proves that the log is being written; without it, the absence of a token
  // below would prove nothing.
  expect(debugLog).toContain('"a":"auth"');
  expect(debugLog, 'how every token begins').not.toContain('eyJ');

  await openMenu(page);
  await page.getByRole('button', { name: 'Morgan Reyes', exact: true }).click();
  await page.getByText('Logout').click();
  await expect.poll(() => stored(running, 'users_status/1')).not.toBeNull();

  await page.getByRole('link', { name: 'Log In' }).click();
  await submitSignIn(page, 'priya@example.com');
  await openMenu(page);
  await page.getByRole('link', { name: 'Vivev' }).click();
  await expect(listener(page, 'Priya Raman')).toContainText('Online');
  await expect(listener(page, 'Morgan Reyes')).toContainText('ago');
  await expect(page.locator('qz-chat-page')).not.toContainText(/Riverside|seat free/);

  await test.step('a refused message comes back', async () => {
    await field(page).fill(REFUSED);
    await field(page).press('Enter');
    await expect(page.getByText('An error occured while sending vivev.')).toBeVisible();
    await expect(field(page)).toHaveValue(REFUSED);
    await expect(rows(page).last()).toContainText('black gloves');
  });

  const everybody = herons.members;
  herons.members = everybody.filter(({ id }) => id !== 103);
  await anotherPage('robin.achterberg@example.com');
  const morgan = await anotherPage(MORGAN, '/chat');
  await expect(page.getByRole('heading', { name: 'Welcome to Vantreo Zave Vivev' })).toBeVisible();
  await page.close();
  await expect.poll(() => stored(running, 'users_status/3')).not.toBeNull();
  expect(stored(running, 'users_channels/3')).toBeNull();
  await expect(listener(morgan, 'Sam Okafor')).toBeVisible();
  await expect(listener(morgan, 'Priya Raman')).toHaveCount(0);
  await expect(listener(morgan, 'Robin Achterberg'), 'invited, and has looked in').toBeVisible();
  await expect(listener(morgan, 'Jordan Ellis'), 'invited only').toHaveCount(0);

  await test.step('someone new to a team reads what is written from then on', async () => {
    herons.members = everybody;
    const priya = await anotherPage('priya@example.com', '/chat');
    await expect(priya.getByRole('log')).toContainText('No messages yet.');
    await say(morgan, 'Welcome back');
    for (const address of ['/chat', '/teams/harbour-herons']) {
      await priya.goto(address);
      // An array of one pattern demands one row: the messages from before the return stay out on
      // both pages.
      await expect(rows(priya)).toHaveText([/Welcome back/]);
    }
  });
});

test('the feed shows managers all that happened, and players the messages', async ({
  page,
  signInAs,
  anotherPage,
  running: { service },
}) => {
  service.interferences.push({ path: /changeLog/, status: 500, times: 1 });
  await forgeSender(page);
  await signInAs(MORGAN, '/teams/harbour-herons');
  const feed = page.getByRole('region', { name: 'Activity' });
  const entries = feed.locator('qz-activity-log-entry');
  // The messages appear although the change log failed; the retry adds the rest, and the pattern
  // further down checks that both kinds are mixed in one order.
  await expect(feed).toContainText('Morgan Reyes wrote: Ice time on Saturday');
  await feed.getByRole('button', { name: 'Try again' }).click();
  await expect(feed.getByRole('log')).toContainText(/north lot.*changed the notes.*new sweaters/);

  service.log.length = 0;
  service.interferences.push({ path: /identity\/self$/, status: 500 });
  const sam = await anotherPage(SAM, '/teams/harbour-herons');
  await sam.setViewportSize(PHONE.viewport);
  await expect(sam.getByText('The messages could not be loaded.')).toBeVisible();
  service.interferences.length = 0;
  let connect!: () => void;
  const released = new Promise<void>((resolve) => (connect = resolve));
  // The sign-in to the database is held back, so the message is written while the feed still
  // loads. The texts in the check below join without spaces because they come from neighbouring
  // elements.
  await sam.route('**/firebase/jwt', (route) => released.then(() => route.fallback()));
  await sam.getByRole('log').getByRole('button', { name: 'Try again' }).click();
  await say(sam, 'See you at the rink');
  await expect(sam.getByRole('log')).toHaveText('Not sent yetSee you at the rinkLoading...');
  connect();
  await expect(rows(sam)).toHaveCount(9);
  await expect(rows(page).last()).toContainText(/Sam Okafor.*See you at the rink.*a few seconds ago/);
  await expect(sam.locator('qz-activity-log-entry, qz-activity-log [aria-pressed]')).toHaveCount(0);
  // The log was emptied before Sam came, so this shows that no activity or change was asked for
  // since: a player's page leaves them out at the source, not just from view.
  expect(service.log.filter((line) => /(activity|change)Log/i.test(line))).toEqual([]);

  await field(page).fill(REFUSED);
  await feed.getByRole('button', { name: 'Send' }).click();
  await expect(feed.getByRole('alert')).toHaveText('An error occured while sending vivev.');
  await expect(field(page)).toHaveValue(REFUSED);

  await feed.getByRole('button', { name: 'Vivev' }).click();
  await expect(rows(page).or(field(page))).toHaveCount(0);
  await feed.getByRole('button', { name: 'Activities' }).click();
  await expect(entries).toHaveCount(0);
  await feed.getByRole('button', { name: 'Vivev' }).click();
  await expect(rows(page)).toHaveCount(9);

  await test.step("an event's page has the same messages among its own activity, also under a panel", async () => {
    const [herons] = service.club.teams;
    await page.goto(addressOf(herons, nextGame(herons)));
    await expect(feed.getByRole('log')).toContainText(/room for three.*See you at the rink/);
    await answer(page.locator('qz-event-current-attendances'), 'Out');
    await expect(entries.last()).toContainText('Morgan Reyes is out');
    await chooseAction(page, 'Send a message to roster');
    await expect(page.getByRole('textbox', { name: 'Message' })).toBeVisible();
    // The feed has to go on receiving while the message panel is open.
    await say(sam, 'Pity!');
    await expect(rows(page).last()).toContainText('Pity!');
  });
});

test('the database lets people at what is their own, and renews their sign-in', async ({ request, running }) => {
  const priya = { uid: '3', tree: running.service.club.chat };
  // The two places that may be read come first, which is what `slice(0, 2)` relies on: Priya's
  // channel and her own entry. Another channel, another person's entry, the list of users and the
  // root are refused.
  const reads = ['channels_messages/1', 'users_channels/3', 'channels_messages/2', 'users_channels/1', 'users', ''];
  expect(reads.filter((place) => mayRead(priya, pathOf(place)))).toEqual(reads.slice(0, 2));

  const own = { channel_id: '1', user_id: '3', created_on: 5, message: 'Hello' };
  // Measured against a time of 5, the last argument below. The first row is allowed and the next
  // four change one thing each: a foreign sender, a time of 4, a channel she is not in, and a
  // message that exists already.
  const writes: [string, Tree, boolean][] = [
    ['channels_messages/1/new', own, true],
    ['channels_messages/1/new', { ...own, user_id: '1' }, false],
    ['channels_messages/1/new', { ...own, created_on: 4 }, false],
    ['channels_messages/2/new', own, false],
    [`channels_messages/1/${Object.keys(stored(running, 'channels_messages/1') ?? {})[0]}`, own, false],
    ['users_channels/3/1/lastseen', 5, true],
    ['users_channels/3/2/lastseen', 5, false],
    ['users_channels/3/1/joined_on', 5, false],
    ['users_status/1', null, false],
  ];
  for (const [place, value, may] of writes) expect(mayWrite(priya, pathOf(place), value, 5), place).toBe(may);

  const renew = (refresh_token: string) =>
    request.post('/securetoken.googleapis.com/v1/token?key=local', { form: { refresh_token } });
  // A refresh token yields an access token that names the same person; that token in turn is no
  // refresh token and gets a 400.
  const { access_token } = await (await renew(tokenFor(running.service.club, 'refresh', '3'))).json();
  expect(personOf(running.service.club, 'id', access_token)).toBe('3');
  expect((await renew(access_token)).status()).toBe(400);
});
