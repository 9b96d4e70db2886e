import { Injectable, inject, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import { userCompletedPayment } from '../../core/analytics/analytics-events';
import { ApplicationEvents, listenTo } from '../../core/events/application-events';
import { Failed } from '../../core/requests/failure';
import { ToastService } from '../../core/toasts/toast-service';
import { CurrentUser } from '../../identity/current-user';
import { isRefusal } from '../is-refusal';
import { MembershipInvoice, invoiceKey } from '../membership-invoice';
import { PaymentsService } from '../payments-service';
import { UserPaymentRepository } from '../user-payment-repository';
import { CardToken } from './card-checkout';

/** A charge without an answer is `checking` while the invoices are read again, and `unknown` if they can't be. */
export type ChargeState = 'charging' | 'checking' | 'unknown';

/** The card charges whose outcome is open. They outlast the screen: until one is settled, its invoice can't be paid. */
@Injectable({ providedIn: 'root' })
export class Charges {
  private readonly service = inject(PaymentsService);
  private readonly repository = inject(UserPaymentRepository);
  private readonly user = inject(CurrentUser).user;
  private readonly analytics = inject(Analytics);
  private readonly events = inject(ApplicationEvents);
  private readonly toasts = inject(ToastService);
  private readonly states = signal<Record<string, ChargeState | undefined>>({});

  constructor() {
    // The next session reads its invoices anew.
    listenTo('qz.auth.currentuser.unloaded', () =>
      this.states.update((all) => Object.fromEntries(Object.entries(all).filter(([, state]) => state === 'charging'))),
    );
  }

  stateOf(invoice: MembershipInvoice): ChargeState | undefined {
    return this.states()[invoiceKey(invoice)];
  }

  /** Gives the failure that the payer has to be told, if there is one. */
  async charge(invoice: MembershipInvoice, card: CardToken): Promise<Failed | null> {
    if (this.stateOf(invoice)) return null;
    const payer = this.user().id;
    this.mark(invoice, 'charging');
    const failure = await firstValueFrom(this.service.createPaymentChargeTransaction(invoice, card)).then(
      () => null,
      (reason: unknown) => ({ reason }),
    );
    this.mark(invoice, undefined);
    if (this.user().id !== payer) return null;
    if (!failure) this.settle(invoice);
    else if (isRefusal(failure.reason) || (await this.check(invoice))) return failure;
    return null;
  }

  /** Finds out what became of a charge without an answer. True if the invoice is known to be open still. */
  async check(invoice: MembershipInvoice): Promise<boolean> {
    this.mark(invoice, 'checking');
    const open = await firstValueFrom(this.repository.invoices()).catch(() => undefined);
    this.mark(invoice, open ? undefined : 'unknown');
    if (open?.some((one) => invoiceKey(one) === invoiceKey(invoice))) return true;
    if (open) this.settle(invoice);
    else this.toasts.toast(`We could not find out whether ${invoice.payment_name} was paid.`);
    return false;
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
    this.toasts.toast(`${invoice.payment_name} is paid. Thank you!`);
  }

  private mark(invoice: MembershipInvoice, state: ChargeState | undefined): void {
    this.states.update((all) => ({ ...all, [invoiceKey(invoice)]: state }));
  }
}
