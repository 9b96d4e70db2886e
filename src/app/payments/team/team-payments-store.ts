/*
 * Reads a team's fees, transactions and player groups, and carries out the changes managers make
 * to the first two. A successful save is announced as an application event, and the listeners set
 * up in the constructor put the announced record into the lists, so a save begun elsewhere arrives
 * by the same path. Creations also pass through addingOnce, which compares what is sent with what
 * is stored. Failures that leave the outcome open make the store read its lists again.
 */
import { Injectable, inject } from '@angular/core';
import { MonoTypeOperatorFunction, NEVER, Observable, catchError, map, switchMap, tap } from 'rxjs';
import { paymentCreated, paymentEdited } from '../../core/analytics/analytics-events';
import { wireTime } from '../../core/dates/dates';
import { ApplicationEventMap, ApplicationEvents, listenTo } from '../../core/events/application-events';
import { Failure } from '../../core/failures/failure';
import { withRecord, withoutRecord } from '../../core/loading/list-changes';
import { readList } from '../../core/loading/read';
import { Draft } from '../../core/requests/record-list';
import { TeamRepository } from '../../team/team-repository';
import { TeamStore } from '../../team/team-store';
import { addingOnce } from '../adding-once';
import { bookkeepingEvents } from '../announcements';
import { MembershipInvoice, invoiceKey } from '../membership-invoice';
import { money } from '../money';
import { Payment, paymentEnforcementChoices, paymentFrequencyChoices } from '../payment';
import { dateOf, mediumDate } from '../payment-dates';
import { ManualMethod, ManualTransactionRequest, PaymentTransaction } from '../payment-transaction';
import { PaymentsService } from '../payments-service';
import { UserFeesDataService } from '../user-fees-data-service';
import { PaymentAnalytics } from './payment-analytics';

/**
 * The union of the names in bookkeepingEvents, so that follow accepts no other event.
 */
type Change = (typeof bookkeepingEvents)[number];
/**
 * The two ids that say which member's share of which fee is meant; a whole MembershipInvoice fits
 * too.
 */
type Invoice = Pick<MembershipInvoice, 'payment_id' | 'member_id'>;

/** Every fee is sent with these: no screen offers others. */
const TERMS = {
  frequency: paymentFrequencyChoices[0].value,
  enforcement_requirement: paymentEnforcementChoices[0].value,
};

/**
 * Given to saveEdits as fields that belong together: an amount means little without its currency.
 */
const AMOUNT = [['amount', 'currency']] as const;

/** The service may answer with a day alone, but wants the moment at which that day begins here. */
function withDueTime(fee: Payment): Payment {
  // A fee without a due date comes back as it is. Otherwise a copy is made, so the record in the
  // list stays untouched.
  const due = dateOf(fee.due_date);
  return due ? { ...fee, due_date: wireTime(due) } : fee;
}

/** What the sections of a team's payments page share. Its lists also follow saves that began on an earlier visit. */
@Injectable()
export class TeamPaymentsStore {
  private readonly service = inject(PaymentsService);
  private readonly teams = inject(TeamRepository);
  private readonly events = inject(ApplicationEvents);
  private readonly analytics = inject(PaymentAnalytics);
  /**
   * This list belongs to UserFeesDataService; the store only asks it to reload.
   */
  private readonly ownInvoices = inject(UserFeesDataService).invoices;

  readonly teamToken = inject(TeamStore).token;
  private readonly paymentList = this.service.payments(this.teamToken);
  private readonly transactionList = this.service.transactions(this.teamToken);

  readonly payments = readList(() => this.paymentList.all());
  readonly transactions = readList(() => this.transactionList.all());
  readonly playerGroups = readList(() => this.teams.playerGroups(this.teamToken));

  private readonly addPayment = addingOnce<Draft<Payment>, Payment>({
    read: () => this.paymentList.all(),
    // Currencies are compared by code, because objects from separate answers are never identical.
    // “Kit” at 25 USD matches a stored “Kit” at 25 USD, but not one at 25 EUR. Two fees without a
    // currency count as equal in this respect.
    isSame: (sent, other) =>
      sent.name === other.name &&
      sent.amount === other.amount &&
      sent.currency?.iso4217_code === other.currency?.iso4217_code,
    nameOf: ({ name, amount, currency }) => `“${name}” (${money(amount, currency?.symbol)})`,
    // The same event as after an ordinary creation, so the listeners need not know that the record
    // was found rather than just saved.
    found: (record) => this.events.announce('qz.payments.payment.created', { teamToken: this.teamToken, record }),
  });
  private readonly bookTransaction = addingOnce<Invoice & Partial<PaymentTransaction>, PaymentTransaction>({
    read: () => this.transactionList.all(),
    // A card payment can have the same invoice and amount as the one booked by hand. If 40 was
    // paid through Stripe, a manual booking of 40 must not be taken for it.
    isSame: (sent, other) =>
      invoiceKey(sent) === invoiceKey(other) && sent.amount === other.amount && other.processed_by !== 'stripe',
    nameOf: ({ amount, currency, created_at }) =>
      `The payment of ${money(amount, currency?.symbol)} from ${mediumDate(created_at)}`,
    found: (record) => this.events.announce('qz.payments.transaction.added', { teamToken: this.teamToken, record }),
  });

  constructor() {
    this.follow('qz.payments.payment.created', (payment) => {
      this.payments.update(withRecord(payment));
      // One record cannot make up for a list whose last read failed, so the whole list is read
      // again.
      if (this.payments.failure()) this.payments.reload();
    });
    this.follow('qz.payments.payment.edited', (payment) => this.payments.update(withRecord(payment)));
    this.follow('qz.payments.payment.deleted', (payment) => this.payments.update(withoutRecord(payment)));
    this.follow('qz.payments.transaction.added', (transaction) => {
      // The new record shows at once; the reread that follows brings what the booking changed in
      // fees and invoices.
      this.transactions.update(withRecord(transaction));
      this.readAgain();
    });
    this.follow('qz.payments.transaction.deleted', (transaction) => {
      this.transactions.update(withoutRecord(transaction));
      this.readAgain();
    });
  }

  /** Listens to changes of this team's books for as long as its caller lives. */
  follow<C extends Change>(change: C, take: (record: ApplicationEventMap[C]['record']) => void): void {
    // The events come from the whole application, so a save for a team visited earlier can still
    // arrive here. Comparing tokens keeps it out of this team's lists.
    listenTo(change, ({ teamToken, record }) => teamToken === this.teamToken && take(record));
  }

  /**
   * For requests about some fees, which fail if another manager has deleted one. That fee then leaves the list, and the
   * request never ends: whoever follows the list asks again.
   */
  unlessGone<T>(asked: readonly Pick<Payment, 'id'>[], request: Observable<T>): Observable<T> {
    return request.pipe(
      catchError((failure: unknown) =>
        this.paymentList.all().pipe(
          switchMap((stored) => {
            // Asked about fees 3 and 5 while the service stores 3 and 8, this finds 5.
            const gone = asked.filter(({ id }) => !stored.some((fee) => fee.id === id));
            // All fees still exist, so the failure has another cause and goes on to the caller. If
            // the reread itself fails, the caller gets that failure instead.
            if (gone.length === 0) throw failure;
            for (const fee of gone) this.payments.update(withoutRecord(fee));
            // Ending with an error or an empty result would show the caller something about a fee
            // that is no longer there. Since the list has just changed, a read whose params depend
            // on it starts afresh and drops this one.
            return NEVER;
          }),
        ),
      ),
    );
  }

  /** `form` is any object that stands for this fee's form: the same for all attempts to save it. */
  createPayment(payment: Draft<Payment>, form: object): Observable<Payment> {
    // TERMS comes last in the spread and so wins over values of the same name in the payment. The
    // request is not subscribed to here but handed to addPayment below.
    const creation = this.paymentList.save({ ...payment, ...TERMS }, this.payments).pipe(
      this.rereadingIfOutdated(),
      tap((record) => {
        this.analytics.recordPayment(paymentCreated, record);
        this.events.announce('qz.payments.payment.created', { teamToken: this.teamToken, record });
      }),
    );
    // Decides whether a fee stored for this form is edited instead of a second one being added.
    // With “Kit” at 25 stored, sending “Kit” at 30 or “Shirts” at 25 edits it, while “Trip” at 80
    // returns undefined and counts as a fee of its own.
    return this.addPayment(form, payment, creation, (stored) =>
      // If both name and amount differ, the person may mean the next fee.
      stored.name === payment.name || stored.amount === payment.amount
        ? this.savePayment(stored, payment, form)
        : undefined,
    );
  }

  /**
   * Hands saveEdits three states: the fee as it was opened, the fee as it should become, and the
   * fee as the service has it now. The changes may be partial; fields they lack keep their opened
   * value.
   */
  savePayment(stored: Payment, changes: Partial<Payment>, form: object): Observable<Payment> {
    const opened = withDueTime(stored);
    const edited = { ...opened, ...changes };
    const edits = { opened, edited, form, together: AMOUNT, lists: ['player_groups'] as const, always: TERMS };
    // Converted like the opened fee, so that a day alone and the moment at which it begins do not
    // look like a change. If there is no newest fee, that passes through unconverted.
    const newest = this.paymentList.newest(stored).pipe(map((now) => now && withDueTime(now)));
    return this.paymentList.saveEdits(edits, newest).pipe(
      this.rereadingIfOutdated(),
      tap((record) => {
        this.analytics.recordPayment(paymentEdited, record);
        this.events.announce('qz.payments.payment.edited', { teamToken: this.teamToken, record });
      }),
    );
  }

  /**
   * The list loses the fee through the announcement. If another manager was faster, the service's
   * 404 leads to a reread, which removes it as well.
   */
  deletePayment(record: Payment): Observable<void> {
    return this.paymentList.delete(record).pipe(
      this.rereadingIfOutdated(),
      tap(() => {
        this.analytics.recordPayment('Payments: User deleted a Payment', record);
        this.events.announce('qz.payments.payment.deleted', { teamToken: this.teamToken, record });
      }),
    );
  }

  addTransaction(
    invoice: Invoice,
    method: ManualMethod,
    request: ManualTransactionRequest,
  ): Observable<PaymentTransaction> {
    const booking = this.service.createManualTransaction(this.teamToken, invoice, method, request).pipe(
      this.rereadingIfOutdated(),
      tap((record) => {
        this.events.announce('qz.payments.transaction.added', { teamToken: this.teamToken, record });
        this.analytics.recordTransactionAdded(method, record);
      }),
    );
    // Attempts are told apart by invoice, not by form as in createPayment, so a second try from a
    // reopened form still counts as the same booking. The middle argument carries just the fields
    // that isSame compares.
    return this.bookTransaction(invoiceKey(invoice), { ...invoice, amount: request.amount }, booking);
  }

  deleteTransaction(record: PaymentTransaction): Observable<void> {
    return this.transactionList.delete(record).pipe(
      this.rereadingIfOutdated(),
      tap(() => {
        this.events.announce('qz.payments.transaction.deleted', { teamToken: this.teamToken, record });
        this.analytics.recordTransactionDeleted(record);
      }),
    );
  }

  /** Reads the lists again after a save that may have been stored, or whose record another manager has deleted. */
  private rereadingIfOutdated<T>(): MonoTypeOperatorFunction<T> {
    // This only watches: the failure still reaches the caller, who has to show it.
    return tap({
      error: ({ kind, status }: Failure) => {
        if (kind === 'unclear' || status === 404) this.readAgain();
      },
    });
  }

  /** Other managers keep the same books, and only the service knows whether a fee has transactions now. */
  private readAgain(): void {
    // The player groups are not among these lists and keep what was read before.
    for (const list of [this.transactions, this.payments, this.ownInvoices]) list.reload();
  }
}
