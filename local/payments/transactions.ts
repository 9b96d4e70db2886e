/*
 * Books payments against a member's open invoice, by hand for cash and cheques or with a card
 * token, and lists and removes bookings. A payment finds its invoice among the open ones of the
 * fee, compares the request's amount and currency with it, and hands an entry to book. Managers
 * book by hand for the member named in the address, while a card is charged only for the caller's
 * own invoice. A charge also uses up a token from the club's cards and puts a receipt into the
 * club's mail.
 */
import type { MembershipInvoice } from '../../src/app/payments/membership-invoice';
import { money } from '../../src/app/payments/money';
import type { BookedTransaction, ManualMethod } from '../../src/app/payments/payment-transaction';
import { refuse, requireFields } from '../refusal';
import { memberOf } from '../roster/memberships';
import { Service, TeamCall, ownMemberships } from '../service';
import { PAYMENTS, book, cents, openInvoices, serviceFee } from './books';
import { feeOf, isAmount } from './fees';
import { processorOf } from './processors';

export function transactionRoutes(service: Service): void {
  const invoice = `${PAYMENTS}/payments/:id/memberships/:member`;
  service.manager('GET', `${PAYMENTS}/transactions`, (call) => call.transactions);
  service.manager('DELETE', `${PAYMENTS}/transactions/:id`, unbook);
  service.manager('POST', `${invoice}/transactions/cash`, (call) => bookByHand(call, 'cash'));
  service.manager('POST', `${invoice}/transactions/cheque`, (call) => bookByHand(call, 'cheque'));
  service.member('POST', `${invoice}/transactions/charge/processor/:processor`, charge);
  service.member('GET', `${invoice}/processors/:processor/serviceFee`, (call) => {
    // Compared with exact case: for an account whose default is 'cad', only 'cad' will do.
    const isKnown = call.query['currency'] === processorOf(call).default_transaction_currency;
    requireFields({ currency: !isKnown && 'The account does not take this currency.' });
    return { fee: serviceFee(ownInvoiceOf(call).amount) };
  });
}

function invoiceOf(call: TeamCall): MembershipInvoice {
  const { id } = memberOf(call);
  // Only open invoices are searched, so one that is paid in full is not found and answers 409.
  const invoice = openInvoices(call, feeOf(call)).find(({ member_id }) => member_id === id);
  if (!invoice) throw refuse(409, 'This invoice has been settled already.');
  return invoice;
}

function ownInvoiceOf(call: TeamCall): MembershipInvoice {
  // includes compares by identity, so both functions have to give the same membership objects and
  // not copies.
  if (!ownMemberships(call, call.person).includes(memberOf(call))) throw refuse(404, 'There is no such invoice.');
  return invoiceOf(call);
}

/** Less than is owed leaves the rest open. */
function bookByHand(call: TeamCall, processed_by: ManualMethod): BookedTransaction {
  const { amount, currency, name, member_name, paid_by } = call.body;
  const [invoice, member] = [invoiceOf(call), memberOf(call)];
  // paid_by arrives as the id of one of the member's accounts; the entry stores that account's
  // name instead, or its e-mail address when there is no name.
  const payer = member.users?.find(({ id }) => id === paid_by);
  const owed = money(invoice.amount, invoice.currency_symbol);
  // Each entry is false when its field is fine, and a message otherwise. With 50 owed, 20 passes,
  // while 60 gets the message that names the sum owed.
  requireFields({
    amount: !(isAmount(amount) && amount <= invoice.amount) && `The amount must be above zero and at most ${owed}.`,
    currency: currency !== invoice.currency && `This payment is collected in ${invoice.currency}.`,
    paid_by: !payer && 'The payer is not one of this player’s accounts.',
  });
  const entry = { id: call.club.nextId(), processed_by, amount, paid_by: payer?.name || payer?.email };
  // The two names join the answer only: the spread makes a new object and leaves the one from book
  // as it was.
  return { ...book(call, feeOf(call), member, entry), name, member_name };
}

function charge(call: TeamCall): unknown {
  const { amount, currency, chargeToken, recieptEmail } = call.body;
  const [invoice, processor] = [ownInvoiceOf(call), processorOf(call)];
  requireFields({ recieptEmail: !recieptEmail && 'The receipt needs an address.' });
  const card = call.club.cards.get(chargeToken);
  // Deleted before the token is checked, so it serves one attempt: after a declined card or a
  // changed invoice, a new token is needed. Refusals raised further up leave it usable.
  call.club.cards.delete(chargeToken);
  if (!card || card.key !== processor.payment_processor_account?.stripe_publishable_key) {
    throw refuse(409, 'This card token is not valid, or has been used.');
  }
  const fee_amount = serviceFee(invoice.amount);
  // The card's amount is in cents and includes the service fee, while the request's amount is the
  // invoice alone. For an invoice of 50 with a fee of 2, card.amount has to be 5200 and amount 50.
  const isAsAgreed = card.amount === cents(invoice.amount) + cents(fee_amount) && card.currency === invoice.currency;
  if (!isAsAgreed || amount !== invoice.amount || currency !== invoice.currency) {
    throw refuse(409, 'The invoice has changed.');
  }
  // Has to come before the receipt and the booking, so that a declined card leaves neither.
  if (card.isDeclined) throw refuse(402, 'Your card was declined.');
  call.club.mail.unshift({
    to: recieptEmail,
    subject: `Your receipt from ${invoice.team_name}`,
    text: `You paid ${money(card.amount / 100, invoice.currency_symbol)} for ${invoice.payment_name}.`,
  });
  const entry = { id: call.club.nextId(), amount, fee_amount, paid_by: call.person.name };
  return book(call, feeOf(call), memberOf(call), { ...entry, processed_by: 'stripe' });
}

function unbook({ fees, transactions, params }: TeamCall): void {
  const index = transactions.findIndex(({ id }) => id === Number(params['id']));
  if (index < 0) throw refuse(404, 'This transaction has been removed.');
  if (transactions[index].processed_by === 'stripe') throw refuse(409, 'Card transactions cannot be deleted.');
  transactions.splice(index, 1);
  // Worked out after the splice, so the removed transaction no longer counts, while a fee with
  // other transactions keeps its flag.
  for (const fee of fees) fee.has_transactions = transactions.some(({ payment_id }) => payment_id === fee.id);
}
