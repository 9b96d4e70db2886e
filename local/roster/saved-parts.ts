/*
 * Works out which accounts, telephones, contacts and notes a member has after a whole record is
 * saved. The lists are merged entry by entry and the notes by version; the caller then assigns the
 * result to the stored member.
 */
import type { EditedMembership, ListEntry, ListName, NoteName } from '../../src/app/team/members/edited-membership';
import type { Membership, MembershipNote } from '../../src/app/team/members/membership';
import { findByEmail } from '../identity/accounts';
import { newPerson } from '../identity/new-person';
import { TeamCall, manages } from '../service';
import { accountOf, checkedEmail, invite } from './accounts';

/**
 * A member's notes and lists after a save of the whole record. Its sender may not know what others have stored
 * meanwhile, so a newer note stays, and an entry is removed only if it is named as deleted.
 */
export function partsAfter(call: TeamCall, stored: Membership): Partial<EditedMembership> {
  const withId = (entry: ListEntry) => ({ ...entry, id: call.club.nextId() });
  const users = listAfter(call, stored, 'users', ({ email }) => invitedAccount(call, email));
  // An invited address may belong to somebody who is already on the list, so only the first entry
  // of each id is kept. For callers who are not managers the stored private note is carried over
  // unchanged.
  return {
    users: users.filter(({ id }, place) => users.findIndex((user) => user.id === id) === place),
    telephones: listAfter(call, stored, 'telephones', withId),
    emergency_contacts: listAfter(call, stored, 'emergency_contacts', withId),
    public_note: noteAfter(call, stored, 'public_note'),
    private_note: manages(call, call.person) ? noteAfter(call, stored, 'private_note') : stored.private_note,
  };
}

function listAfter({ body }: TeamCall, stored: Membership, list: ListName, create: (sent: ListEntry) => ListEntry) {
  const { [list]: sent, [`deleted_${list}` as const]: deleted } = body as EditedMembership;
  const find = (entries: typeof sent, { id }: ListEntry) => entries?.find((entry) => entry.id === id);
  const before: ListEntry[] = stored[list] ?? [];
  // With 1, 2 and 3 stored, 2 deleted and only 1 sent, the result is the sent 1 and the stored 3.
  const staying = before.filter((entry) => !find(deleted, entry)).map((entry) => find(sent, entry) ?? entry);
  // Only entries without an id count as new; one with an unknown id is dropped.
  return [...staying, ...(sent ?? []).filter(({ id }) => !id).map(create)];
}

function invitedAccount({ club, team }: TeamCall, sent: string | undefined): ListEntry {
  const email = checkedEmail(sent);
  const person = findByEmail(club, email) ?? newPerson(club, '', email);
  invite(club, person, team);
  return accountOf(person);
}

function noteAfter({ body, club }: TeamCall, stored: Membership, name: NoteName): MembershipNote | null | undefined {
  const before = stored[name];
  const { text, version = 0 } = (body as EditedMembership)[name] ?? {};
  // With version 2 stored, a note sent with version 1 is ignored without an error, while new text
  // with version 2 is stored as 3. A first note starts from 0 and becomes 1.
  if (text === undefined || text === before?.text || version < (before?.version ?? 0)) return before;
  return { id: before?.id ?? club.nextId(), text, is_private: name === 'private_note', version: version + 1 };
}
