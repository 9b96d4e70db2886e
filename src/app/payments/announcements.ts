import type { MembershipInvoice } from './membership-invoice';
import type { Payment } from './payment';
import type { PaymentTransaction } from './payment-transaction';

/** Names the team, since a save may end when another team's page is open. */
export interface OfTeam<T> {
  teamToken: string;
  record: T;
}

declare module '../core/events/application-events' {
  interface ApplicationEventMap {
    'qz.payments.payment.created': OfTeam<Payment>;
    'qz.payments.payment.edited': OfTeam<Payment>;
    'qz.payments.payment.deleted': OfTeam<Payment>;
    'qz.payments.transaction.added': OfTeam<PaymentTransaction>;
    'qz.payments.transaction.deleted': OfTeam<PaymentTransaction>;
    'qz.payments.charge.successful': MembershipInvoice;
    /** The person no longer owes it, though they haven't paid it by card now. */
    'qz.payments.invoice.gone': MembershipInvoice;
    'qz.payments.invoice.changed': MembershipInvoice;
  }
}

/** What managers do that changes who owes what. */
export const bookkeepingEvents = [
  'qz.payments.payment.created',
  'qz.payments.payment.edited',
  'qz.payments.payment.deleted',
  'qz.payments.transaction.added',
  'qz.payments.transaction.deleted',
] as const;

/** After these, the person doesn't owe an invoice any more. */
export const settlingEvents = ['qz.payments.charge.successful', 'qz.payments.invoice.gone'] as const;
