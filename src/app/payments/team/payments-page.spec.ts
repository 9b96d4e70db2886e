import { TestBed } from '@angular/core/testing';
import { allSent, answer, refuse, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { control, field, fill, press, show, textOf, textsOf } from '../../../testing/screen';
import { provideTeam } from '../../../testing/team';
import { ApplicationEvents } from '../../core/events/application-events';
import { Payment, paymentCurrencyChoices } from '../payment';
import { PaymentsPage } from './payments-page';

const BOOKS = 'teams/herons/payments/v2';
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

function open(fees?: Payment[]) {
  TestBed.configureTestingModule({ providers: [provideService(), provideTeam()] });
  show(PaymentsPage);
  answer(`GET ${BOOKS}/transactions`, []);
  answer('GET teams/herons/player_groups', []);
  if (fees) answer(`GET ${BOOKS}/payments`, fees);
  else refuse(`GET ${BOOKS}/payments`);
}

const summarise = (id: number, paid_so_far_amount: number, total_team_payment_amount: number) =>
  answer(`GET ${BOOKS}/payments/${id}/summary`, { paid_so_far_amount, total_team_payment_amount });

function created(teamToken: string, record: Payment) {
  TestBed.inject(ApplicationEvents).announce('qz.payments.payment.created', { teamToken, record });
  TestBed.tick();
}

describe('a team’s payments page', () => {
  beforeEach(() => {
    vi.stubGlobal('matchMedia', () => ({ matches: false, addListener: vi.fn(), removeListener: vi.fn() }));
    Object.assign(Element.prototype, { getAnimations: () => [], scrollIntoView: () => undefined });
  });
  afterEach(() => {
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
  });

  it('adds up each currency by itself, and rounds the cards’ shares', () => {
    open([aFee(1), aFee(2), aFee(3, { currency: USD }), aFee(4), aFee(5)]);
    summarise(1, 7, 1000);
    summarise(2, 14.5, 100);
    summarise(3, 0, 0);
    summarise(4, 7, 1000);
    summarise(5, 0, 0);
    expect(textsOf('.balance p')).toEqual(['$2,071.50 CAD', '$28.50 CAD', '$0.00 USD', '$0.00 USD']);
    press('+2 more');
    expect(textsOf('.share strong')).toEqual(['0%', '15%', '0%', '1%', '%']);
    expect(control('Hide')).toBeDefined();
  });

  it('shows no sums from which a fee is missing', () => {
    open([aFee(1), aFee(2)]);
    summarise(1, 5, 10);
    refuse(`GET ${BOOKS}/payments/2/summary`);
    expect(textOf(document.querySelector('qz-payments-overview'))).toBe('The overview could not be loaded. Try again');
  });

  it('shows no new fee as the only one, and none of another team', () => {
    open();
    created('herons', aFee(2));
    expect(textOf()).not.toContain('Fee 2');
    answer(`GET ${BOOKS}/payments`, [aFee(1), aFee(2)]);
    created('hawks', aFee(3));
    expect(textsOf('#payments-list .words')).toEqual(['Fee 1', 'Fee 2']);
  });

  it('sends an edited fee back as it came, and turns to the page of its new name', () => {
    const fee = { ...aFee(0, { has_transactions: true, frequency: 'weekly' }), unknown: 1 };
    open(
      [fee, ...Array.from({ length: 10 }, (_, index) => aFee(index + 10))].map((one) => ({ ...one, id: one.id + 1 })),
    );
    press('Fee 0');
    press('Edit');
    const form = document.querySelector('#payments-list form') as HTMLElement;
    expect(field('Amount', form).disabled).toBe(true);
    fill('Payment Name', ' Zamboni ', form);
    press('Save', form);
    const request = sent(`POST ${BOOKS}/payments/1`);
    expect(answer(request, request.request.body)).toEqual({ ...fee, id: 1, name: 'Zamboni', frequency: 'one_time' });
    expect(textsOf('#payments-list .words')).toEqual(['Zamboni']);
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
    expect(becomes({ amount: 20 })).toEqual(['Typed', '20']);
    fill('Amount', '999');
    expect(becomes({ amount: 20, has_transactions: true })).toEqual(['Typed', '20']);
    press('Save');
    expect(sent(`POST ${BOOKS}/payments/1`).request.body).toMatchObject({ name: 'Typed', amount: 20 });
  });

  it.each([
    [504, true],
    [409, false],
  ])('after a save that failed with %i, warns and reads the books again: %s', (status, isInDoubt) => {
    open([aFee(1)]);
    summarise(1, 0, 10);
    press('Fee 1');
    press('Edit');
    press('Save');
    refuse(`POST ${BOOKS}/payments/1`, status);
    expect(textOf().includes('This may have been saved all the same.')).toBe(isInDoubt);
    expect(allSent()).toEqual(isInDoubt ? [`GET ${BOOKS}/payments`, `GET ${BOOKS}/transactions`] : []);
  });

  it('drops a fee that was deleted although the answer got lost', () => {
    open([aFee(1)]);
    press('Fee 1');
    press('Delete');
    refuse(`DELETE ${BOOKS}/payments/1`, 504);
    answer(`GET ${BOOKS}/payments`, []);
    expect(textOf()).toContain('You have no active payments.');
  });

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
