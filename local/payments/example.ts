import { wireTime } from '../../src/app/core/dates/dates';
import { Club } from '../club';

/** Sam has paid one fee and still owes another. */
export function addFees({ people: [, sam], invoices, transactions }: Club): void {
  invoices.push({
    person: sam,
    invoice: {
      payment_id: 1,
      payment_name: 'Ice time, fall',
      member_id: 102,
      member_name: sam.name,
      team_token: 'harbour-herons',
      team_name: 'Harbour Herons',
      amount: 120,
      currency: 'CAD',
    },
  });
  transactions.push({
    person: sam,
    transaction: {
      id: 1,
      created_at: wireTime(new Date(Date.now() - 40 * 86_400_000)),
      amount: 35,
      fee_amount: 1.5,
      currency: { iso4217_code: 'CAD', symbol: '$' },
      processed_by: 'stripe',
      status: 'settled',
      payment_id: 2,
      payment_name: 'Team jersey',
      member_id: 102,
      player_name: sam.name,
      paid_by: sam.name,
    },
  });
}
