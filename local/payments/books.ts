/*
 * Does the sums for team fees. Nothing stores what a member owes: invoices and summaries are
 * worked out from the fee, its groups and the booked transactions whenever they are asked for. New
 * payments enter through one function, which also marks the fee as paid on. Amounts are kept in
 * whole units of the currency but added up in cents.
 */
import type { MembershipInvoice } from '../../src/app/payments/membership-invoice';
import type { CurrencyChoice, Payment, PaymentSummary } from '../../src/app/payments/payment';
import type { PaymentTransaction } from '../../src/app/payments/payment-transaction';
import type { Membership } from '../../src/app/team/members/membership';
import type { PlayerGroup } from '../../src/app/team/team';
import { TeamFile } from '../club';
import { isInGroups } from '../roster/classes';

export const PAYMENTS = '/api/v1/teams/:team/payments/v2';

export interface Fee extends Payment {
  currency: CurrencyChoice;
  player_groups: PlayerGroup[];
}

/**
 * Rounding is needed because 0.29 * 100 gives slightly less than 29.
 */
export const cents = (amount: number): number => Math.round(amount * 100);

/**
 * 2.9 percent plus 100 cents. For 120 that is 348 + 100 cents, so 4.48.
 */
export const serviceFee = (amount: number): number => (Math.round(cents(amount) * 0.029) + 100) / 100;

export function membersOfGroups({ members }: TeamFile, groups: PlayerGroup[]): Membership[] {
  return members.filter((member) => isInGroups(member, groups));
}

export const transactionsOf = ({ transactions }: TeamFile, fee: Fee): PaymentTransaction[] =>
  transactions.filter(({ payment_id }) => payment_id === fee.id);

/** Whoever is in the fee's groups now owes it. */
export function openInvoices(file: TeamFile, fee: Fee): MembershipInvoice[] {
  // Cents paid so far by member, so that several part payments add up. With 50 paid of 120, 12000
  // - 5000 leaves an invoice of 70; whoever has paid all or more gets none.
  const paid = new Map<number, number>();
  for (const { member_id, amount } of transactionsOf(file, fee)) {
    paid.set(member_id, (paid.get(member_id) ?? 0) + cents(amount));
  }
  return membersOfGroups(file, fee.player_groups)
    .map((member) => ({ member, open: cents(fee.amount) - (paid.get(member.id) ?? 0) }))
    .filter(({ open }) => open > 0)
    .map(({ member, open }) => ({
      team_token: file.team.token,
      team_name: file.team.name,
      payment_id: fee.id,
      payment_name: fee.name,
      payment_description: fee.description,
      member_id: member.id,
      member_name: member.player_name,
      amount: open / 100,
      currency: fee.currency.iso4217_code,
      currency_symbol: fee.currency.symbol,
      due_by: fee.due_date,
      can_pay_online: file.processors.length > 0,
      available_processors: file.processors,
    }));
}

/** What was paid counts also once its payer has left the groups or the team. */
export function summaryOf(file: TeamFile, fee: Fee): PaymentSummary {
  const [payments, open] = [transactionsOf(file, fee), openInvoices(file, fee)];
  const sum = (entries: { amount: number }[]) => entries.reduce((soFar, { amount }) => soFar + cents(amount), 0);
  const charged = membersOfGroups(file, fee.player_groups).map(({ id }) => id);
  // The set counts a payer who is still in the groups once. With ten members charged, four of them
  // owing, and one payer who has left, eleven are eligible and seven paid up.
  const members = new Set([...charged, ...payments.map(({ member_id }) => member_id)]).size;
  return {
    payment_name: fee.name,
    total_team_payment_amount: (sum(payments) + sum(open)) / 100,
    paid_so_far_amount: sum(payments) / 100,
    number_of_paid_up_members: members - open.length,
    number_of_eligible_members: members,
    due_date: fee.due_date,
  };
}

type Entry = Pick<PaymentTransaction, 'id' | 'processed_by' | 'paid_by'> & Partial<PaymentTransaction>;

/** Books a payment. If the entry doesn't say otherwise, it is for the whole fee and made now. */
export function book(file: TeamFile, fee: Fee, member: Membership, entry: Entry): PaymentTransaction {
  // The entry is spread last so that its values win over the defaults, even one that is explicitly
  // undefined.
  const transaction = {
    created_at: new Date().toISOString(),
    amount: fee.amount,
    fee_amount: 0,
    currency: fee.currency,
    status: 'settled',
    payment_id: fee.id,
    payment_name: fee.name,
    member_id: member.id,
    player_name: member.player_name,
    ...entry,
  };
  file.transactions.push(transaction);
  // The fee routes rely on this flag to refuse deletion and changes of price.
  fee.has_transactions = true;
  return transaction;
}
