/*
 * Serves the parts of a membership that are stored singly: telephones, emergency contacts and the
 * two notes. The lists share one set of record routes that differ only in address, field and
 * checks. Notes have routes of their own, because a member has at most one public and one private
 * note and changes to them are guarded by a version.
 */
import type { EmergencyContact } from '../../src/app/identity/user';
import type { MembershipNote, MembershipNotesRow, MembershipTelephone } from '../../src/app/team/members/membership';
import { isInactive } from '../../src/app/team/members/membership-statuses';
import { recordRoutes } from '../record-routes';
import { refuse, requireFields } from '../refusal';
import { Service, TeamCall } from '../service';
import { memberOf } from './memberships';

/** The lists of a membership whose entries are stored one by one. */
export function memberPartRoutes(service: Service): void {
  // A check yields a message for a bad field and false for a good one. The number needs five or
  // more of the permitted characters: '416 555 0112' passes, while '911' or a missing number does
  // not.
  entries<MembershipTelephone>(service, 'telephones', 'telephones', ({ name, number }) => ({
    name: !name && 'Please give the number a name or type.',
    number: !/^[\d\s()+.x-]{5,}$/.test(number ?? '') && 'This is not a telephone number.',
  }));
  entries<EmergencyContact>(service, 'emergency-contacts', 'emergency_contacts', missingInContact);

  const notes = '/api/v1/team/:team/memberships/:member/notes';
  service.manager('POST', notes, (call) => {
    const { text = '', is_private = false } = call.body;
    const note = { id: call.club.nextId(), text, is_private, version: 1 };
    // The new note takes the place of an earlier one of the same kind.
    memberOf(call)[noteField(note)] = note;
    return note;
  });
  service.manager('POST', `${notes}/:note`, (call) => {
    const member = memberOf(call);
    // The address gives only the note's id, so both fields are searched. Text that is not a number
    // becomes NaN and matches neither.
    const stored = [member.public_note, member.private_note].find((note) => note?.id === Number(call.params['note']));
    if (!stored) throw refuse(404, 'There is no such note.');
    // The sender must name the stored version. If that is 2, the first save makes it 3, and a
    // second save that still says 2 is refused.
    if (call.body.version !== stored.version) throw refuse(409, 'Someone else has changed this note in the meantime.');
    const note = { ...stored, text: String(call.body.text ?? ''), version: stored.version + 1 };
    // The spread keeps is_private, so the note returns to the field it came from.
    member[noteField(note)] = note;
    return note;
  });
  service.manager('GET', '/api/v1/teams/:team/memberships/notes', notesOfAll);
}

export const missingInContact = ({ name, telephone, relationship }: Partial<EmergencyContact>) => ({
  name: !name && 'Please give the contact’s name.',
  telephone: !telephone && 'Please give the contact’s number.',
  relationship: !relationship && 'Please tell the relationship.',
});

const noteField = ({ is_private }: MembershipNote) => (is_private ? 'private_note' : 'public_note');

function notesOfAll({ members }: TeamCall): MembershipNotesRow[] {
  // Coaches stay in this list; only inactive members are left out. A missing note gives three
  // nulls, whereas an empty text stays an empty text.
  return members
    .filter((member) => !isInactive(member))
    .map(({ id, player_name, avatar_file_path, public_note, private_note }) => ({
      id,
      player_name,
      avatar_file_path,
      public_note: public_note?.text ?? null,
      public_note_id: public_note?.id ?? null,
      public_note_version: public_note?.version ?? null,
      private_note: private_note?.text ?? null,
      private_note_id: private_note?.id ?? null,
      private_note_version: private_note?.version ?? null,
    }));
}

/** The entries of one of a member's lists. */
function entries<T extends { id: number }>(
  service: Service,
  segment: string,
  field: 'telephones' | 'emergency_contacts',
  check: (entry: Partial<T>) => Parameters<typeof requireFields>[0],
): void {
  const address = `/api/v1/team/:team/memberships/:member/${segment}`;
  // A list that is null is replaced by an empty one on the member itself, so that entries added to
  // it are kept. The cast means that the caller has to pair the field with the right type.
  recordRoutes(service, address, (call) => (memberOf(call)[field] ??= []) as unknown as T[], {
    checked: (entry) => {
      requireFields(check(entry));
      return entry;
    },
  });
}
