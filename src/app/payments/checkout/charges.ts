import { Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, firstValueFrom, fromEvent, timeout } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import { userCompletedPayment } from '../../core/analytics/analytics-events';
import { ApplicationEvents, listenTo } from '../../core/events/application-events';
import { Failed, isRefusal } from '../../core/requests/failure';
import { PersistentStorage } from '../../core/storage/key-value-cache';
import { ToastService } from '../../core/toasts/toast-service';
import { CurrentUser } from '../../identity/current-user';
import { MembershipInvoice, invoiceKey } from '../membership-invoice';
import { PaymentTransaction } from '../payment-transaction';
import { PaymentsService } from '../payments-service';
import { UserPaymentRepository } from '../user-payment-repository';
import { CardToken } from './card-checkout';

/** A charge without an answer is `unknown`, and `checking` while the invoices are read again. */
export type ChargeState = 'charging' | 'checking' | 'unknown';

const KEY = 'qz-unanswered-charges';
/** What has no answer by then counts as unanswered, in milliseconds. */
const PATIENCE = 30_000;
/** A charge that the invoices don't show so long after that was never made. */
const LATEST_BOOKING = 120_000;

// A clock that was set anew must hold up nobody.
const mayBeBookedYet = (since: number): boolean => Math.abs(Date.now() - since) < LATEST_BOOKING;

const inTime = <T>(answer: Observable<T>): Promise<T> => firstValueFrom(answer.pipe(timeout(PATIENCE)));

/**
 * The card charges whose outcome is open: until one is settled, its invoice can't be paid. They outlast the screen, and
 * for whoever made them also the page and the session.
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
  /** When each was sent, or its answer given up. */
  private readonly unanswered = signal(this.recall());

  constructor() {
    // Those of other tabs count here as well, until this one has read the invoices again.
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

  /** "Ice time", or "Ice time for Ann" when somebody else pays for her: that may be a parent of several. */
  nameOf({ payment_name, member_name }: MembershipInvoice): string {
    return !member_name || member_name === this.user().name ? payment_name : `${payment_name} for ${member_name}`;
  }

  /** Gives the failure that the payer has to be told, if there is one. */
  async charge(invoice: MembershipInvoice, card: CardToken): Promise<Failed | null> {
    if (this.stateOf(invoice)) return null;
    const payer = this.user().id;
    const key = this.ownKey(invoice);
    this.remember(key);
    this.mark(invoice, 'charging');
    const failure = await inTime(this.service.createPaymentChargeTransaction(invoice, card)).then(
      () => null,
      (reason: unknown) => ({ reason }),
    );
    const isAnswered = !failure || isRefusal(failure.reason);
    if (isAnswered) this.forget(key);
    else this.remember(key);
    this.mark(invoice, undefined);
    if (this.user().id !== payer) return null;
    if (!failure) this.settle(invoice);
    else if (isAnswered) return failure;
    else await this.check(invoice);
    return null;
  }

  /** Finds out what became of a charge without an answer. */
  async check(invoice: MembershipInvoice): Promise<void> {
    const key = this.ownKey(invoice);
    this.mark(invoice, 'checking');
    const outcome = await this.outcomeOf(invoice).catch(() => 'unknown');
    if (this.ownKey(invoice) !== key) return;
    if (outcome !== 'unknown') this.forget(key);
    this.mark(invoice, undefined);
    const name = this.nameOf(invoice);
    if (outcome === 'paid') this.settle(invoice);
    else if (outcome === 'not owed') this.drop(invoice, `You no longer owe ${name}.`);
    else if (outcome === 'not paid') this.toasts.toast(`${name} was not paid.`);
    else this.toasts.toast(`We don't know yet whether ${name} was paid.`);
  }

  /** An invoice also goes when its fee is deleted: only the payments tell that it was paid. */
  private async outcomeOf(invoice: MembershipInvoice): Promise<'paid' | 'not paid' | 'not owed' | 'unknown'> {
    const isSame = (one: MembershipInvoice | PaymentTransaction) => invoiceKey(one) === invoiceKey(invoice);
    // It may have been answered in another tab.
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
    this.drop(invoice, `${this.nameOf(invoice)} is paid. Thank you!`);
  }

  private drop(invoice: MembershipInvoice, news: string): void {
    this.events.announce('qz.payments.charge.successful', invoice);
    this.toasts.toast(news);
  }

  private mark(invoice: MembershipInvoice, state: 'charging' | 'checking' | undefined): void {
    this.running.update((all) => ({ ...all, [invoiceKey(invoice)]: state }));
  }

  private ownKey(invoice: MembershipInvoice): string {
    return `${this.user().id}/${invoiceKey(invoice)}`;
  }

  private remember(key: string): void {
    this.storage.put(KEY, { ...this.recall(), [key]: Date.now() });
    this.takeRecalled();
  }

  private takeRecalled(): void {
    this.unanswered.update((known) => ({ ...known, ...this.recall() }));
  }

  private forget(key: string): void {
    const without = ({ [key]: _, ...others }: Record<string, number>) => others;
    this.storage.put(KEY, without(this.recall()));
    this.unanswered.update(without);
  }

  /** For the older ones, the invoices that this page has read tell the outcome. */
  private recall(): Record<string, number> {
    const all = Object.entries(this.storage.get<Record<string, number>>(KEY) ?? {});
    return Object.fromEntries(all.filter(([, since]) => mayBeBookedYet(since)));
  }
}
