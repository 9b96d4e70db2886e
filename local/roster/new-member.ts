/*
 * Builds a complete membership from an account and whatever fields the caller gives.
 */
import type { Membership } from '../../src/app/team/members/membership';
import { Person } from '../club';
import { accountOf } from './accounts';

/** A person's place on a team, with their account. */
export function member(id: number, person: Person, more: Partial<Membership> = {}): Membership {
  // The given fields come last and replace the defaults, even with null. is_manager has to look at
  // the given type, because the default type above it is not yet replaced at that point.
  return {
    id,
    type: 'Playership',
    status: 1,
    is_manager: more.type === 'Managership',
    player_name: person.name,
    player_jersey_number: '',
    primary_position: 'Any Position',
    secondary_position: 'Any Position',
    rating: null,
    dob_string: '',
    avatar_file_path: '',
    version: 1,
    users: [accountOf(person)],
    telephones: [],
    emergency_contacts: [],
    public_note: null,
    private_note: null,
    ...more,
  };
}
