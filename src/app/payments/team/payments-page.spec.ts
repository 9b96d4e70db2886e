/*
 * Drives the whole payments page through its text and controls, while the tests themselves answer
 * or refuse its requests. `open` shows the page and settles its first requests. From there each
 * test presses, types and answers in the order in which the page asks, so the sequence of the
 * steps is part of what is tested. Rows are compared as whole lists of texts, so their order and
 * number count too.
 */
import { TestBed } from '@angular/core/testing';
import { allSent, answer, refuse, sent } from '../../../testing/network';
import { anInvoice } from '../../../testing/payments';
import { provideService } from '../../../testing/providers';
import { control, field, fill, press, show, textOf, textsOf } from '../../../testing/screen';
import { provideTeam } from '../../../testing/team';
import { ApplicationEvents } from '../../core/events/application-events';
import { Payment, paymentCurrencyChoices } from '../payment';
import { PaymentTransaction } from '../payment-transaction';
import { PaymentsPage } from './payments-page';

/**
 * Holds the team's token, which has to be the one that `provideTeam` sets up and that the
 * announced events carry.
 */
const BOOKS = 'teams/herons/payments/v2';
/**
 * Taken by position, so another order of the choices would swap the currencies in these tests.
 */
const [CAD, USD] = paymentCurrencyChoices;

const aFee = (id: number, fields: Partial<Payment> = {}): Payment => ({
  id,
  name: `Fee ${id}`,
  amount: 10,
  currency: CAD,
  notifications_on: true,
  frequency: 'one_time',
  enforcement_requirement: 'none',
  ...fields,
});

/**
 * Without `fees` the payments are refused, which is not the same as an empty list. The summaries
 * stay unanswered; a test that needs the overview answers them with `summarise`.
 */
function open(fees?: Payment[], transactions: Partial<PaymentTransaction>[] = []) {
  TestBed.configureTestingModule({ providers: [provideService(), provideTeam()] });
  show(PaymentsPage);
  answer(`GET ${BOOKS}/transactions`, transactions);
  answer('GET teams/herons/player_groups', []);
  if (fees) answer(`GET ${BOOKS}/payments`, fees);
  else refuse(`GET ${BOOKS}/payments`);
}

const summarise = (id: number, paid_so_far_amount: number, total_team_payment_amount: number) =>
  answer(`GET ${BOOKS}/payments/${id}/summary`, { paid_so_far_amount, total_team_payment_amount });

/**
 * Material renders the options in a panel outside the form field, and not before the select is
 * open. The tick lets it appear, and `aria-controls` leads to it. Pressing inside that panel keeps
 * an option such as “Fee 1” apart from the row of the same name.
 */
function choose(label: string, option: string) {
  const fields = [...document.querySelectorAll('mat-form-field')];
  const select = fields.find((one) => textOf(one.querySelector('mat-label')) === label)?.querySelector('mat-select');
  select?.querySelector<HTMLElement>('.mat-mdc-select-trigger')?.click();
  TestBed.tick();
  press(option, document.getElementById(select?.getAttribute('aria-controls') ?? '') ?? undefined);
}

/**
 * Stops right after Save: the page then reads the payments again, and the test has to answer that
 * before the new fee is posted.
 */
function addFee(name: string) {
  press('New Payment');
  fill('Payment Name', name);
  fill('Amount', '10');
  choose('Currency', 'CAD');
  press('Save');
}

function created(teamToken: string, record: Payment) {
  TestBed.inject(ApplicationEvents).announce('qz.payments.payment.created', { teamToken, record });
  TestBed.tick();
}

describe('a team’s payments page', () => {
  beforeEach(() => {
    vi.stubGlobal('matchMedia', () => ({ matches: false, addListener: vi.fn(), removeListener: vi.fn() }));
    Object.assign(Element.prototype, { getAnimations: () => [] });
  });
  // Also puts the time zone back, which would otherwise shift the dates of later tests.
  afterEach(() => {
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
    vi.unstubAllEnvs();
  });

  it('adds up each currency by itself, and rounds the cards’ shares', () => {
    open([aFee(1), aFee(2), aFee(3, { currency: USD }), aFee(4), aFee(5)]);
    summarise(1, 7, 1000);
    summarise(2, 14.5, 100);
    summarise(3, 5, 0);
    summarise(4, 7, 1000);
    summarise(5, 0, 0);
    // In CAD 7 + 14.5 + 7 + 0 = 28.50 is paid of 2100, which leaves 2,071.50. In USD 5 is paid
    // though nothing is due, so the outstanding sum is negative.
    expect(textsOf('.balance p')).toEqual(['$2,071.50 CAD', '$28.50 CAD', '-$5.00 USD', '$5.00 USD']);
    expect(textsOf('.card li strong')).toEqual(['$993.00', '$85.50', '-$5.00']);
    press('+2 more');
    // Fees 1 and 4 have the same share, 0.7, but the first is a leading card and shows 0, while
    // the fourth rounds to 1. Fees 3 and 5 have nothing due: 0 on the leading card, no number on
    // the other.
    expect(textsOf('.share strong')).toEqual(['0%', '15%', '0%', '1%', '%']);
    expect(control('Hide')).toBeDefined();
  });

  it('shows no sums from which a fee is missing', () => {
    open([aFee(1), aFee(2)]);
    summarise(1, 5, 10);
    refuse(`GET ${BOOKS}/payments/2/summary`);
    // After a refused summary the page reads the payments again. Fee 2 is still among them, so the
    // failure stands, and fee 1 isn't shown as if it were the whole sum.
    answer(`GET ${BOOKS}/payments`, [aFee(1), aFee(2)]);
    expect(textOf(document.querySelector('qz-payments-overview'))).toBe('The overview could not be loaded. Try again');
    press('Try again');
    // A new try begins with the payments; their summaries have to wait for that answer.
    expect(allSent()).toEqual([`GET ${BOOKS}/payments`]);
  });

  it('goes on without a fee that another manager has deleted', () => {
    open([aFee(1), aFee(2)]);
    summarise(1, 4, 10);
    refuse(`GET ${BOOKS}/payments/2/summary`, 404);
    // This time fee 2 is gone from the list, so the overview starts over with what is left and
    // asks for the summary of fee 1 once more.
    answer(`GET ${BOOKS}/payments`, [aFee(1)]);
    summarise(1, 4, 10);
    expect(textsOf('.balance p')).toEqual(['$6.00', '$4.00']);
    expect(textsOf('#payments-list .words')).toEqual(['Fee 1']);
  });

  // A comma counts as a decimal sign, so '1250,5' is 1250.5. Undefined marks what is refused:
  // '1,000' gets an error instead of being taken for 1 or for 1000.
  it.each([
    ['20,00', 20],
    ['1250,5', 1250.5],
    ['0.99', 0.99],
    ['1,000', undefined],
    ['1.000,50', undefined],
    ['24-', undefined],
  ])('reads "%s" in a field for money as %s', (typed, amount) => {
    open([aFee(1)]);
    press('Fee 1');
    press('Edit');
    fill('Amount', typed);
    // Material shows a field's error once the field has been touched, hence the blur.
    field('Amount').dispatchEvent(new Event('blur'));
    TestBed.tick();
    expect(textsOf('mat-error')).toEqual(amount === undefined ? ['Enter an amount such as 1250 or 1250.50.'] : []);
    expect(control('Save').disabled).toBe(amount === undefined);
    if (amount === undefined) return;
    press('Save');
    // Saving reads the payments first, and the change is posted after that answer. That the stored
    // currency differs by then doesn't alter the typed amount.
    answer(`GET ${BOOKS}/payments`, [aFee(1, { currency: USD })]);
    expect(sent(`POST ${BOOKS}/payments/1`).request.body).toMatchObject({ amount });
  });

  it('adds a fee that was stored after its answer got lost once more only when asked to', () => {
    // `tour` and `late` are alike in name and amount, so the id alone tells the new fee from the
    // one that was there before.
    const [tour, late, jersey] = [aFee(1, { name: 'Tour' }), aFee(2, { name: 'Tour' }), aFee(3, { name: 'Jersey' })];
    open([tour]);
    addFee('Tour');
    answer(`GET ${BOOKS}/payments`, [tour]);
    refuse(`POST ${BOOKS}/payments`, 504);
    // The list doesn't have the lost fee yet, so whether it was stored stays open while another
    // one, Jersey, is added.
    answer(`GET ${BOOKS}/payments`, [tour]);
    fill('Payment Name', 'Jersey');
    press('Save');
    answer(`GET ${BOOKS}/payments`, [tour]);
    answer(`POST ${BOOKS}/payments`, jersey);
    addFee('Tour');
    // Now fee 2 turns up. It fits the earlier attempt, so the page says so and holds the post back
    // until Save is pressed again.
    answer(`GET ${BOOKS}/payments`, [tour, late, jersey]);
    expect(textOf()).toContain('“Tour” ($10.00) was saved after all.');
    expect(textsOf('#payments-list .words')).toEqual(['Jersey', 'Tour', 'Tour']);
    expect(allSent()).not.toContain(`POST ${BOOKS}/payments`);
    press('Save');
    answer(`GET ${BOOKS}/payments`, [tour, late, jersey]);
    sent(`POST ${BOOKS}/payments`);
  });

  it('corrects a fee that was stored although its answer got lost, also when that of the correction does', () => {
    open([]);
    addFee('Tuor');
    answer(`GET ${BOOKS}/payments`, []);
    refuse(`POST ${BOOKS}/payments`, 504);
    // A round begins with the read that follows a lost answer. Two more reads follow Save, and
    // then the correction goes to the address of the stored fee 1, not to that for new fees.
    const correct = (stored: Payment) => {
      answer(`GET ${BOOKS}/payments`, [stored]);
      press('Save');
      answer(`GET ${BOOKS}/payments`, [stored]);
      answer(`GET ${BOOKS}/payments`, [stored]);
      return sent(`POST ${BOOKS}/payments/1`);
    };
    fill('Payment Name', 'Tour');
    // The inner call runs first and leaves the request that is then refused. In the second round
    // the list has the corrected name already, so that correction was stored although its answer
    // got lost too.
    refuse(correct(aFee(1, { name: 'Tuor' })), 504);
    answer(correct(aFee(1, { name: 'Tour' })), aFee(1, { name: 'Tour' }));
    expect(textsOf('#payments-list .words')).toEqual(['Tour']);
  });

  it('asks before a fee that was stored although its answer got lost becomes another one', () => {
    open([]);
    addFee('Tour');
    answer(`GET ${BOOKS}/payments`, []);
    refuse(`POST ${BOOKS}/payments`, 504);
    answer(`GET ${BOOKS}/payments`, [aFee(1, { name: 'Tour' })]);
    fill('Payment Name', 'Jersey');
    fill('Amount', '30');
    press('Save');
    answer(`GET ${BOOKS}/payments`, [aFee(1, { name: 'Tour' })]);
    // Both name and amount differ from what was stored, unlike in the test before, where a name
    // was put right. The page therefore asks before it posts.
    expect(textOf()).toContain('“Tour” ($10.00) was saved after all. Save again only to add one more.');
    press('Save');
    answer(`GET ${BOOKS}/payments`, [aFee(1, { name: 'Tour' })]);
    // Goes to the address for new fees, so the stored Tour stays untouched.
    expect(sent(`POST ${BOOKS}/payments`).request.body).toMatchObject({ name: 'Jersey', amount: 30 });
  });

  it('keeps what was typed into a fee that another manager has deleted until its form is closed', () => {
    open([aFee(1)]);
    press('Fee 1');
    press('Edit');
    fill('Payment Name', 'Typed');
    press('Save');
    // The list read before the save lacks the fee already, yet the change is posted; the 404 then
    // settles that it is gone.
    answer(`GET ${BOOKS}/payments`, []);
    refuse(`POST ${BOOKS}/payments/1`, 404);
    answer(`GET ${BOOKS}/payments`, []);
    expect(field('Payment Name').value).toBe('Typed');
    // Cancel ends the editing, and with it the reason for the row to stay in the list.
    press('Cancel');
    expect(textOf()).toContain('You have no active payments.');
  });

  it('keeps the open form of a fee that the search hides', () => {
    open([aFee(1), aFee(2)]);
    press('Fee 1');
    press('Edit');
    fill('Description', 'Typed');
    fill('Search', 'Fee 2');
    // The match comes first and the row with the form is added after it, though the search doesn't
    // find it.
    expect(textsOf('#payments-list .words')).toEqual(['Fee 2', 'Fee 1']);
    expect(field('Description').value).toBe('Typed');
    press('Cancel');
    expect(textsOf('#payments-list .words')).toEqual(['Fee 2']);
  });

  it('shows no new fee as the only one, and none of another team', () => {
    open();
    // The payments could not be loaded, so the event brings a notice but no row: a single fee
    // would look like the whole list.
    created('herons', aFee(2));
    expect([textsOf('.good'), textsOf('#payments-list .words')]).toEqual([['“Fee 2” was saved.'], []]);
    // The event has made the page ask for the payments again. With the row in view the notice
    // goes.
    answer(`GET ${BOOKS}/payments`, [aFee(1), aFee(2)]);
    created('hawks', aFee(3));
    expect([textsOf('.good'), textsOf('#payments-list .words')]).toEqual([[], ['Fee 1', 'Fee 2']]);
  });

  it('sends an edited fee back as it came, and turns to the page of its new name', async () => {
    // `unknown` is no field of the type; it has to come back to the server all the same.
    const fee = { ...aFee(0, { has_transactions: true, currency: USD, frequency: 'weekly' }), unknown: 1 };
    // Eleven fees, one more than a page holds. Raising each id by one leaves the names as they
    // are, so Fee 0 has the id 1.
    open(
      [fee, ...Array.from({ length: 10 }, (_, index) => aFee(index + 10))].map((one) => ({ ...one, id: one.id + 1 })),
    );
    press('Fee 0');
    press('Delete');
    // The fee has transactions, so pressing Delete must not send the request.
    expect(allSent()).not.toContain(`DELETE ${BOOKS}/payments/1`);
    press('Edit');
    const form = document.querySelector('#payments-list form') as HTMLElement;
    // Transactions also lock the amount and the currency. The select takes its disabled state over
    // a little later, hence the wait below.
    expect(field('Amount', form).disabled).toBe(true);
    await vi.waitFor(() => expect(textsOf('mat-select[aria-disabled=true]', form)).toEqual(['USD']));
    fill('Payment Name', ' Zamboni ', form);
    press('Save', form);
    // A description has been stored meanwhile. The form didn't touch it, so the request has to
    // carry the new one, along with the trimmed name.
    answer(`GET ${BOOKS}/payments`, [{ ...fee, id: 1, description: 'Bring skates.' }]);
    const request = sent(`POST ${BOOKS}/payments/1`);
    expect(answer(request, request.request.body)).toEqual({
      ...fee,
      id: 1,
      name: 'Zamboni',
      description: 'Bring skates.',
      frequency: 'one_time',
    });
    // Zamboni sorts last of eleven, at position 10, and 10 / 10 is the second page, where it is
    // alone.
    expect(textsOf('#payments-list .words')).toEqual(['Zamboni']);
  });

  it('keeps a bare due day west of Greenwich, until it is cleared', () => {
    // In May, Toronto is four hours behind UTC, so its midnight is 04:00 UTC. Read as midnight
    // UTC, the bare day would show as April 30 there.
    vi.stubEnv('TZ', 'America/Toronto');
    open([aFee(1, { due_date: '2026-05-01' })]);
    press('Fee 1');
    expect(textsOf('#payments-list dd')).toContain('May 1, 2026');
    press('Edit');
    press('Save');
    const stored = [aFee(1, { due_date: '2026-05-01' })];
    answer(`GET ${BOOKS}/payments`, stored);
    const request = sent(`POST ${BOOKS}/payments/1`);
    expect(request.request.body).toMatchObject({ due_date: '2026-05-01T04:00:00.000Z' });
    // A refusal leaves the form open, so the same edit can go on to clear the date.
    refuse(request, 409);
    press('Clear Due Date');
    press('Save');
    answer(`GET ${BOOKS}/payments`, stored);
    // The cleared date is sent as null instead of being left out.
    expect(sent(`POST ${BOOKS}/payments/1`).request.body).toMatchObject({ due_date: null });
  });

  it('shows in an open form what a save would send, when the fee changes meanwhile', () => {
    open([aFee(1)]);
    press('Fee 1');
    press('Edit');
    const becomes = (fields: Partial<Payment>) => {
      const record = aFee(1, fields);
      TestBed.inject(ApplicationEvents).announce('qz.payments.payment.edited', { teamToken: 'herons', record });
      TestBed.tick();
      return [field('Payment Name').value, field('Amount').value];
    };
    fill('Payment Name', 'Typed');
    // The typed name stays, while the amount, which nobody has touched, follows the stored fee.
    expect(becomes({ amount: 20 })).toEqual(['Typed', '20']);
    fill('Amount', '999');
    // A fee with transactions has a fixed amount, so the typed 999 gives way to the stored 20,
    // which is also what the save sends.
    expect(becomes({ amount: 20, has_transactions: true })).toEqual(['Typed', '20']);
    press('Save');
    answer(`GET ${BOOKS}/payments`, [aFee(1, { amount: 20, has_transactions: true })]);
    expect(sent(`POST ${BOOKS}/payments/1`).request.body).toMatchObject({ name: 'Typed', amount: 20 });
  });

  // After a 500 the change may have been stored, after a 409 it was not. Just the first leads to a
  // warning and to new reads of payments and transactions.
  it.each([
    [500, true],
    [409, false],
  ])('after a save that failed with %i, warns and reads the books again: %s', (status, isInDoubt) => {
    open([aFee(1)]);
    // Answers the overview's request, so that it doesn't turn up among those that are counted at
    // the end.
    summarise(1, 0, 10);
    press('Fee 1');
    press('Edit');
    press('Save');
    answer(`GET ${BOOKS}/payments`, [aFee(1)]);
    refuse(`POST ${BOOKS}/payments/1`, status);
    expect(textOf().includes('This may have been saved all the same.')).toBe(isInDoubt);
    expect(allSent()).toEqual(isInDoubt ? [`GET ${BOOKS}/payments`, `GET ${BOOKS}/transactions`] : []);
  });

  it('adds its processing fee to what was paid by card', () => {
    open(
      [],
      [
        { id: 1, amount: 20, fee_amount: 1.58 },
        { id: 2, amount: 20, fee_amount: null },
      ],
    );
    // 20 + 1.58 makes 21.58; a fee of null adds nothing.
    expect(textsOf('[aria-label=Transactions] .amount')).toEqual(['21.58', '20.00']);
  });

  it('books what was typed for the player who is chosen last', () => {
    // Answers with an invoice for each of two players, so that the choice of player matters. It is
    // used again whenever the page reads what is owed anew.
    const owe = (amount: number) =>
      answer(`GET ${BOOKS}/payments/1/invoices`, [
        anInvoice({ payment_id: 1, amount }),
        anInvoice({ payment_id: 1, amount, member_id: 13, member_name: 'Kim' }),
      ]);
    open([aFee(1)]);
    press('New Transaction');
    choose('Payment', 'Fee 1');
    owe(20);
    choose('Player', 'Sam');
    answer('GET team/herons/memberships/12/users', [{ id: 5 }, { id: 6, name: 'Ann' }]);
    choose('Paid By', 'Ann');
    choose('Currency', 'CAD');
    fill('Amount', '7');
    // Another player undoes what was typed for the first: the amount is back at the 20 that Kim
    // owes, and Save waits until Kim's users have come.
    choose('Player', 'Kim');
    expect(field('Amount').value).toBe('20');
    expect(control('Save').disabled).toBe(true);
    answer('GET team/herons/memberships/13/users', [{ id: 8 }]);
    fill('Amount', '5');
    TestBed.inject(ApplicationEvents).announce('qz.payments.payment.edited', { teamToken: 'herons', record: aFee(1) });
    TestBed.tick();
    // The edited fee makes the page read the invoices again, and Save is held back until they are
    // there. The typed 5 outlasts this, as the booking below shows.
    expect(control('Save').disabled).toBe(true);
    owe(18);
    const paid = { payment_id: 1, member_id: 13, amount: 5, processed_by: 'cash', created_at: '2026-05-02T12:00:00Z' };
    // A save reads the transactions first, so the ones given here are what the page knows before
    // it books.
    const save = (...stored: object[]) => {
      press('Save');
      answer(`GET ${BOOKS}/transactions`, stored);
    };
    const book = () => sent(`POST ${BOOKS}/payments/1/memberships/13/transactions/cash`);
    // Transaction 1 looks just like the coming booking but is there beforehand, so it can't be
    // taken for it later.
    save({ ...paid, id: 1 });
    const booking = book();
    expect(booking.request.body).toMatchObject({ amount: 5, currency: 'CAD', member_name: 'Kim', paid_by: 8 });
    refuse(booking, 504);
    owe(18);
    answer(`GET ${BOOKS}/transactions`, []);
    save({ ...paid, id: 1 });
    refuse(book(), 409);
    answer(`GET ${BOOKS}/transactions`, [
      { ...paid, id: 1 },
      { ...paid, id: 2, amount: 6 },
    ]);
    expect(textsOf('[aria-label=Transactions] .amount')).toEqual(['5.00', '6.00']);
    owe(18);
    // Transaction 3 is new and fits the booking whose answer got lost, so the page reports it and
    // posts nothing.
    save({ ...paid, id: 1 }, { ...paid, id: 3 });
    expect(textOf()).toContain('The payment of 5.00 from May 2, 2026 was saved after all.');
    answer(`GET ${BOOKS}/transactions`, []);
    owe(18);

    press('Save');
    // The read before the booking fails, and the booking goes out even so. With no list from
    // before to compare with, the page can say later just that a payment may be this one.
    refuse(`GET ${BOOKS}/transactions`, 503);
    refuse(book(), 504);
    owe(18);
    answer(`GET ${BOOKS}/transactions`, []);
    save({ ...paid, id: 3 }, { ...paid, id: 1, created_at: '2026-04-01T12:00:00Z' });
    expect(textOf()).toContain(
      'The payment of 5.00 from May 2, 2026 may be this one. Save again only to add one more.',
    );
    answer(`GET ${BOOKS}/payments/1/invoices`, [anInvoice({ payment_id: 1 })]);
    expect(textOf()).toContain('This player owes nothing more.');
  });

  it('says that a payment was saved until the table shows its row, and shows no deleted one again', () => {
    const earlier = Array.from({ length: 11 }, (_, id) => ({
      id,
      amount: id,
      processed_by: 'cash' as const,
      created_at: '2026-05-01T12:00:00Z',
    }));
    const amounts = () => textsOf('[aria-label=Transactions] .amount');
    open([aFee(1)], earlier);
    press('New Transaction');
    choose('Payment', 'Fee 1');
    answer(`GET ${BOOKS}/payments/1/invoices`, [anInvoice({ payment_id: 1, amount: 20 })]);
    choose('Player', 'Sam');
    answer('GET team/herons/memberships/12/users', [{ id: 5 }]);
    choose('Currency', 'CAD');
    press('Save');
    // This answer is held back on purpose: it was asked for before transaction 0 was deleted and
    // still contains it, yet the row must not return.
    const askedBefore = sent(`GET ${BOOKS}/transactions`);
    press('0.00');
    press('Delete Transaction');
    answer(`DELETE ${BOOKS}/transactions/0`, {});
    answer(askedBefore, earlier);
    expect(amounts()[0]).toBe('1.00');
    const byOthers = { ...earlier[0], id: 12, amount: 12 };
    answer(`GET ${BOOKS}/transactions`, [...earlier.slice(1), byOthers]);

    const booked = { id: 13, amount: 20, currency: CAD, created_at: '2026-05-02T12:00:00Z' };
    answer(`POST ${BOOKS}/payments/1/memberships/12/transactions/cash`, booked);
    expect(textsOf('.good')).toEqual(['The payment of $20.00 was saved.']);
    // Twelve rows by now: the ten left of the earlier ones, that of another manager and the booked
    // one. The last two are on the second page, so the notice stays until Next is pressed.
    answer(`GET ${BOOKS}/transactions`, [...earlier.slice(1), byOthers, booked]);
    expect(textsOf('.good')).toEqual(['The payment of $20.00 was saved.']);
    press('Next');
    expect([textsOf('.good'), amounts()]).toEqual([[], ['12.00', '$20.00']]);
  });

  it('says that a fee was saved if the search hides it', () => {
    open([aFee(1)]);
    fill('Search', 'fee');
    addFee('Tour');
    answer(`GET ${BOOKS}/payments`, [aFee(1)]);
    answer(`POST ${BOOKS}/payments`, aFee(2, { name: 'Tour' }));
    // The search for “fee” finds Fee 1 in spite of the capital but not Tour, so the notice is the
    // one sign of the save.
    expect([textsOf('.good'), textsOf('#payments-list .words')]).toEqual([['“Tour” was saved.'], ['Fee 1']]);
  });

  it.each([
    ['although the answer got lost', 504],
    ['by another manager', 404],
  ])('drops a fee that was deleted %s', (_, status) => {
    open([aFee(1)]);
    press('Fee 1');
    press('Delete');
    refuse(`DELETE ${BOOKS}/payments/1`, status);
    // A 504 leaves open whether the fee was deleted, so the list is read again; a 404 already says
    // that it is gone.
    if (status === 504) answer(`GET ${BOOKS}/payments`, []);
    expect(textOf()).toContain('You have no active payments.');
  });

  // `window.open` returns null when the browser blocks the window. The alert is due just then, and
  // not when there is no address to open in the first place.
  it.each([
    ['https://cards.test/connect', null, 1],
    ['https://cards.test/connect', {}, 0],
    [null, null, 0],
  ])('connecting at %s, given the window %o, alerts %i times', (authorize_url, opened, alerts) => {
    vi.spyOn(window, 'open').mockReturnValue(opened as Window | null);
    const alert = vi.spyOn(window, 'alert').mockReturnValue();
    open([]);
    press('Processors');
    expect(allSent()).toEqual([`GET ${BOOKS}/processors`]);
    press('Connect To Stripe');
    answer(`GET ${BOOKS}/stripe/connect`, { authorize_url });
    expect(alert).toHaveBeenCalledTimes(alerts);
  });
});
