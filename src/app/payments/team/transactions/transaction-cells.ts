import { money } from '../../money';
import { mediumDate } from '../../payment-dates';
import { PaymentTransaction, methodOf } from '../../payment-transaction';

export const processingFee = ({ fee_amount }: PaymentTransaction): number => Math.max(0, fee_amount ?? 0);

export const amountWithFee = (transaction: PaymentTransaction): number =>
  transaction.amount + processingFee(transaction);

/** What a transaction's row says, which is also what a search looks through. */
export const transactionCells = (transaction: PaymentTransaction) => ({
  date: mediumDate(transaction.created_at),
  amount: money(amountWithFee(transaction), transaction.currency?.symbol),
  method: methodOf(transaction),
  payment: transaction.payment_name,
  player: transaction.player_name,
  paid: transaction.paid_by,
});
