import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { allSent, answer, refuse, sent } from '../../../testing/network';
import { anInvoice, becomeUser } from '../../../testing/payments';
import { provideService } from '../../../testing/providers';
import { press, show, textOf, textsOf } from '../../../testing/screen';
import { Analytics } from '../../core/analytics/analytics';
import { ToastService } from '../../core/toasts/toast-service';
import { CurrentUser } from '../../identity/current-user';
import { MembershipInvoice } from '../membership-invoice';
import { UserFeesDataService } from '../user-fees-data-service';
import { CardCheckout, CheckoutScript } from './card-checkout';
import { ServiceFees } from './service-fees';
import { TeamInvoiceStripePayNowButton } from './team-invoice-stripe-pay-now-button';

const FEE = 'GET teams/herons/payments/v2/payments/7/memberships/12/processors/3/serviceFee?currency=cad';
const CHARGE = 'POST teams/herons/payments/v2/payments/7/memberships/12/transactions/charge/processor/3';
const INVOICES = 'GET identity/self/invoices';

/**
 * Waits for a real timeout, by which time the promises that are ready have run, and then lets
 * Angular run its effects and draw. Without it the next request may not have been sent yet.
 */
async function settle() {
  await new Promise((resolve) => setTimeout(resolve));
  TestBed.tick();
}

/**
 * Moves the date alone. Intervals don't fire by it, for that the tests call advanceTimersByTime.
 */
const pass = (seconds: number) => vi.setSystemTime(Date.now() + seconds * 1000);

function setUp(id = 2) {
  const [open, toast, record] = [vi.fn(), vi.fn(), vi.fn()];
  const configure = vi.fn<CheckoutScript['configure']>(() => ({ open, close: vi.fn() }));
  TestBed.configureTestingModule({
    providers: [
      provideService(),
      ServiceFees,
      { provide: CardCheckout, useValue: { load: async () => ({ configure }), begun: new Subject() } },
      { provide: ToastService, useValue: { toast } },
      { provide: Analytics, useValue: { record } },
    ],
  });
  const [invoice, sibling] = [anInvoice(), anInvoice({ member_id: 13, member_name: 'Kim' })];
  const shared = TestBed.inject(UserFeesDataService).invoices;
  becomeUser({ id });
  answer(INVOICES, [invoice, sibling]);
  // Asks for the fee of the first invoice only. A test that shows a button for the sibling has to
  // load that fee itself.
  TestBed.inject(ServiceFees).load([invoice]);
  const screen = show(TeamInvoiceStripePayNowButton, { invoice });
  // Calls the token callback of the checkout that was configured last, as the real script does
  // once a card is entered. It can be called repeatedly, and also after the checkout was closed.
  const handOverCard = () => configure.mock.lastCall?.[0].token({ id: 'card', email: 'a@example.com' });
  return { open, configure, toast, record, invoice, sibling, shared, screen, handOverCard };
}

/**
 * The press asks for the invoices again, and owed is what the service then says is still unpaid.
 */
async function payNow(owed: MembershipInvoice[], button?: HTMLElement) {
  press('Pay Now', button);
  answer(INVOICES, owed);
  await settle();
}

/**
 * Ends with the charge sent and unanswered, so each test decides what becomes of it.
 */
async function charging() {
  const scene = setUp();
  answer(FEE, { fee: 1.09 });
  await payNow([scene.invoice, scene.sibling]);
  scene.handOverCard();
  await settle();
  return scene;
}

describe('Pay Now', () => {
  beforeEach(() => {
    // A charge can be remembered beyond the page that made it, so one test must not find what
    // another left.
    localStorage.clear();
    // setTimeout stays real, or settle would wait forever.
    vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] });
    // The tests' browser draws nothing, so every refusal would be out of sight.
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it('shows the total in whole cents, charges the bare amount once, and drops only that invoice', async () => {
    const { open, configure, record, sibling, shared, handOverCard } = await charging();
    expect(configure.mock.lastCall?.[0].key).toBe('key-3');
    // 8.20 for the invoice and 1.09 for the fee make 820 + 109 = 929 cents.
    expect(open).toHaveBeenCalledWith({ amount: 929, currency: 'CAD', description: 'Ice time', name: 'Herons' });
    // The same card comes a second time, while the first charge is still under way.
    handOverCard();
    // The amount goes without the service fee, and in units rather than cents: 8.2, not 929.
    expect(answer(CHARGE, {})).toEqual({
      amount: 8.2,
      currency: 'CAD',
      chargeToken: 'card',
      recieptEmail: 'a@example.com',
    });
    await settle();
    expect(shared.value()).toEqual([sibling]);
    expect(record).toHaveBeenCalledWith(
      'Profile: User made a Payment',
      expect.objectContaining({ team_token: 'herons' }),
    );
  });

  it('opens no checkout without the service fee', async () => {
    const { open, invoice } = setUp();
    // The fee is still awaited here, and until that ends the button isn't drawn.
    expect(textOf()).not.toContain('Pay Now');
    // A failed fee ends the waiting as well, so the button appears and a press asks for the fee
    // once more.
    refuse(FEE);
    press('Pay Now');
    answer(FEE, { fee: null });
    await settle();
    expect(open).not.toHaveBeenCalled();
    // The invoices that the press asked for are still unanswered. No charge is among the requests.
    expect(allSent()).toEqual([INVOICES]);
    press('Pay Now');
    // Zero is a proper fee, unlike null, so the checkout opens with 820 + 0 cents.
    answer(FEE, { fee: 0 });
    answer(INVOICES, [invoice]);
    await settle();
    expect(open).toHaveBeenCalledWith(expect.objectContaining({ amount: 820 }));
  });

  it('charges what the checkout showed, and asks for the fee anew, when the invoice changes meanwhile', async () => {
    const { screen, invoice, handOverCard } = setUp();
    answer(FEE, { fee: 1.09 });
    await payNow([invoice]);
    // A copy with the same ids is another key in the map of ServiceFees, hence the second request
    // for a fee.
    const changed = { ...invoice, amount: 100 };
    screen.componentRef.setInput('invoice', changed);
    TestBed.inject(ServiceFees).load([changed]);
    expect(allSent()).toEqual([FEE]);
    handOverCard();
    await settle();
    // The token callback holds the invoice that the checkout was opened with, so the card pays 8.2
    // and not 100.
    expect(sent(CHARGE).request.body).toMatchObject({ amount: 8.2 });
  });

  // The second column is what the service still lists for this fee after the charge was refused,
  // apart from the sibling.
  it.each([
    ['paid', [], 'You no longer owe Ice time, so nothing was charged.'],
    ['raised', [anInvoice({ amount: 9 })], 'Ice time has changed. Please check it before you pay.'],
  ])('takes no card for a fee that was %s elsewhere', async (_, owed, news) => {
    const { open, toast, shared, sibling, invoice, handOverCard } = await charging();
    refuse(CHARGE, 409);
    await settle();
    // The invoice is still owed unchanged after the first refusal, so there is no news to tell and
    // the same checkout may hand over another card.
    answer(INVOICES, [invoice, sibling]);
    await settle();
    expect(toast).not.toHaveBeenCalled();
    handOverCard();
    refuse(CHARGE, 409);
    await settle();
    answer(INVOICES, [...owed, sibling]);
    expect(toast).toHaveBeenLastCalledWith(news);
    expect(shared.value()).toEqual([...owed, sibling]);
    // The button still holds the old invoice. Pressing it finds the change before a checkout
    // opens, which gives the second toast and leaves open at one call.
    await payNow([...owed, sibling]);
    expect(toast).toHaveBeenCalledTimes(2);
    expect(open).toHaveBeenCalledOnce();
  });

  it('opens the checkout of the fee that was pressed last, and charges no card that comes when it is gone', async () => {
    const { open, invoice, sibling, screen, toast, handOverCard } = setUp();
    answer(FEE, { fee: 1.09 });
    const other = show(TeamInvoiceStripePayNowButton, { invoice: sibling });
    TestBed.inject(ServiceFees).load([sibling]);
    // replace changes the first "12" alone, which is the membership in the path.
    answer(FEE.replace('12', '13'), { fee: 1.09 });
    // Not awaited on purpose: the first press is still waiting for the script's promise when the
    // second press emits begun and thereby ends it.
    void payNow([invoice], screen.nativeElement);
    await payNow([sibling], other.nativeElement);
    expect(open).toHaveBeenCalledOnce();

    // Destroying the button closes its checkout, so a card that arrives now belongs to none and
    // brings a toast instead of a charge.
    other.destroy();
    handOverCard();
    expect(toast).toHaveBeenCalledWith(expect.stringContaining('Ice time for Kim: your card came after you had left'));
    // For another user even the toast is left out, since it would tell them about someone else's
    // fee. The count below stays at one.
    becomeUser({ id: 3 });
    handOverCard();
    expect(toast).toHaveBeenCalledOnce();
    expect(allSent()).toEqual([INVOICES]);
  });

  it('returns after a charge without an answer only when it can no longer be booked', async () => {
    const { invoice, toast } = await charging();
    // A 504 doesn't say whether the card was charged, so the button looks at the invoices before
    // it offers anything.
    refuse(CHARGE, 504);
    await settle();
    expect(textOf()).toBe('Checking...');
    answer(INVOICES, [invoice]);
    await settle();
    expect(textOf()).toContain('Your card may have been charged.');

    // Two minutes after the lost answer, an invoice that is still owed counts as unpaid.
    pass(120);
    press('Check again');
    // A check that fails settles nothing. The interval looks again 15 seconds later without a
    // press, and that look brings the result.
    refuse(INVOICES);
    await settle();
    vi.advanceTimersByTime(15_000);
    answer(INVOICES, [invoice]);
    await settle();
    expect(toast).toHaveBeenLastCalledWith('Ice time was not paid.');
    expect(textsOf('button')).toEqual(['Pay Now']);
  });

  it('shows a refusal that comes after the charge was given up', async () => {
    const { invoice } = await charging();
    // After 30 seconds the button stops waiting, but the request stays open and can still be
    // answered below.
    vi.advanceTimersByTime(30_000);
    await settle();
    answer(INVOICES, [invoice]);
    await settle();
    expect(textOf()).toContain('Your card may have been charged.');
    // A late refusal is certain, so it replaces the doubt: Pay Now comes back along with the
    // reason and the status.
    refuse(CHARGE, 402, 'Declined.');
    await settle();
    expect(textsOf('button, li')).toEqual(['Pay Now', 'Declined.', '402']);
  });

  it('may have made a charge that waited long for its answer, but not once its fee is deleted', async () => {
    const { invoice, toast, shared, sibling } = await charging();
    // The charge was sent 300 seconds ago, yet the doubt remains after the 504. The two minutes
    // can't be counted from the sending.
    pass(300);
    refuse(CHARGE, 504);
    await settle();
    answer(INVOICES, [invoice]);
    await settle();
    expect(textsOf('button')).toEqual(['Check again']);
    press('Check again');
    answer(INVOICES, [sibling]);
    await settle();
    // An invoice that is gone may have been paid or deleted. The empty list of transactions shows
    // that no payment was booked, so the toast doesn't speak of one.
    answer('GET identity/self/transactions', []);
    await settle();
    expect(toast).toHaveBeenLastCalledWith('You no longer owe Ice time.');
    expect(shared.value()).toEqual([sibling]);
  });

  // The columns are the expected button, the case for the title, the seconds between the two pages
  // and the user's id. Only the same user within the two minutes is held back. A clock set back by
  // 120 seconds must not lock the button either.
  it.each([
    ['Check again', 'at once', 0, 2],
    ['Pay Now', 'for someone else', 0, 3],
    ['Pay Now', 'later', 120, 2],
    ['Pay Now', 'by a clock that was set back', -120, 2],
  ])('offers "%s" when the page is opened anew during a charge, %s', async (button, _, seconds, id) => {
    await charging();
    sent(CHARGE);
    // Throws away every service, as a reload does, so what the new page knows of the charge has to
    // come from outside them.
    TestBed.resetTestingModule();
    pass(seconds);
    setUp(id);
    answer(FEE, { fee: 1.09 });
    expect(textsOf('button')).toEqual([button]);
  });

  it('tells a refusal to someone who has left the screen', async () => {
    const { screen, toast } = await charging();
    // The list that would show the failure is gone with the button, so the reason has to reach the
    // person as a toast.
    screen.destroy();
    refuse(CHARGE, 402, 'Declined.');
    await settle();
    expect(toast).toHaveBeenCalledWith('“Ice time” could not be paid. Declined.');
  });

  it('tells the next person nothing', async () => {
    const { toast, shared } = await charging();
    // Takes hold of the request before the user changes, to refuse it afterwards.
    const charge = sent(CHARGE);
    TestBed.inject(CurrentUser).unload();
    expect(shared.value()).toEqual([]);
    becomeUser({ id: 3 });
    answer(INVOICES, []);
    refuse(charge, 504);
    await settle();
    expect(toast).not.toHaveBeenCalled();
    // The lost answer of the former user's charge starts no look at the invoices of the new one.
    expect(allSent()).toEqual([]);
  });
});
