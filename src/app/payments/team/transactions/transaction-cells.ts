/*
 * Works out what is written about a transaction, for its row and for the search. Both add the fee
 * through amountWithFee, so a search for an amount looks at the same figure that the row shows.
 */
import { remembered } from '../../../core/tables/remembered';
import { money } from '../../money';
import { mediumDate } from '../../payment-dates';
import { PaymentTransaction, methodOf } from '../../payment-transaction';

/**
 * A missing or negative fee counts as 0, so it never lowers the amount: 50 with a fee of 2 gives
 * 52, but 50 with a fee of -2 stays 50.
 */
export const processingFee = ({ fee_amount }: PaymentTransaction): number => Math.max(0, fee_amount ?? 0);

export const amountWithFee = (transaction: PaymentTransaction): number =>
  transaction.amount + processingFee(transaction);

/** What a transaction's row says. */
export const transactionCells = (transaction: PaymentTransaction) => ({
  date: mediumDate(transaction.created_at),
  amount: money(amountWithFee(transaction), transaction.currency?.symbol),
  method: methodOf(transaction),
  payment: transaction.payment_name,
  player: transaction.player_name,
  paid: transaction.paid_by,
});

/** The same cells for a search. Each different date and amount is written out only once, which is faster. */
export function searchedCells(): ((transaction: PaymentTransaction) => string | null | undefined)[] {
  const dateText = remembered(mediumDate);
  // Remembers in two levels, first by symbol and then by amount, because the text depends on both.
  const amountsIn = remembered((symbol?: string | null) => remembered((amount: number) => money(amount, symbol)));
  return [
    ({ player_name }) => player_name,
    ({ paid_by }) => paid_by,
    ({ payment_name }) => payment_name,
    methodOf,
    (transaction) => amountsIn(transaction.currency?.symbol)(amountWithFee(transaction)),
    ({ created_at }) => dateText(created_at),
  ];
}
