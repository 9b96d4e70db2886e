/*
 * Turns calls about a team's fees, invoices, transactions and card processors into requests to the
 * server. Lists that managers work on come back as RecordList objects, while the other methods
 * return observables of a list, a single record or a bare completion. Most addresses are built
 * with the `api` template from the team's token; the two about paying by card come from named
 * routes, whose parameters `routeParams` takes from the invoice. The class itself keeps no
 * answers.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, defer, map } from 'rxjs';
import { forAnyone } from '../core/pipeline/request-options';
import { RecordList } from '../core/requests/record-list';
import { Repository } from '../core/requests/repository';
import { ServerRouter } from '../core/requests/routes/server-router';
import { CardToken } from './checkout/card-checkout';
import { MembershipInvoice, processorOf } from './membership-invoice';
import { Payment, PaymentSummary } from './payment';
import { PaymentProcessor } from './payment-processor';
import { BookedTransaction, ManualMethod, ManualTransactionRequest, PaymentTransaction } from './payment-transaction';

/** The requests about one team's money. */
@Injectable({ providedIn: 'root' })
export class PaymentsService extends Repository {
  /**
   * Needed only for the named routes of the service fee and the charge.
   */
  private readonly router = inject(ServerRouter);

  /**
   * Each call makes a new RecordList, so code that wants to share one has to keep it.
   */
  payments(token: string): RecordList<Payment> {
    return new RecordList(this.server, this.api`/api/v1/teams/${token}/payments/v2/payments`);
  }

  processors(token: string): RecordList<PaymentProcessor> {
    return new RecordList(this.server, this.api`/api/v1/teams/${token}/payments/v2/processors`);
  }

  transactions(token: string): RecordList<PaymentTransaction> {
    return new RecordList(this.server, this.api`/api/v1/teams/${token}/payments/v2/transactions`);
  }

  /**
   * No member is named: the address ends in `self`, which leaves it to the server to tell whose
   * transactions are meant.
   */
  ownTransactions(token: string): Observable<PaymentTransaction[]> {
    return this.server.get(this.api`/api/v1/teams/${token}/payments/v2/transactions/self`).list();
  }

  ownInvoices(token: string): Observable<MembershipInvoice[]> {
    return this.server.get(this.api`/api/v1/teams/${token}/payments/v2/invoices/self`).list();
  }

  /** What the team's members still owe of one fee. */
  invoices(team_token: string, paymentId: number): Observable<MembershipInvoice[]> {
    return this.server.get(this.api`/api/v1/teams/${team_token}/payments/v2/payments/${paymentId}/invoices`).list();
  }

  summary(team_token: string, paymentId: number): Observable<PaymentSummary> {
    return this.server.get(this.api`/api/v1/teams/${team_token}/payments/v2/payments/${paymentId}/summary`).record();
  }

  /** The address at which a manager connects an account, if they may. */
  authorizeURL(team_token: string): Observable<string | null | undefined> {
    // Gives undefined if the answer lacks the field and null if the server sends null, so callers
    // have to treat both as no address.
    return this.server
      .get(this.api`/api/v1/teams/${team_token}/payments/v2/stripe/connect`)
      .recordOrEmpty<{ authorize_url: string | null }>()
      .pipe(map(({ authorize_url }) => authorize_url));
  }

  createManualTransaction(
    token: string,
    { payment_id, member_id }: Pick<MembershipInvoice, 'payment_id' | 'member_id'>,
    method: ManualMethod,
    request: ManualTransactionRequest,
  ): Observable<BookedTransaction> {
    // The method is part of the address and not of the body. Cash for fee 12 from member 5 goes to
    // `payments/12/memberships/5/transactions/cash`. The type admits only the methods booked by
    // hand, so 'stripe' can't end up here.
    const address = this
      .api`/api/v1/teams/${token}/payments/v2/payments/${payment_id}/memberships/${member_id}/transactions/${method}`;
    return this.server.post(address, request).record();
  }

  /**
   * `defer` builds the address on subscription. Whatever `processorOf` or the router throws then
   * reaches the subscriber as an error of the stream, like a failed request, and not the caller as
   * an exception.
   */
  getPaymentMembershipServiceFee(invoice: MembershipInvoice): Observable<number> {
    return defer(() => {
      const params = { ...routeParams(invoice), currency: processorOf(invoice).default_transaction_currency };
      const address = this.router.generate('CalculatePaymentMembershipServiceFeeRoute', params);
      return this.server.get(address).record<{ fee?: unknown }>();
    }).pipe(
      map(({ fee }) => {
        // A fee of 0 passes. Null, a missing field or a text such as "2.50" ends the stream with
        // an error, so that no wrong total can be calculated from it.
        if (typeof fee !== 'number') throw new Error('The answer names no fee');
        return fee;
      }),
    );
  }

  /** The amount is sent without the service fee, which the service adds itself. */
  createPaymentChargeTransaction(invoice: MembershipInvoice, card: CardToken): Observable<void> {
    const { amount, currency } = invoice;
    // Built at once, unlike the address of the service fee: what is thrown here reaches the caller
    // directly.
    const address = this.router.generate('CreatePaymentChargeTransactionRoute', routeParams(invoice));
    const charge = { amount, currency, chargeToken: card.id, recieptEmail: card.email };
    return this.server.post(address, charge, { context: forAnyone() }).done();
  }
}

/**
 * Shared by both named routes. The keys are the routes' parameter names, which mix two spellings,
 * so they can't be renamed to match the invoice.
 */
const routeParams = (invoice: MembershipInvoice) => ({
  team_token: invoice.team_token,
  paymentId: invoice.payment_id,
  membershipId: invoice.member_id,
  processorId: processorOf(invoice).id,
});
