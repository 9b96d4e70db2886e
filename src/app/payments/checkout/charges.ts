import { Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, Observable, ObservableInput, firstValueFrom, from, fromEvent, of, switchMap, timeout } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import { userCompletedPayment } from '../../core/analytics/analytics-events';
import { ApplicationEvents, listenTo } from '../../core/events/application-events';
import { Failure, failureOf } from '../../core/failures/failure';
import { PersistentStorage } from '../../core/storage/key-value-cache';
import { ToastService } from '../../core/toasts/toast-service';
import { CurrentUser } from '../../identity/current-user';
import { MembershipInvoice, invoiceKey, isPaidAlike } from '../membership-invoice';
import { PaymentTransaction } from '../payment-transaction';
import { PaymentsService } from '../payments-service';
import { UserPaymentRepository } from '../user-payment-repository';
import { CardToken } from './card-checkout';

/** A charge without an answer is `unknown`, and `checking` while the invoices are read again. */
export type ChargeState = 'charging' | 'checking' | 'unknown';

const KEY = 'qz-unanswered-charges';
/** How long a charge may take, in milliseconds. After that it counts as unanswered. */
const PATIENCE = 30_000;
/** How long after a charge the service may still book it, in milliseconds. Later it was never made. */
const LATEST_BOOKING = 120_000;

// `Math.abs`, because the device's clock may have been set back since.
const mayBeBookedYet = (since: number): boolean => Math.abs(Date.now() - since) < LATEST_BOOKING;

const inTime = <T>(answer: ObservableInput<T>): Promise<T> => firstValueFrom(from(answer).pipe(timeout(PATIENCE)));

const isUnclear = (failure: Failure | null): boolean => failure?.kind === 'unclear';

/**
 * The card charges whose outcome isn't known yet. Until it is, their invoices can't be paid again. They are kept for
 * the person who made them, also when they close the page or sign out.
 */
@Injectable({ providedIn: 'root' })
export class Charges {
  private readonly service = inject(PaymentsService);
  private readonly repository = inject(UserPaymentRepository);
  private readonly user = inject(CurrentUser).user;
  private readonly analytics = inject(Analytics);
  private readonly events = inject(ApplicationEvents);
  private readonly toasts = inject(ToastService);
  private readonly storage = inject(PersistentStorage);
  private readonly running = signal<Record<string, 'charging' | 'checking' | undefined>>({});
  /** When each unanswered charge was sent, or given up. */
  private readonly unanswered = signal(this.recall());

  constructor() {
    // Charges from other tabs count here too, until this tab has read the invoices again.
    fromEvent(window, 'storage')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.takeRecalled());
    // The next session reads its invoices anew.
    listenTo('qz.auth.currentuser.unloaded', () =>
      this.running.update((all) => Object.fromEntries(Object.entries(all).filter(([, state]) => state === 'charging'))),
    );
  }

  stateOf(invoice: MembershipInvoice): ChargeState | undefined {
    const isUnanswered = this.ownKey(invoice) in this.unanswered();
    return this.running()[invoiceKey(invoice)] ?? (isUnanswered ? 'unknown' : undefined);
  }

  /** "Ice time", or "Ice time for Ann" when the payer has another name, such as a parent of several players. */
  nameOf({ payment_name, member_name }: MembershipInvoice): string {
    return !member_name || member_name === this.user().name ? payment_name : `${payment_name} for ${member_name}`;
  }

  /** Emits the invoice if the person still owes just that. If not, it tells them, and the lists of invoices follow. */
  stillOwed(invoice: MembershipInvoice): Observable<MembershipInvoice> {
    return this.repository.invoices().pipe(
      switchMap((owed) => {
        const now = owed.find((one) => invoiceKey(one) === invoiceKey(invoice));
        if (now && isPaidAlike(now, invoice)) return of(invoice);
        const name = this.nameOf(invoice);
        if (now) {
          this.events.announce('qz.payments.invoice.changed', now);
          this.toasts.toast(`${name} has changed. Please check it before you pay.`);
        } else this.drop(invoice, `You no longer owe ${name}, so nothing was charged.`);
        return EMPTY;
      }),
    );
  }

  /** Gives the failure to show to the payer, if there is one. The answer may take long. */
  async charge(invoice: MembershipInvoice, card: CardToken): Promise<Failure | null> {
    if (this.stateOf(invoice)) return null;
    const payer = this.user().id;
    const key = this.ownKey(invoice);
    let since = this.remember(key);
    this.mark(invoice, 'charging');
    const answer = firstValueFrom(this.service.createPaymentChargeTransaction(invoice, card)).then(
      () => null,
      failureOf,
    );
    const isInDoubt = await inTime(answer).then(isUnclear, () => true);
    this.mark(invoice, undefined);
    if (isInDoubt) {
      since = this.remember(key);
      if (this.user().id === payer) await this.check(invoice);
    }
    const failure = await answer;
    if (isUnclear(failure) || this.unanswered()[key] !== since) return null;
    this.forget(key);
    if (this.user().id !== payer) return null;
    if (!failure) this.settle(invoice);
    else this.stillOwed(invoice).subscribe({ error: () => undefined }); // the refusal itself is told in any case
    return failure;
  }

  /** For a payer who asks what became of a charge without an answer. */
  async check(invoice: MembershipInvoice): Promise<void> {
    const key = this.ownKey(invoice);
    this.mark(invoice, 'checking');
    const isKnown = await this.findOut(invoice);
    if (this.ownKey(invoice) !== key) return;
    this.mark(invoice, undefined);
    if (!isKnown) this.toasts.toast(`We don't know yet whether ${this.nameOf(invoice)} was paid.`);
  }

  /** Tells what became of a charge without an answer, if that is known by now. */
  async findOut(invoice: MembershipInvoice): Promise<boolean> {
    const key = this.ownKey(invoice);
    const since = this.unanswered()[key];
    const outcome = await this.outcomeOf(invoice).catch(() => 'unknown');
    if (outcome === 'unknown') return false;
    // The charge may have been answered meanwhile.
    if (this.ownKey(invoice) !== key || this.unanswered()[key] !== since) return true;
    this.forget(key);
    const name = this.nameOf(invoice);
    if (outcome === 'paid') this.settle(invoice);
    else if (outcome === 'not owed') this.drop(invoice, `You no longer owe ${name}.`);
    else this.toasts.toast(`${name} was not paid.`);
    return true;
  }

  /** What the service has booked. An invoice that has gone isn't always paid: its fee may have been deleted. */
  private async outcomeOf(invoice: MembershipInvoice): Promise<'paid' | 'not paid' | 'not owed' | 'unknown'> {
    const isSame = (one: MembershipInvoice | PaymentTransaction) => invoiceKey(one) === invoiceKey(invoice);
    // Another tab may have had the answer, or it is too old to be booked now.
    const isOver = !(this.ownKey(invoice) in this.recall());
    const owed = await inTime(this.repository.invoices());
    if (owed.some(isSame)) return isOver ? 'not paid' : 'unknown';
    const payments = await inTime(this.repository.transactions());
    return payments.some(isSame) ? 'paid' : 'not owed';
  }

  private settle(invoice: MembershipInvoice): void {
    this.analytics.record(userCompletedPayment, {
      amount: invoice.amount,
      currency: invoice.currency,
      'member id': invoice.member_id,
      'member name': invoice.member_name,
      'payment id': invoice.payment_id,
      'payment name': invoice.payment_name,
      'team name': invoice.team_name,
      team_token: invoice.team_token,
    });
    this.events.announce('qz.payments.charge.successful', invoice);
    this.toasts.toast(`${this.nameOf(invoice)} is paid. Thank you!`);
  }

  private drop(invoice: MembershipInvoice, news: string): void {
    this.events.announce('qz.payments.invoice.gone', invoice);
    this.toasts.toast(news);
  }

  private mark(invoice: MembershipInvoice, state: 'charging' | 'checking' | undefined): void {
    this.running.update((all) => ({ ...all, [invoiceKey(invoice)]: state }));
  }

  private ownKey(invoice: MembershipInvoice): string {
    return `${this.user().id}/${invoiceKey(invoice)}`;
  }

  private remember(key: string): number {
    const now = Date.now();
    this.storage.put(KEY, { ...this.recall(), [key]: now });
    this.takeRecalled();
    return now;
  }

  private takeRecalled(): void {
    this.unanswered.update((known) => ({ ...known, ...this.recall() }));
  }

  private forget(key: string): void {
    const without = ({ [key]: _, ...others }: Record<string, number>) => others;
    this.storage.put(KEY, without(this.recall()));
    this.unanswered.update(without);
  }

  /** The stored charges that may still be booked. What became of older ones can be seen from the invoices. */
  private recall(): Record<string, number> {
    const all = Object.entries(this.storage.get<Record<string, number>>(KEY) ?? {});
    return Object.fromEntries(all.filter(([, since]) => mayBeBookedYet(since)));
  }
}
