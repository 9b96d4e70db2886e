import { money } from '../../money';
import { Payment } from '../../payment';
import { mediumDate } from '../../payment-dates';

/** What a fee's row says, which is also what a search looks through. */
export const paymentCells = (payment: Payment) => ({
  name: payment.name,
  groups: (payment.player_groups ?? []).map(({ name }) => name).join(', '),
  amount: money(payment.amount, payment.currency?.symbol),
  due: mediumDate(payment.due_date),
});
