/** A payment that a member has made. */
export interface PaymentTransaction {
  id: number;
  created_at: string;
  /** Without the processing fee. */
  amount: number;
  fee_amount?: number;
  currency: { iso4217_code: string; symbol: string };
  processed_by: 'stripe' | 'cash' | 'cheque';
  status: string;
  payment_id: number;
  payment_name: string;
  member_id: number;
  player_name: string;
  paid_by?: string;
}
