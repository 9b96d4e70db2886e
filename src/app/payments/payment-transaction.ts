import { CurrencyChoice } from './payment';

/** The ways of paying that managers book by hand. */
export const manualMethods = ['cash', 'cheque'] as const;
export type ManualMethod = (typeof manualMethods)[number];

/** A payment that a member has made. */
export interface PaymentTransaction {
  id: number;
  created_at: string;
  /** Without the processing fee. */
  amount: number;
  fee_amount?: number | null;
  currency: CurrencyChoice | null;
  processed_by: 'stripe' | ManualMethod | null;
  status: string;
  payment_id: number;
  payment_name: string;
  member_id: number;
  player_name: string | null;
  paid_by?: string | null;
}

export interface ManualTransactionRequest {
  amount: number;
  currency: string;
  /** The fee's. */
  name: string;
  member_name: string | null;
  /** The id of the account that paid. */
  paid_by?: number;
}

/** The answer to a booking may repeat the names as they were sent. */
export type BookedTransaction = PaymentTransaction & Partial<Pick<ManualTransactionRequest, 'name' | 'member_name'>>;

/** Whether managers can change and delete a payment: only what they have booked themselves. */
export const isManual = ({ processed_by }: Pick<PaymentTransaction, 'processed_by'>): boolean =>
  manualMethods.some((method) => method === processed_by);

/** "Cash", "Cheque" or "Stripe". */
export function methodOf({ processed_by }: Pick<PaymentTransaction, 'processed_by'>): string {
  return processed_by ? processed_by.charAt(0).toUpperCase() + processed_by.slice(1) : '';
}
