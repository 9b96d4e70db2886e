import { Properties } from '../../../core/analytics/analytics';
import { RecordList } from '../../../core/requests/record-list';
import { EmergencyContact } from '../../../identity/user';
import { MembershipTelephone, MembershipUser } from '../../../team/members/membership';
import { MembershipRepository } from '../../../team/members/membership-repository';
import { RosterMember } from '../../roster-member';

/** A telephone or an emergency contact: both are kept in the same way. */
export type Entry = MembershipTelephone & EmergencyContact;

export interface EntryField {
  name: Exclude<keyof Entry, 'id'>;
  hint: string;
  /** What the field of a new entry says, and what it lacks while it is empty. */
  newHint: string;
  missing: string;
}

/** What an account of the member contributes to the list; only its owner may change it. */
export interface AccountLine {
  texts: (string | undefined)[];
  receivesMessages?: boolean;
}

export interface EntryKind {
  list: 'telephones' | 'emergency_contacts';
  /** One of them, in a message. */
  name: string;
  fields: EntryField[];
  addLabel: string;
  ofAccount: (account: MembershipUser) => AccountLine[];
  requests: (repository: MembershipRepository, member: RosterMember) => RecordList<Entry>;
  events: Record<'added' | 'updated' | 'removed', string>;
  properties: (member: RosterMember, entry: Partial<Entry>) => Properties;
}
