import type { Membership, MembershipUser } from '../../src/app/roster/membership';
import { MembershipStatuses } from '../../src/app/roster/membership-statuses';
import { Club, TeamFile } from '../club';
import { member } from './new-member';
import { findByEmail } from '../identity/accounts';
import { newPerson } from '../identity/new-person';
import { refuse, refuseFields, requireFields } from '../refusal';
import { Service, TeamCall, manages, ownMemberships } from '../service';
import { accountOf, invite, isUnverified } from './accounts';
import { partsAfter } from './saved-parts';

const memberships = '/api/v1/teams/:team/memberships';

export function membershipRoutes(service: Service): void {
  service.member('GET', memberships, (call) => {
    const own = ownMemberships(call, call.person);
    return call.members.filter((one) => isActive(one) && !own.includes(one)).map((one) => listed(call, one));
  });
  service.member('GET', `${memberships}/inactive`, (call) =>
    manages(call, call.person) ? call.members.filter(({ status }) => status === 0).map((one) => listed(call, one)) : [],
  );
  service.member('GET', `${memberships}/self`, (call) =>
    ownMemberships(call, call.person).map((one) => whole(call, one)),
  );
  service.member('GET', `${memberships}/:member`, (call) => whole(call, memberOf(call)));

  service.manager('POST', memberships, (call) => {
    const { user, ...more } = call.body;
    if (!user?.email) throw refuseFields({ email: 'Please give an e-mail address.' });
    const known = findByEmail(call.club, user.email);
    const person = known ?? newPerson(call.club, '', user.email);
    const added = member(call.club.nextId(), person, more);
    call.members.push(added);
    invite(call.club, person, call.team);
    return { ...whole(call, added), is_new_user: !known };
  });
  service.member('POST', `${memberships}/:member`, (call) => {
    const stored = memberOf(call);
    if (!mayChange(call, stored)) throw refuse(403, 'Only managers of the team may do this.');
    Object.assign(stored, checked(call, stored), { version: stored.version + 1 });
    return whole(call, stored);
  });
  service.member('DELETE', `${memberships}/:member`, (call) => {
    const stored = memberOf(call);
    if (!mayChange(call, stored)) throw refuse(403, 'Only managers of the team may do this.');
    if (isOnlyManager(call, stored)) throw refuse(409, 'A team needs a manager.');
    call.members.splice(call.members.indexOf(stored), 1);
  });
}

export function memberOf({ members, params }: TeamCall): Membership {
  const found = members.find(({ id }) => id === Number(params['member']));
  if (!found) throw refuse(404, 'There is no such member.');
  return found;
}

const isActive = ({ status }: Membership) => [1, 2, 4].includes(status);

/** A member may change what is theirs. */
function mayChange(call: TeamCall, membership: Membership): boolean {
  return manages(call, call.person) || ownMemberships(call, call.person).includes(membership);
}

function isOnlyManager({ members }: Pick<TeamFile, 'members'>, membership: Membership): boolean {
  const managers = members.filter((one) => isActive(one) && one.type === 'Managership');
  return managers.length === 1 && managers[0] === membership;
}

/** The record as the service shows it: the managers' note and their ratings are for managers. */
function whole(call: TeamCall, membership: Membership): Membership {
  const { private_note, rating, ...shown } = membership;
  const users = upToDate(call.club, membership);
  return {
    ...shown,
    users,
    ...(manages(call, call.person) ? { private_note, rating } : {}),
    status_string: membership.status === 4 ? 'Coach' : MembershipStatuses[membership.status],
    is_manager: membership.type === 'Managership',
    canResign: !isOnlyManager(call, membership),
    has_unverified_user: isUnverified(users),
  };
}

/** People change their accounts themselves. */
function upToDate({ people }: Club, { users }: Membership): MembershipUser[] {
  return (users ?? []).map((user) => {
    const person = people.find(({ id }) => id === user.id);
    return person ? { ...user, ...accountOf(person) } : user;
  });
}

/** Lists come without what belongs to a single member's details. */
function listed(call: TeamCall, membership: Membership): Membership {
  const { users, telephones, emergency_contacts, public_note, private_note, ...row } = whole(call, membership);
  return row;
}

/** What a save changes. */
function checked(call: TeamCall, stored: Membership): Partial<Membership> {
  const { id, version, deleted_users, deleted_telephones, deleted_emergency_contacts, ...sent } = call.body;
  const changes = { ...sent, ...partsAfter(stored, call.body) };
  if (version !== stored.version) throw refuse(409, 'Someone else has changed this member in the meantime.');
  const after = { ...stored, ...changes } as Membership;
  requireFields({
    player_jersey_number: String(after.player_jersey_number ?? '').length > 8 && 'A jersey has at most 8 characters.',
    dob_string:
      after.dob_string && !/^\d\d\/\d\d\/\d{4}$/.test(after.dob_string) && 'Please write the birthdate as MM/DD/YYYY.',
    status: ![0, 1, 2, 4].includes(after.status) && 'There is no such class.',
    type:
      (isOnlyManager(call, stored) &&
        (after.type !== 'Managership' || !isActive(after)) &&
        'A team needs a manager.') ||
      (after.type !== stored.type && !manages(call, call.person) && 'Only managers may say who manages the team.'),
  });
  return changes;
}
