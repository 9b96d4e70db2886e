/*
 * Gives the first team two waiting applications from new people, and the second team one from a
 * person the club already has. It picks them by position, so two teams and three people must exist
 * before it runs.
 */
import type { PendingMembership } from '../../src/app/discovery/team-application-repository';
import { Club, Person } from '../club';
import { newPerson } from '../identity/new-person';

/** People who would like to join. */
export function addApplications(club: Club): void {
  const [herons, riverside] = club.teams;
  const [, , priya] = club.people;
  // `more` is spread last and so wins over the defaults: Priya's application gets status 4 instead
  // of 1.
  const of = ({ id, name, email }: Person, more: Partial<PendingMembership>): PendingMembership => ({
    id: club.nextId(),
    name,
    state: 0,
    status: 1,
    user: { id, email },
    ...more,
  });
  herons.applications.push(
    of(newPerson(club, 'Jules Okafor', 'jules@example.com'), {
      message: 'Sam says you are short of wingers. I played four seasons in Ottawa and have my own gear.',
      position: 'Left Wing',
      positions: [{ name: 'Left Wing', priority: 0 }],
    }),
    of(newPerson(club, 'Tove Castellano', 'tove.castellano@example.com'), { status: 2, positions: [] }),
  );
  riverside.applications.push(of(priya, { status: 4, message: 'I could help with the keepers on Saturdays.' }));
}
