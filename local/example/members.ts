/*
 * Builds memberships from people's accounts and fills the first two teams with them. People and
 * teams are taken by their position in the club, so both lists must be filled, in that order,
 * beforehand.
 */
import type { Membership } from '../../src/app/roster/membership';
import { Club, Person, TeamFile } from '../club';

/** A person's place on a team, with their account. */
export function member(id: number, person: Person, more: Partial<Membership> = {}): Membership {
  // The defaults describe a full-time player, and whatever is passed in more replaces them. The
  // account's details are copied, so a later change to the person doesn't show here.
  return {
    id,
    type: 'Playership',
    status: 1,
    status_string: 'Full-time',
    is_manager: more.type === 'Managership',
    canResign: true,
    player_name: person.name,
    player_jersey_number: '',
    primary_position: 'Any Position',
    secondary_position: 'Any Position',
    version: 1,
    users: [
      {
        id: person.id,
        name: person.name,
        email: person.email,
        is_activated: person.is_activated,
        status: person.status,
      },
    ],
    telephones: [],
    emergency_contacts: [],
    ...more,
  };
}

/**
 * Replaces both member lists. Morgan and Sam are on both teams, each managing one of them.
 */
export function addMembers({ people, teams }: Club): void {
  const [morgan, sam, priya] = people as [Person, Person, Person];
  const [herons, riverside] = teams as [TeamFile, TeamFile];
  herons.members = [
    member(101, morgan, { type: 'Managership', player_jersey_number: '7' }),
    member(102, sam, { player_jersey_number: '19' }),
    member(103, priya, { status: 2, status_string: 'Spare' }),
  ];
  riverside.members = [
    member(201, sam, { type: 'Managership', status: 4, status_string: 'Coach' }),
    member(202, morgan),
  ];
}
