/*
 * Reports actions on payments to analytics, each with the same details of user and team. The
 * specific methods flatten a payment or a transaction into named properties and hand them to
 * `record`, which adds the common ones and sends the event. User and team are read at each call,
 * so an event carries those that are current at that moment.
 */
import { Injectable, inject } from '@angular/core';
import { Analytics, Properties } from '../../core/analytics/analytics';
import { paymentTransactionDeleted } from '../../core/analytics/analytics-events';
import { CurrentUser } from '../../identity/current-user';
import { TeamStore } from '../../team/team-store';
import { Payment } from '../payment';
import { BookedTransaction, ManualMethod, PaymentTransaction } from '../payment-transaction';

/**
 * The `Record` type asks for an entry per `ManualMethod`, so a method added there doesn't compile
 * until it has an event name here.
 */
const BOOKED: Record<ManualMethod, string> = {
  cash: 'Payments: User added a new Cash Transaction',
  cheque: 'Payments: User added a new Cheque Transaction',
};

/** Reports what a manager does on a team's payments page. */
@Injectable()
export class PaymentAnalytics {
  private readonly analytics = inject(Analytics);
  /**
   * Holds the signal, not its value, so that `record` reads the latest user.
   */
  private readonly user = inject(CurrentUser).user;
  private readonly team = inject(TeamStore);

  /**
   * The given properties are spread last, so one with the name of a common property replaces it.
   * An empty name is sent as 'N/A' just like a missing one.
   */
  record(event: string, properties?: Properties): void {
    const { name, email, id } = this.user();
    this.analytics.record(event, {
      'user name': name || 'N/A',
      'user email': email,
      'user id': id,
      'team name': this.team.team().name,
      'team id': this.team.team().id,
      'team token': this.team.token,
      ...properties,
    });
  }

  /**
   * A payment without a currency sends undefined for it, whereas an empty due date or description
   * becomes 'N/A'.
   */
  recordPayment(event: string, payment: Payment): void {
    this.record(event, {
      'payment id': payment.id,
      'payment name': payment.name,
      'payment amount': payment.amount,
      'payment currency': payment.currency?.iso4217_code,
      'payment due date': payment.due_date || 'N/A',
      'payment frequency': payment.frequency,
      'payment enforcement': payment.enforcement_requirement,
      'payment player groups': payment.player_groups,
      'payment description': payment.description || 'N/A',
    });
  }

  /**
   * The method picks the event's name through `BOOKED`. The currency is passed on as it is, unlike
   * that of a payment, from which the code is taken.
   */
  recordTransactionAdded(method: ManualMethod, booked: BookedTransaction): void {
    this.record(BOOKED[method], {
      'payment id': booked.payment_id,
      'payment name': booked.name,
      'transaction member name': booked.member_name,
      'transaction amount': booked.amount,
      'transaction currency': booked.currency,
    });
  }

  recordTransactionDeleted(transaction: PaymentTransaction): void {
    this.record(paymentTransactionDeleted, {
      'transaction id': transaction.id,
      'transaction amount': transaction.amount,
      'transaction currency': transaction.currency?.iso4217_code,
      'transaction type': transaction.processed_by,
      'transaction member id': transaction.member_id,
      'transaction member name': transaction.player_name,
      'payment name': transaction.payment_name,
    });
  }
}
