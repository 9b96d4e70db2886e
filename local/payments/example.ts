/*
 * Fills the books of two example teams with fees and payments. Each example fee names its groups
 * and a rule for who has paid, and the payments are booked through the same function as others.
 * Ids, methods and dates follow from the number of transactions so far, not from chance, so the
 * order of the calls shapes the data.
 */
import { DAY } from '../../src/app/core/dates/durations';
import { UserStatuses } from '../../src/app/identity/user';
import { paymentCurrencyChoices } from '../../src/app/payments/payment';
import type { Membership } from '../../src/app/team/members/membership';
import { Club, TeamFile } from '../club';
import { Fee, book, membersOfGroups, serviceFee } from './books';
import { processorAccount } from './processors';

/**
 * Taken in turn by transaction count, so half of the payments of a team with a processor go by
 * card.
 */
const METHODS = ['stripe', 'cash', 'stripe', 'cheque'] as const;
const [MORGAN, SAM, NOA] = [101, 102, 202];

interface Example {
  name: string;
  amount: number;
  groups: string[];
  dueInDays?: number;
  description?: string;
  hasPaid(member: Membership): boolean;
}

/** Morgan has paid everything. Sam owes two fees that can be paid by card, and one to a team that takes none. */
export function addFees({ teams: [herons, riverside] }: Club): void {
  // Must come before the fees: pay looks at the team's processors, and without one it books cash
  // with no service fee.
  herons.processors.push(processorAccount(1, 'treasurer@harbour-herons.example.com'));
  addFee(herons, {
    name: 'Ice time, fall',
    amount: 120,
    groups: ['Full-Time'],
    dueInDays: 12,
    description: 'Fourteen Tuesday nights at the harbour rink.',
    // 102 is divisible by 3, so Sam owes this fee, while 103 has paid.
    hasPaid: ({ id }) => id === MORGAN || id % 3 !== 0,
  });
  addFee(herons, {
    name: 'Team jersey',
    amount: 35,
    groups: ['Full-Time', 'Spare'],
    // 102 is even, so Sam has paid for the jersey.
    hasPaid: ({ id }) => id === MORGAN || id % 2 === 0,
  });
  // Three days overdue, as the days may be negative.
  addFee(herons, {
    name: 'Referees',
    amount: 20,
    groups: ['Full-Time'],
    dueInDays: -3,
    hasPaid: ({ id }) => id === MORGAN || (id !== SAM && id % 4 === 0),
  });
  addFee(herons, { name: 'Spares’ ice time', amount: 15, groups: ['Spare'], dueInDays: 30, hasPaid: () => false });
  addFee(riverside, {
    name: 'Spring tournament',
    amount: 85,
    groups: ['Full-Time', 'Spare'],
    dueInDays: 45,
    hasPaid: ({ id }) => id === NOA || id === 211,
  });
  addFee(riverside, { name: 'First-aid course', amount: 62.5, groups: ['Coach'], hasPaid: () => false });
}

/** Fills the first team's books, to see how its page bears it. */
export function addManyTransactions({ teams: [herons] }: Club, count: number): void {
  const fee = addFee(herons, { name: 'Instalments', amount: 5000, groups: ['Full-Time'], hasPaid: () => false });
  const members = membersOfGroups(herons, fee.player_groups);
  // Goes round the members with amounts from 1 to 9, and counts transactions that were there
  // before. It needs someone in the Full-Time group.
  while (herons.transactions.length < count) {
    const { length } = herons.transactions;
    pay(herons, fee, members[length % members.length], 1 + (length % 9));
  }
}

function addFee(file: TeamFile, { groups, dueInDays, hasPaid, ...fields }: Example): Fee {
  const player_groups = groups.map((name) => ({ name }));
  const fee: Fee = {
    ...fields,
    id: file.team.id * 10 + file.fees.length,
    currency: paymentCurrencyChoices[0],
    due_date: dueInDays ? new Date(Date.now() + dueInDays * DAY).toISOString() : null,
    player_groups,
    notifications_on: true,
    frequency: 'one_time',
    enforcement_requirement: 'none',
    has_transactions: false,
  };
  file.fees.push(fee);
  // Named players whose first account is still new are left out, so nobody has paid before
  // joining. Players without an account pass.
  const hasCome = ({ users, player_name }: Membership) => !player_name || users?.[0].status !== UserStatuses.NEW;
  for (const member of membersOfGroups(file, player_groups).filter(hasCome).filter(hasPaid))
    pay(file, fee, member, fee.amount);
  return fee;
}

function pay(file: TeamFile, fee: Fee, member: Membership, amount: number): void {
  const { length } = file.transactions;
  const processed_by = file.processors.length > 0 ? METHODS[length % METHODS.length] : 'cash';
  // Spreads the dates over the last 1 to 40 days: with length 3, 21 % 40 + 1 gives 22 days ago.
  book(file, fee, member, {
    id: file.team.id * 1_000_000 + length,
    created_at: new Date(Date.now() - (1 + ((length * 7) % 40)) * DAY).toISOString(),
    amount,
    fee_amount: processed_by === 'stripe' ? serviceFee(amount) : 0,
    processed_by,
    paid_by: member.users?.[0].name,
  });
}
