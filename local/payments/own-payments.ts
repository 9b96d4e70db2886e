/*
 * Registers two addresses for each kind of record, invoices and transactions: one for a single
 * team, and one that joins the lists of all the club's teams. Both run the same function, as a
 * team call can be read like a team file. A record is a person's own when its member_id belongs to
 * one of their memberships in that file.
 */
import { Person, TeamFile } from '../club';
import { Service, ownMemberships } from '../service';
import { PAYMENTS, openInvoices } from './books';

export function ownPaymentRoutes(service: Service): void {
  for (const [name, own] of Object.entries({ invoices: ownInvoices, transactions: ownTransactions })) {
    service.member('GET', `${PAYMENTS}/${name}/self`, (call) => own(call, call.person));
    service.signedIn('GET', `/api/v1/identity/self/${name}`, ({ club, person }) =>
      club.teams.flatMap<object>((file) => own(file, person)),
    );
  }
}

function isOwn(file: TeamFile, person: Person) {
  // Looked up once per file; the filter then tests each record against this list.
  const places = ownMemberships(file, person);
  return ({ member_id }: { member_id: number }) => places.some(({ id }) => id === member_id);
}

const ownInvoices = (file: TeamFile, person: Person) =>
  file.fees.flatMap((fee) => openInvoices(file, fee)).filter(isOwn(file, person));

const ownTransactions = (file: TeamFile, person: Person) => file.transactions.filter(isOwn(file, person));
