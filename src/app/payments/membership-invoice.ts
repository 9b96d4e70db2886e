import { same } from '../core/saving/differences';
import { PaymentProcessor } from './payment-processor';

/** What a membership still owes for one fee. */
export interface MembershipInvoice {
  team_token: string;
  team_name: string;
  payment_id: number;
  payment_name: string;
  payment_description?: string | null;
  member_id: number;
  member_name: string | null;
  amount: number;
  currency: string;
  currency_symbol: string;
  due_by?: string | null;
  can_pay_online: boolean;
  /** If set, the invoice is paid at this address and not here. */
  online_payment_url?: string | null;
  /** Only the first is ever used. */
  available_processors?: PaymentProcessor[] | null;
}

/** Invoices have no id of their own. */
export const invoiceKey = ({ payment_id, member_id }: Pick<MembershipInvoice, 'payment_id' | 'member_id'>): string =>
  `${payment_id}/${member_id}`;

export const withoutInvoice =
  (paid: MembershipInvoice) =>
  (invoices: readonly MembershipInvoice[]): MembershipInvoice[] =>
    invoices.filter((invoice) => invoiceKey(invoice) !== invoiceKey(paid));

/** Replaces an invoice by its newer record. */
export const withInvoice =
  (now: MembershipInvoice) =>
  (invoices: readonly MembershipInvoice[]): MembershipInvoice[] =>
    invoices.map((invoice) => (invoiceKey(invoice) === invoiceKey(now) ? now : invoice));

export const isPaidByCard = (invoice: MembershipInvoice): boolean =>
  invoice.can_pay_online && !invoice.online_payment_url;

export function processorOf({ available_processors }: MembershipInvoice): PaymentProcessor {
  if (!available_processors?.length) throw new Error('The invoice names no processor');
  return available_processors[0];
}

/** Whether a card would pay the same for both, into the same account. */
export const isPaidAlike = (one: MembershipInvoice, other: MembershipInvoice): boolean =>
  same(termsOf(one), termsOf(other));

const termsOf = (invoice: MembershipInvoice) => ({
  amount: invoice.amount,
  currency: invoice.currency,
  account: isPaidByCard(invoice) && invoice.available_processors?.at(0)?.id,
});
