/*
 * Lets managers list, create, change and remove a team's fees, and see who has paid. The record
 * routes do the storing and call back here to check a fee or to refuse its removal. A new fee is
 * announced by mail to the accounts in its groups, while a changed one updates the name on its
 * transactions.
 */
import { money } from '../../src/app/payments/money';
import { paymentCurrencyChoices } from '../../src/app/payments/payment';
import { oneTapLink } from '../identity/one-tap-links';
import { recordRoutes } from '../record-routes';
import { refuse, requireFields } from '../refusal';
import { Service, TeamCall } from '../service';
import { Fee, PAYMENTS, cents, membersOfGroups, openInvoices, summaryOf, transactionsOf } from './books';

export function feeRoutes(service: Service): void {
  const fees = `${PAYMENTS}/payments`;
  service.manager('GET', fees, (call) => call.fees);
  recordRoutes(service, fees, (call) => call.fees, {
    checked,
    removing: (fee) => {
      if (fee.has_transactions) throw refuse(409, 'A payment with transactions cannot be deleted.');
    },
  });
  service.manager('GET', `${fees}/:id/summary`, (call) => summaryOf(call, feeOf(call)));
  service.manager('GET', `${fees}/:id/invoices`, (call) => openInvoices(call, feeOf(call)));
}

/**
 * The id in the address is text. One that isn't a number becomes NaN, which equals no id and so
 * ends in the 404 too.
 */
export function feeOf({ fees, params }: TeamCall): Fee {
  const fee = fees.find(({ id }) => id === Number(params['id']));
  if (!fee) throw refuse(404, 'This payment has been removed.');
  return fee;
}

/** Whole cents, and at least one. */
export const isAmount = (amount: unknown): amount is number =>
  typeof amount === 'number' && amount > 0 && cents(amount) / 100 === amount;

/**
 * Without a stored fee this is a new one. The price then counts as changed, which does no harm, as
 * the lock also needs transactions.
 */
function checked(sent: Fee, call: TeamCall, stored?: Fee): Fee {
  const code = sent.currency?.iso4217_code;
  const isPriceChanged = stored?.amount !== sent.amount || stored?.currency.iso4217_code !== code;
  // Each field gets a message or a falsy value. An amount of 19.999 fails, because it rounds to
  // 20.
  requireFields({
    name: !sent.name?.trim() && 'The payment needs a name.',
    amount:
      (!isAmount(sent.amount) && 'The amount must be above zero, with at most two decimals.') ||
      (stored?.has_transactions && isPriceChanged && 'Amount and currency are fixed once something was paid.'),
    currency: !paymentCurrencyChoices.some((one) => one.iso4217_code === code) && 'This currency is not supported.',
    due_date: Boolean(sent.due_date) && Number.isNaN(Date.parse(sent.due_date ?? '')) && 'This is not a date.',
    frequency: sent.frequency !== 'one_time' && 'This frequency is not supported.',
    enforcement_requirement: sent.enforcement_requirement !== 'none' && 'This enforcement is not supported.',
  });
  // The flag comes from the stored fee and not from the sender, who could otherwise lift the price
  // lock.
  const fee = { ...sent, player_groups: sent.player_groups ?? [], has_transactions: stored?.has_transactions ?? false };
  // Transactions hold a copy of the fee's name, so a new name must be written to them as well.
  if (stored) for (const transaction of transactionsOf(call, stored)) transaction.payment_name = fee.name;
  else if (fee.notifications_on) notify(call, fee);
  return fee;
}

function notify(call: TeamCall, fee: Fee): void {
  const { club, team } = call;
  const accounts = membersOfGroups(call, fee.player_groups).flatMap(({ users }) => users ?? []);
  // Goes through people and not members, so a parent with two players in the groups gets one mail.
  for (const person of club.people.filter(({ id }) => accounts.some((account) => account.id === id))) {
    club.mail.unshift({
      to: person.email,
      subject: `${team.name}: ${fee.name}`,
      text: `Your team asks you to pay ${money(fee.amount, fee.currency.symbol)}.`,
      link: oneTapLink(club, person, 'user.fees', {}),
    });
  }
}
