import { EmergencyContact } from '../../identity/user';
import { Membership, MembershipNote, MembershipTelephone, MembershipUser } from './membership';

/** An account, a telephone or a contact. It has no `id` until it is stored. */
export type ListEntry = Partial<MembershipUser & MembershipTelephone & EmergencyContact>;

export type ListName = 'users' | 'telephones' | 'emergency_contacts';
export type NoteName = 'public_note' | 'private_note';

/** A membership as the person's own card sends it: with whatever stands in the card's fields. */
export interface EditedMembership
  extends
    Omit<Membership, ListName | NoteName>,
    Partial<Record<ListName | `deleted_${ListName}`, ListEntry[] | null>>,
    Partial<Record<NoteName, Partial<MembershipNote> | null>> {
  invalidDate?: boolean;
  invalidDateMessage?: string;
  newEmail?: string;
  newTelephone?: ListEntry;
  newEmergencyContact?: ListEntry;
}
