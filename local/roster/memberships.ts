/*
 * Lists, adds, changes and removes the memberships of a team. Handlers find the stored membership
 * with memberOf, or with memberToChange where the caller's right to change it matters, and then
 * alter that object or the team's list in place. What goes out passes through whole or listed,
 * which add derived fields and hold back what only managers may see. Two rules run through the
 * changes: a team keeps a manager, and a save must name the version it started from.
 */
import { birthdayProblem } from '../../src/app/roster/own-cards/birthday-problem';
import { type Membership, type MembershipUser, isUnverified } from '../../src/app/team/members/membership';
import { MembershipStatuses, isCoach, isInactive } from '../../src/app/team/members/membership-statuses';
import { Club, TeamFile } from '../club';
import { findByEmail } from '../identity/accounts';
import { newPerson } from '../identity/new-person';
import { refuse, requireFields } from '../refusal';
import { Service, TeamCall, manages, ownMemberships } from '../service';
import { accountOf, checkedEmail, invite } from './accounts';
import { isActive, playerGroups } from './classes';
import { member } from './new-member';
import { partsAfter } from './saved-parts';

const memberships = '/api/v1/teams/:team/memberships';

export function membershipRoutes(service: Service): void {
  service.member('GET', memberships, (call) => {
    // The caller's own memberships are left out here, as they have an address of their own. The
    // comparison is by identity, so ownMemberships has to return the very objects of the team's
    // list.
    const own = ownMemberships(call, call.person);
    return call.members.filter((one) => isActive(one) && !own.includes(one)).map((one) => listed(call, one));
  });
  // Others than managers get an empty list, not a refusal.
  service.member('GET', `${memberships}/inactive`, (call) =>
    manages(call, call.person) ? call.members.filter(isInactive).map((one) => listed(call, one)) : [],
  );
  service.member('GET', `${memberships}/self`, (call) =>
    ownMemberships(call, call.person).map((one) => whole(call, one)),
  );
  service.member('GET', `${memberships}/:member`, (call) => whole(call, memberOf(call)));

  service.manager('POST', memberships, (call) => {
    const { user, ...more } = call.body;
    const email = checkedEmail(user?.email);
    const known = findByEmail(call.club, email);
    // An address that is already known leads to the existing account, so one person can have
    // several memberships. Only an unknown one creates an account, with an empty name.
    const person = known ?? newPerson(call.club, '', email);
    const added = member(call.club.nextId(), person, more);
    call.members.push(added);
    invite(call.club, person, call.team);
    return { ...whole(call, added), is_new_user: !known };
  });
  service.member('POST', `${memberships}/:member`, (call) => {
    const stored = memberToChange(call);
    // The order matters: checked runs first and throws before partsAfter can create accounts or
    // send invitations. Both are evaluated before anything is assigned, so a refusal leaves the
    // stored member as it was.
    Object.assign(stored, checked(call, stored), partsAfter(call, stored), { version: stored.version + 1 });
    return whole(call, stored);
  });
  service.member('DELETE', `${memberships}/:member`, (call) => {
    const stored = memberToChange(call);
    if (isOnlyManager(call, stored)) throw refuse(409, 'A team needs a manager.');
    // Only the membership goes; the account stays among the club's people.
    call.members.splice(call.members.indexOf(stored), 1);
  });
}

export function memberOf(call: TeamCall, wanted = call.params['member']): Membership {
  // A missing or non-numeric id becomes NaN, which equals nothing, and so ends in the 404.
  const found = call.members.find(({ id }) => id === Number(wanted));
  if (!found) throw refuse(404, 'There is no such member.');
  return found;
}

/** The same for a change: managers may change everyone, and others only themselves. */
export function memberToChange(call: TeamCall): Membership {
  const found = memberOf(call);
  if (manages(call, call.person) || ownMemberships(call, call.person).includes(found)) return found;
  throw refuse(403, 'Only managers of the team may do this.');
}

function isOnlyManager({ members }: Pick<TeamFile, 'members'>, membership: Membership): boolean {
  // Inactive members do not count, even if their type is still that of a manager. With two active
  // managers neither is the only one, but once one leaves, the other has to stay.
  const managers = members.filter((one) => isActive(one) && one.type === 'Managership');
  return managers.length === 1 && managers[0] === membership;
}

/** A membership as the caller may see it: ratings and the managers' note are for managers only. */
export function whole(call: TeamCall, membership: Membership): Membership {
  // Taken out first and put back for managers below, so for others the two keys are absent
  // altogether. The derived fields come after the spread and replace stored ones: is_manager
  // follows the type, which a save may change without touching the stored flag.
  const { private_note, rating, ...shown } = membership;
  const users = upToDate(call.club, membership);
  return {
    ...shown,
    users,
    ...(manages(call, call.person) ? { private_note, rating } : {}),
    status_string: isCoach(membership) ? 'Coach' : MembershipStatuses[membership.status],
    is_manager: membership.type === 'Managership',
    canResign: !isOnlyManager(call, membership),
    has_unverified_user: users.some(isUnverified),
  };
}

/** Takes over what people have changed in their accounts. */
function upToDate({ people }: Club, { users }: Membership): MembershipUser[] {
  // Fields of the current account win over those kept in the membership. A user without a matching
  // account is passed on unchanged, and a null list becomes an empty one.
  return (users ?? []).map((user) => {
    const person = people.find(({ id }) => id === user.id);
    return person ? { ...user, ...accountOf(person) } : user;
  });
}

/** A membership as lists have it, without its details. */
function listed(call: TeamCall, membership: Membership): Membership {
  // These names are taken out only to keep them from the row. has_unverified_user has been worked
  // out before, so it remains although the users are gone.
  const { users, telephones, emergency_contacts, public_note, private_note, ...row } = whole(call, membership);
  return row;
}

/** The fields that a save may change. All others are ignored, also the picture's address. */
const fields = [
  'type',
  'status',
  'player_name',
  'player_jersey_number',
  'primary_position',
  'secondary_position',
  'rating',
  'dob_string',
];

function checked(call: TeamCall, stored: Membership): Partial<Membership> {
  const changes = Object.fromEntries(Object.entries(call.body).filter(([field]) => fields.includes(field)));
  if (call.body.version !== stored.version) throw refuse(409, 'Someone else has changed this member in the meantime.');
  // The checks look at the member as it would be after the save. So a request with only a status
  // that makes the sole manager inactive is refused, though it says nothing of the type.
  const after = { ...stored, ...changes } as Membership;
  // In each chain the first message that applies wins. Sending an unchanged status or type is
  // allowed to everyone. A jersey of 8 characters passes and one of 9 does not; an empty birthday
  // is not checked.
  requireFields({
    player_jersey_number: String(after.player_jersey_number ?? '').length > 8 && 'A jersey has at most 8 characters.',
    dob_string: after.dob_string && birthdayProblem(after.dob_string),
    status:
      (!playerGroups.some(({ status }) => status === after.status) && 'There is no such class.') ||
      (after.status !== stored.status && !manages(call, call.person) && 'Only managers may change a class.'),
    type:
      (isOnlyManager(call, stored) &&
        (after.type !== 'Managership' || !isActive(after)) &&
        'A team needs a manager.') ||
      (after.type !== stored.type && !manages(call, call.person) && 'Only managers may say who manages the team.'),
  });
  // Only the sent fields are returned, so the caller leaves all others alone.
  return changes;
}
