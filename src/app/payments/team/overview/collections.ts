import { minorUnits } from '../../money';
import { Payment, PaymentSummary } from '../../payment';

/** A fee, and how far its collection has come. */
export interface Collection {
  payment: Payment;
  summary: PaymentSummary;
}

export interface Balance {
  currency: Payment['currency'];
  outstanding: number;
  collected: number;
  /** The collected share, as a whole number. */
  percent: number;
}

/** Undefined when nothing is due. */
export function percentOf(paid: number, total: number): number | undefined {
  return total ? (minorUnits(paid) * 100) / minorUnits(total) : undefined;
}

/** One for each currency: different ones are never added up. */
export function balancesOf(collections: readonly Collection[]): Balance[] {
  const codeOf = ({ payment }: Collection) => payment.currency?.iso4217_code;
  return [...new Set(collections.map(codeOf))].map((code) =>
    balanceOf(collections.filter((collection) => codeOf(collection) === code)),
  );
}

function balanceOf(collections: readonly Collection[]): Balance {
  const sum = (field: 'paid_so_far_amount' | 'total_team_payment_amount') =>
    collections.reduce((soFar, { summary }) => soFar + minorUnits(summary[field]), 0);
  const [paid, total] = [sum('paid_so_far_amount'), sum('total_team_payment_amount')];
  return {
    currency: collections[0].payment.currency,
    outstanding: (total - paid) / 100,
    collected: paid / 100,
    percent: Math.round(percentOf(paid, total) ?? 0),
  };
}
