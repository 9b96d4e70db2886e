/*
 * Checks the team's fees from both sides: a manager who keeps the books, and a member who pays by
 * card. The tests hold the service's own record of the first team, change it to set a scene, and
 * later compare it with what the screens said. Trouble comes in two ways: `interferences` makes
 * the service slow or failing, while `page.route` holds, drops or replaces requests in the
 * browser. Many of the tests turn on money being booked exactly once, even when an answer is late,
 * lost or asked for twice.
 */
import { Page, Route } from '@playwright/test';
import { openInvoices, summaryOf } from '../../local/payments/books';
import { button, choose, openMenu, press } from '../support/controls';
import { expect, test } from '../support/journey';
import { connectProcessor, payByCard } from '../support/paying';
import { loseAnswer } from '../support/service';

const herons = '/teams/harbour-herons';
/**
 * Picks whole table bodies and not single rows, so a button in another row of the same body is
 * found as well.
 */
const row = (page: Page, table: string, text: string) =>
  page.getByRole('table', { name: table, exact: true }).locator('tbody').filter({ hasText: text });
const invoice = (page: Page, name: string) => page.getByRole('row').filter({ hasText: name });
const banner = (page: Page) => page.getByRole('complementary', { name: 'Notice' });

test('a fee is owed by whoever is in its groups now, and what was paid stays collected', ({ running }) => {
  const [file] = running.service.club.teams;
  const [fee] = file.fees;
  // Works the list out anew at each call, so the same function shows who owes the fee before and
  // after the changes to the members.
  const owing = () => openInvoices(file, fee).map(({ member_id }) => member_id);
  const [leaving, ...staying] = owing();
  // Someone with status 4 might owe the fee already. Those in `staying` are passed over, since
  // picking one of them would add nobody new.
  const coach = file.members.find(({ id, status }) => status === 4 && !staying.includes(id));
  const [left, joined] = [file.members.find(({ id }) => id === leaving), coach];
  // One member takes status 4 and another status 1, so the list should lose one and gain one. If
  // either isn't found, the change goes to a throwaway object and the comparison below fails.
  Object.assign(left ?? {}, { status: 4 });
  Object.assign(joined ?? {}, { status: 1 });
  expect(owing().toSorted()).toEqual([...staying, joined?.id].toSorted());

  const before = summaryOf(file, fee);
  // Takes a member who has paid something towards the fee and removes them from the team. The
  // whole summary has to stay as it was.
  const [{ member_id }] = file.transactions.filter(({ payment_id }) => payment_id === fee.id);
  file.members = file.members.filter(({ id }) => id !== member_id);
  expect(summaryOf(file, fee)).toEqual(before);
});

test('“Save”, pressed again where a “Delete” has come meanwhile, deletes no payment', async ({ page, signInAs }) => {
  const form = page.getByRole('form', { name: 'Add a transaction' });
  const deletions: string[] = [];
  page.on('request', (request) => request.method() === 'DELETE' && deletions.push(request.url()));
  // The test clicks at measured points, which moving elements would make unreliable.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await signInAs('morgan@example.com', `${herons}/payments`);
  await press(page, 'New Transaction');
  await choose(form, 'Payment', 'Ice time, fall');
  await choose(form, 'Player', 'Sam Okafor');
  await form.getByLabel('Amount').fill('20');
  await choose(form, 'Currency', 'CAD');

  // The place has to be measured now, because the form is gone after saving. The point lies 4 px
  // inside the right edge at half the height: a button at (100, 300) of 80 by 40 gives (176, 320).
  const { x, y, width, height } = await button(form, 'Save').evaluate((save) => save.getBoundingClientRect());
  const [right, middle] = [x + width - 4, y + height / 2];
  // Clicks the point itself, whatever lies there by then. A click through a locator would follow
  // the button instead.
  const pressThere = () => page.mouse.click(right, middle);
  await pressThere();
  await expect(form).toBeHidden();
  // The table has to have brought the new entry into view before the next step scrolls, or the two
  // movements could mix.
  await expect(row(page, 'Transactions', 'Sam Okafor').last()).toBeInViewport();
  // Without the form, the table moves up. How far depends on its rows, so this brings the nearest button exactly there.
  await page.getByRole('button', { name: 'Delete Transaction' }).evaluateAll((buttons, y) => {
    // Holds how far each button's middle is from the wanted height, with its sign. For a height of
    // 320, middles at 250 and 340 give -70 and 20; sorting by size without the sign puts 20 first,
    // and scrolling by 20 brings that button into place.
    const ways = buttons.map((one) => one.getBoundingClientRect()).map(({ top, height }) => top + height / 2 - y);
    scrollBy(0, ways.toSorted((one, other) => Math.abs(one) - Math.abs(other))[0]);
  }, middle);
  // Gives the label of the button that a click at the point would hit. A button that is covered or
  // switched off for the pointer is not found, so the answer is then something else.
  const isReachable = () =>
    page.evaluate((place) => document.elementFromPoint(...place)?.closest('button')?.ariaLabel, [
      right,
      middle,
    ] as const);
  // The first press finds "Delete Transaction" under the pointer, yet must send no request. The
  // button then has to become unreachable and come back, after which the second press does delete.
  // That second round shows that the button works and was only held back.
  for (const expected of [0, 1]) {
    await expect.poll(isReachable).toBe('Delete Transaction');
    await pressThere();
    await expect.poll(isReachable).not.toBe('Delete Transaction');
    expect(deletions).toHaveLength(expected);
  }
});

for (const width of [1280, 390]) {
  test(`a manager keeps the books at ${width} px, and the overview agrees`, async ({ page, signInAs, running }) => {
    const isPhone = width < 600;
    const file = running.service.club.teams[0];
    // Empties the lists in place, so that whoever holds the same arrays sees them empty too. The
    // totals below are exact and count from zero.
    for (const list of [file.fees, file.transactions, file.processors]) list.length = 0;
    const overview = page.getByRole('region', { name: 'Overview' });
    // Finds the line by its outstanding amount, so a wrong amount shows as a missing line. The two
    // percentages add up to 100: 25 collected means 75 outstanding.
    const balance = async (outstanding: string, collected: string, percent: number) => {
      const line = overview.locator('.balance').filter({ hasText: outstanding });
      await expect(line).toContainText(`Total Collected Team Funds ${collected}`);
      await expect(line.getByRole('img')).toHaveAccessibleName(`Collected ${percent}%, Outstanding ${100 - percent}%`);
    };
    // On the narrow screen the buttons are inside the opened entry, which may still be open from
    // an earlier step, so it is opened only when "Actions" isn't visible. The button is returned
    // and not clicked, because one caller checks that it is disabled.
    const action = async (table: string, text: string, name: string) => {
      const closed = row(page, table, text).getByRole('button', { expanded: false }).first();
      if (isPhone && !(await row(page, table, text).getByText('Actions').isVisible())) await closed.click();
      return button(row(page, table, text), name);
    };
    const [edit, remove] = isPhone ? ['Edit', 'Delete'] : ['Modify Payment', 'Delete Payment'];
    await page.setViewportSize({ width, height: 800 });
    await page.emulateMedia({ reducedMotion: 'reduce' });
    await signInAs('morgan@example.com', `${herons}/payments`);
    await expect(overview).toContainText('Welcome to Vantreo Zave Payments');
    await expect(page.getByText('You have no completed transactions.')).toBeVisible();

    await test.step('connects an account', async () => {
      await press(page, 'Processors');
      await expect(page.getByText('You currently have no payment processors')).toBeVisible();
      await connectProcessor(page, 'till@example.com');
      await expect(row(page, 'Connected Accounts', 'till@example.com')).toContainText('CAD');
      await press(page, 'Remove Account');
      await expect(page.getByText('You currently have no payment processors')).toBeVisible();
    });

    await test.step('charges fees in two currencies', async () => {
      const form = page.getByRole('form', { name: 'Add a payment' });
      // Ends with the press on "Save" and doesn't wait for the form to close, because the first
      // call expects a refusal.
      const enter = async (name: string, amount: string, currency: string, group: string) => {
        await press(page, 'New Payment');
        await form.getByLabel('Payment Name').fill(name);
        await form.getByLabel('Amount').fill(amount);
        // A name and an amount are not enough; the currency and the group are still to be chosen.
        await expect(button(form, 'Save')).toBeDisabled();
        await choose(form, 'Currency', currency);
        await choose(form, 'Player Groups', group);
        await press(form, 'Save');
      };
      await enter('Tour', '-50', 'GBP', 'Coach');
      await expect(form.getByRole('alert')).toContainText('The amount must be above zero');
      // The refused form keeps its other entries, so correcting the amount is enough. The comma is
      // taken as a decimal sign, which gives £50.00.
      await form.getByLabel('Amount').fill('50,00');
      await press(form, 'Save');
      await expect(row(page, 'Payments', 'Tour')).toContainText('£50.00');
      await balance('£50.00', '£0.00', 0);
      await enter('Pucks', '10', 'CAD', 'Spare');
      await expect(row(page, 'Payments', 'Pucks')).toContainText('$10.00');
      // A fee in dollars must leave the line in pounds alone, as each currency has its own
      // balance.
      await balance('£50.00', '£0.00', 0);
    });
    // Each spare owes $10, so three of them would make $30.00. Counting them here keeps the test
    // independent of how many the team has.
    const spares = file.members.filter(({ status }) => status === 2).length;
    await balance(`$${spares * 10}.00`, '$0.00', 0);

    await test.step('edits a copy', async () => {
      const form = page.getByRole('form', { name: 'Edit payment' });
      await (await action('Payments', 'Tour', edit)).click();
      // Cancelling must drop the 999, so the form opened next has to show 50 again.
      await form.getByLabel('Amount').fill('999');
      await press(form, 'Cancel');
      await expect(form).toBeHidden();
      await (await action('Payments', 'Tour', edit)).click();
      await expect(form.getByLabel('Amount')).toHaveValue('50');
      await form.getByLabel('Amount').fill('80');
      await form.getByLabel('Due Date').click();
      await page.locator('.mat-calendar-body-cell').first().click();
      await press(form, 'Save');
      await balance('£80.00', '£0.00', 0);
      expect(file.fees[0].player_groups).toEqual([{ name: 'Coach' }]);
      // The first cell is the first of the month. Its hour in UTC may be 04 or 05, which is
      // midnight at four or five hours behind UTC, with and without daylight saving.
      expect(file.fees[0].due_date).toMatch(/-01T0[45]:00:00.000Z$/);
    });

    await test.step('books cash and a cheque', async () => {
      const form = page.getByRole('form', { name: 'Add a transaction' });
      await press(page, 'New Transaction');
      await choose(form, 'Payment', 'Pucks');
      await choose(form, 'Player', 'Jules & Remy Laurent');
      await choose(form, 'Paid By', 'Remy Laurent');
      await choose(form, 'Currency', 'USD');
      // Choosing another payment must clear the currency picked for the first. "Save" then stays
      // disabled until a player is chosen for the new payment.
      await choose(form, 'Payment', 'Tour');
      await expect(form.getByRole('combobox', { name: 'Currency' })).not.toContainText('USD');
      await choose(form, 'Currency', 'CAD');
      await expect(button(form, 'Save')).toBeDisabled();
      await choose(form, 'Player', 'Rosa Delgado');
      // The form suggests all that the player still owes. Paying 20 of the 80 leaves £60.00 and
      // makes 25 percent.
      await expect(form.getByLabel('Amount')).toHaveValue('80');
      await form.getByLabel('Amount').fill('20');
      await press(form, 'Save');
      // The currency is only refused on saving, and the form stays open so that it can be
      // corrected.
      await expect(form.getByRole('alert')).toHaveText('This payment is collected in GBP.');
      await choose(form, 'Currency', 'GBP');
      await press(form, 'Save');
      await expect(row(page, 'Transactions', 'Rosa')).toContainText('£20.00');
      await balance('£60.00', '£20.00', 25);

      await press(page, 'New Transaction');
      await choose(form, 'Payment', 'Pucks');
      await choose(form, 'Player', 'Jules & Remy Laurent');
      await choose(form, 'Currency', 'CAD');
      await choose(form, 'Method', 'Cheque');
      // The name stands for two people, so it must be said who paid. For Rosa nothing was chosen,
      // and the entry below still carries her name as the payer.
      await expect(button(form, 'Save')).toBeDisabled();
      await choose(form, 'Paid By', 'Remy Laurent');
      await press(form, 'Save');
      // The suggested $10 is kept. With five spares, $40.00 would stay open and 20 percent would
      // be collected.
      await balance(`$${spares * 10 - 10}.00`, '$10.00', Math.round(100 / spares));
      expect(file.transactions).toMatchObject([
        { processed_by: 'cash', amount: 20, paid_by: 'Rosa Delgado' },
        { processed_by: 'cheque', amount: 10, paid_by: 'Remy Laurent' },
      ]);
    });

    await test.step('can delete a fee only once nothing is booked to it', async () => {
      // Rosa's payment blocks the removal. Once it is deleted the full £80.00 is owed again, and
      // only then can the fee go.
      await expect(await action('Payments', 'Tour', remove)).toBeDisabled();
      await (await action('Transactions', 'Rosa', 'Delete Transaction')).click();
      await balance('£80.00', '£0.00', 0);
      await (await action('Payments', 'Tour', remove)).click();
      await expect(row(page, 'Payments', 'Tour')).toBeHidden();
      await expect(overview).not.toContainText('£');
      // Nothing may be wider than the window, or the page would scroll sideways.
      expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(width);
    });
  });

  test(`a member is reminded at ${width} px, is declined, pays and finds it in the history`, async ({
    page,
    signInAs,
  }) => {
    await page.setViewportSize({ width, height: 800 });
    await signInAs('sam@example.com');

    await test.step('is reminded by the banner and the menu', async () => {
      const reminder = width < 600 ? 'You have 3 unpaid fees' : 'You owe Harbour Herons $120 and 2 other fees';
      await expect(banner(page).getByText(reminder)).toBeVisible();
      await openMenu(page);
      await expect(page.getByRole('link', { name: 'Team Fees Unpaid' })).toBeVisible();
      await page.keyboard.press('Escape');
      await banner(page).getByRole('link', { name: 'Pay Now' }).click();
    });

    const rows = page.getByRole('table', { name: 'Fees' }).locator('tbody tr');
    await test.step('sorts and filters the fees', async () => {
      // Coming from another page must not move the focus to the fees. The same link pressed while
      // they are already shown has to do so.
      await expect(rows.first()).not.toBeFocused();
      await banner(page).getByRole('link', { name: 'Pay Now' }).click();
      await expect(rows.first()).toBeFocused();
      await expect(rows).toHaveText([/Referees\s*Due 3 days ago/, /Ice time/, /First-aid.*\$62\.50\s*Cash\/Cheque/]);
      await press(page, 'Fee');
      await expect(rows).toHaveText([/Ice time/, /Referees/, /First-aid/]);
      await choose(page.getByRole('main'), 'Filter by Team', 'Harbour Herons');
      await expect(page.getByRole('heading', { name: 'Harbour Herons Fees you need to pay.' })).toBeVisible();
      await openMenu(page);
      await page.getByRole('link', { name: 'Team Fees Unpaid' }).click();
      await expect(page.getByRole('heading', { name: 'Harbour Herons Fees you need to pay.' })).toBeVisible();
    });

    await test.step('is declined, then pays two fees', async () => {
      // The card total is above the fee itself: 21.58 here against the $20.00 that the history
      // shows later. After the refusal the invoice has to offer "Pay Now" again for the second
      // attempt.
      await payByCard(invoice(page, 'Referees'), '21.58 CAD', 'A card that is declined');
      await expect(invoice(page, 'Referees').getByRole('listitem')).toHaveText(['Your card was declined.', '402']);
      await payByCard(invoice(page, 'Referees'), '21.58 CAD');
      await payByCard(invoice(page, 'Ice time'), '124.48 CAD');
      await expect(page.getByRole('heading', { name: 'You have paid all your Harbour Herons fees!' })).toBeVisible();
      await expect(banner(page)).toContainText('You have 1 unpaid fees');
    });

    await test.step('finds the payments in the history', async () => {
      await page.getByRole('button', { name: 'history' }).click();
      const history = page.getByRole('dialog', { name: 'Payment History' });
      await expect(history.locator('tbody tr')).toHaveText([/Team jersey/, /Referees\s*\$20\.00\s*Stripe/, /Ice time/]);
      await press(history, 'Close dialog');
      await choose(page.getByRole('main'), 'Filter by Team', 'All');
      await expect(rows).toHaveText([/First-aid/]);
    });

    await test.step('the banner stays closed', async () => {
      await button(banner(page), 'Close').click();
      await page.reload();
      // Waits for the fees first. Straight after a reload the banner would be missing in any case,
      // and its absence would prove nothing.
      await expect(rows).toHaveCount(1);
      await expect(banner(page)).toBeHidden();
    });
  });
}

test('a double click deletes one entry, and the open form offers what is owed then', async ({
  page,
  signInAs,
  running,
}) => {
  const { transactions } = running.service.club.teams[0];
  const [part] = transactions.filter((paid) => paid.payment_name === 'Referees' && paid.processed_by === 'cash');
  part.amount = 5;
  // Replaces the whole contents of the same array with two part payments of 5 and 2 by one player.
  // Of the $20 fee, 13 is left to pay.
  transactions.splice(0, Infinity, part, { ...part, id: 1, amount: 2 });
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await signInAs('morgan@example.com', `${herons}/payments`);
  const form = page.getByRole('form', { name: 'Add a transaction' });
  await press(page, 'New Transaction');
  await choose(form, 'Payment', 'Referees');
  await choose(form, 'Player', part.player_name ?? '');
  await expect(form.getByLabel('Amount')).toHaveValue('13');

  await press(row(page, 'Transactions', '$5.00'), 'Delete Transaction');
  // The form is open while the entry of $5 goes, and has to follow: 20 - 2 = 18.
  await expect(form.getByLabel('Amount')).toHaveValue('18');
  await button(page, 'Delete Transaction').hover();
  // A `clickCount` of 2 makes this the second half of a double click, landing on the entry that is
  // left after the first was deleted. It must be ignored, so the entry of $2 is still there at the
  // end.
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  await choose(form, 'Currency', 'CAD');
  await press(form, 'Save');
  await expect(row(page, 'Transactions', '$18.00')).toBeVisible();
  expect(transactions).toMatchObject([{ amount: 2 }, { amount: 18 }]);
});

test('who works elsewhere by now is told of a payment that the search hides, and stays there', async ({
  page,
  signInAs,
  running,
}) => {
  await signInAs('morgan@example.com', `${herons}/payments`);
  const form = page.getByRole('form', { name: 'Add a transaction' });
  // The two search boxes are told apart by their order on the page: fees first, then transactions.
  const [fees, transactions] = [0, 1].map((place) => page.getByRole('searchbox').nth(place));
  // Hides every entry that lacks this text, so the new payment can't be seen in the table and has
  // to be announced.
  await transactions.fill('Nobody');
  await press(page, 'New Transaction');
  await choose(form, 'Payment', 'Referees');
  await choose(form, 'Player', 'Avery Quinn');
  await choose(form, 'Currency', 'CAD');
  // Holds the answer back for half a second, so that it arrives after the click into the other
  // search box. The message must not take the focus from there.
  running.service.interferences.push({ path: /transactions\/cash/, delay: 500 });
  await press(form, 'Save');
  await fees.click();
  await expect(page.getByText('The payment of $20.00 was saved.')).toBeVisible();
  await expect(fees).toBeFocused();
});

test('a card is charged once, whatever becomes of the answers', async ({ page, signInAs, running }) => {
  const { club, interferences } = running.service;
  // The team has entries already, so only those after this position belong to the test.
  const before = club.teams[0].transactions.length;
  interferences.push({ path: /serviceFee/, status: 500, times: 2 });
  // Has to be in place before the page opens, in case the script is asked for early. Removing it
  // at the end of the first step lets the next attempt load the checkout.
  await page.route('**/card-checkout.js', (route) => route.abort());
  await signInAs('sam@example.com', '/fees');
  const [referees, iceTime] = [invoice(page, 'Referees'), invoice(page, 'Ice time')];

  await test.step('the checkout could not be loaded', async () => {
    await expect(button(iceTime, 'Pay Now')).toBeVisible();
    await press(referees, 'Pay Now');
    await expect(referees).toContainText('The card checkout could not be loaded.');
    await page.unroute('**/card-checkout.js');
  });

  await test.step('while a charge runs, no page offers to pay again', async () => {
    const otherTab = await page.context().newPage();
    await otherTab.goto('/fees');
    await expect(button(invoice(otherTab, 'Referees'), 'Pay Now')).toBeVisible();

    // The promise yields the intercepted request, which then hangs until `continue` is called on
    // it. It is set up before paying so that the charge can't slip through, and `times: 1` lets
    // later ones pass.
    const held = new Promise<Route>((resolve) => void page.route(/charge/, resolve, { times: 1 }));
    await payByCard(referees, '21.58 CAD');
    const charge = await held;
    // This tab belongs to the same browser context but didn't pay itself. It has to withdraw its
    // own "Pay Now" while the charge is still under way.
    await expect(invoice(otherTab, 'Referees')).toContainText('Your card may have been charged.');
    await otherTab.close();
    // Leaves and returns by links inside the application, without a reload, so the running payment
    // has to be remembered between the pages.
    await page.getByRole('link', { name: 'Vantreo Logo' }).click();
    await expect(page).toHaveURL('/home');
    await banner(page).getByRole('link', { name: 'Pay Now' }).click();
    await expect(referees).toContainText('Paying...');
    await expect(button(referees, 'Pay Now')).toBeHidden();
    // Only now does the charge reach the service.
    await charge.continue();
    await expect(page.getByText('Referees is paid.')).toBeVisible();
    await expect(referees).toBeHidden();
  });

  await test.step('a lost answer does not offer to pay again', async () => {
    await page.route(/charge/, (route) => {
      // Queued at the moment of the charge, because an earlier reading of the invoices would use
      // up the single failure. The page thus gets neither the answer to the charge nor a fresh
      // list.
      interferences.push({ path: /self\/invoices/, status: 500, times: 1 });
      return loseAnswer(route);
    });
    await payByCard(iceTime, '124.48 CAD');
    await expect(iceTime).toContainText('Your card may have been charged.');
    await expect(button(iceTime, 'Pay Now')).toBeHidden();
    await press(iceTime, 'Check again');
    await expect(iceTime).toBeHidden();
    // The payment of 120 was booked although its answer was lost, and each fee appears once.
    expect(club.teams[0].transactions.slice(before)).toMatchObject([{ amount: 20 }, { amount: 120 }]);
  });
});

// Makes one test for each way of losing a charge. In both, the held request has not reached the
// service yet, so the page can't tell whether the card was charged.
for (const [end, cut] of Object.entries({
  'is cut off by a reload': (charge: Route) => charge.request().frame().page().reload(),
  'gets no answer from its gateway': (charge: Route) => charge.fulfill({ status: 504 }),
})) {
  test(`a charge that ${end} can't be made twice, and shows once it is booked`, async ({ page, signInAs, running }) => {
    const { transactions } = running.service.club.teams[0];
    const before = transactions.length;
    await signInAs('sam@example.com', '/fees');
    const held = new Promise<Route>((resolve) => void page.route(/charge/, resolve, { times: 1 }));
    const referees = invoice(page, 'Referees');
    await payByCard(referees, '21.58 CAD');
    const charge = await held;
    await cut(charge);
    await expect(referees).toContainText('Your card may have been charged.');
    // Starts listening before the press, or a quick answer could be missed. Without waiting for
    // it, the next check might pass on the old text before the new list has arrived.
    const read = page.waitForResponse(/self\/invoices/);
    await press(referees, 'Check again');
    await read;
    await expect(referees).toContainText('Your card may have been charged.');
    await expect(button(referees, 'Pay Now')).toBeHidden();

    // Sends the held request to the service after all, as a charge that arrives late. The page
    // learns of it only by checking again.
    await charge.fetch();
    await press(referees, 'Check again');
    await expect(page.getByText('Referees is paid.')).toBeVisible();
    await expect(referees).toBeHidden();
    expect(transactions.slice(before)).toMatchObject([{ amount: 20 }]);
  });
}

test('Team Fees shows what is owed now, and says so when the account cannot be read', async ({
  page,
  signInAs,
  running,
}) => {
  const { club, interferences } = running.service;
  const [file] = club.teams;
  await signInAs('sam@example.com');
  await expect(banner(page)).toContainText('3 unpaid fees');
  const [referees] = file.fees.filter(({ name }) => name === 'Referees');
  // Swaps the fee for a copy with another id and name after the member's page has read its data.
  // The count in the banner stays right, so only a fresh reading can show "Spring tour".
  file.fees.splice(file.fees.indexOf(referees), 1, { ...referees, id: 9001, name: 'Spring tour' });
  await banner(page).getByRole('link', { name: 'Pay Now' }).click();
  await expect(invoice(page, 'Spring tour')).toBeVisible();
  await expect(invoice(page, 'Referees')).toBeHidden();

  interferences.push({ path: /identity\/self$/, status: 500, times: 1 });
  await page.reload();
  await press(page.getByRole('main'), 'Try again');
  await expect(invoice(page, 'Spring tour')).toBeVisible();
});

test('with answers delayed and refused at random, the books hold what the screens called successful', async ({
  page,
  signInAs,
  anotherPage,
  running,
}) => {
  const file = running.service.club.teams[0];
  file.transactions.length = 0;
  // Drawn from a fixed seed, so that a failure can be repeated.
  let seed = 7;
  // A multiplicative generator whose modulus is the prime 2^31 - 1, so a seed that isn't zero
  // never becomes zero. Products stay far below 2^53 and are therefore exact. The first draw turns
  // 7 into 337,897, which gives a delay of 97 ms.
  const draw = (below: number) => (seed = (seed * 48_271) % 2_147_483_647) % below;
  // Disturbs one answer: it comes up to 199 ms late and is either let through, when the status is
  // undefined, or refused with 409 or 503. The delay is drawn before the status, so changing the
  // order would change the whole sequence.
  const disturb = (path: RegExp) =>
    running.service.interferences.push({ path, times: 1, delay: draw(200), status: [undefined, 409, 503][draw(3)] });
  // Collects what the screens reported as paid, in order, to be held against the books.
  const told: string[] = [];

  await page.emulateMedia({ reducedMotion: 'reduce' });
  await signInAs('morgan@example.com', `${herons}/payments`);
  const form = page.getByRole('form', { name: 'Add a transaction' });
  for (const player of ['Avery Quinn', 'Theo Lindqvist', 'Casey Nakamura']) {
    await press(page, 'New Transaction');
    await choose(form, 'Payment', 'Referees');
    await choose(form, 'Player', player);
    await choose(form, 'Currency', 'CAD');
    while (await form.isVisible()) {
      disturb(/transactions\/cash/);
      const answered = page.waitForResponse(/transactions\/cash/);
      await expect(button(form, 'Save')).toBeEnabled();
      // Both clicks happen in one go inside the page, with no time to draw a disabled button
      // between them. The second must not book another payment.
      await button(form, 'Save').evaluate((save: HTMLElement) => [save.click(), save.click()]);
      await answered;
      await expect(form.getByRole('alert').or(row(page, 'Transactions', player))).toBeVisible();
      if (await row(page, 'Transactions', player).isVisible()) told.push(`Referees: ${player}`);
      // Checked after each attempt: a refused one must leave no entry, and a successful one
      // exactly one.
      expect(file.transactions).toHaveLength(told.length);
    }
  }

  const member = await anotherPage('sam@example.com', '/fees');
  // Kept outside the loops, so that the member's clock only moves forward from one fee to the
  // next.
  let time = Date.now();
  for (const [fee, total] of Object.entries({ Referees: '21.58 CAD', 'Team jersey': '37.02 CAD' })) {
    const thanks = member.getByText(`${fee} is paid.`);
    do {
      disturb(/charge/);
      const answered = member.waitForResponse(/charge/);
      await payByCard(invoice(member, fee), total);
      await answered;
      await expect(invoice(member, fee).getByRole('alert').or(thanks)).toBeVisible();
      const check = button(invoice(member, fee), 'Check again');
      // In a `do` loop, `continue` goes to the condition and not to the top. A paid invoice is
      // gone and ends the loop, while one that was refused is paid again.
      if (!(await check.isVisible())) continue;
      // A charge that isn't booked after some minutes never will be.
      await member.clock.setFixedTime((time += 180_000));
      await check.click();
    } while (await invoice(member, fee).isVisible());
    told.push(`${fee}: Sam Okafor`);
  }
  // Compares the order too: the three cash payments first, then the two by card, with no entry
  // left over on either side.
  expect(file.transactions.map((paid) => `${paid.payment_name}: ${paid.player_name}`)).toEqual(told);
});
