import { PlayerGroup } from '../team/team';

export interface CurrencyChoice {
  iso4217_code: string;
  symbol: string;
}

export const paymentCurrencyChoices: readonly CurrencyChoice[] = [
  { iso4217_code: 'CAD', symbol: '$' },
  { iso4217_code: 'USD', symbol: '$' },
  { iso4217_code: 'GBP', symbol: '£' },
  { iso4217_code: 'EUR', symbol: '€' },
];

export const paymentFrequencyChoices = [{ value: 'one_time', name: 'One-Time' }] as const;
export const paymentEnforcementChoices = [{ value: 'none', name: 'No Enforcement' }] as const;

/** A fee that a team charges its members. */
export interface Payment {
  id: number;
  name: string;
  /** What each member owes. */
  amount: number;
  currency: CurrencyChoice | null;
  due_date?: string | null;
  player_groups?: PlayerGroup[] | null;
  description?: string | null;
  notifications_on: boolean;
  frequency: string;
  enforcement_requirement: string;
  /** Once a fee has transactions, its amount and currency are fixed, and it can't be deleted. */
  has_transactions?: boolean;
}

/** How far the collection of one fee has come. */
export interface PaymentSummary {
  payment_name: string;
  total_team_payment_amount: number;
  paid_so_far_amount: number;
  number_of_paid_up_members: number;
  number_of_eligible_members: number;
  due_date?: string | null;
}
