/*
 * Adds one league and one invoice to the club. People are taken by position, so the first two must
 * be there already.
 */
import { Club } from '../club';

/** Morgan administers a league, Sam still owes a fee. */
export function addLeaguesAndFees({ people, leagues, invoices }: Club): void {
  const [morgan, sam] = people;
  leagues.push({
    league: { id: 1, token: 'lakeshore-league', name: 'Lakeshore Recreational Hockey League' },
    admins: [morgan],
  });
  // The member id and team token are written out and must match Sam's membership in that team.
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
}
