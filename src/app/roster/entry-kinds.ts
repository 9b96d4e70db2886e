import { Properties } from '../core/analytics/analytics';
import * as AnalyticsEvents from '../core/analytics/analytics-events';
import { RecordList } from '../core/requests/record-list';
import { EmergencyContact } from '../identity/user';
import { ListEntry } from '../team/members/edited-membership';
import { MembershipTelephone, MembershipUser } from '../team/members/membership';
import { MembershipRepository } from '../team/members/membership-repository';
import { RosterMember } from './roster-member';

/** A telephone or an emergency contact: both are kept in the same way. */
export type Entry = MembershipTelephone & EmergencyContact;

interface EntryTexts {
  hint: string;
  /** The hint in the field of a new entry, and the message if that is empty. */
  newHint: string;
  missing: string;
}

export interface EntryField extends EntryTexts {
  name: Exclude<keyof Entry, 'id'>;
  /** Other texts for a person's own card. */
  onCard?: Partial<EntryTexts>;
}

/** An entry that comes from one of the member's accounts. Only the account's owner may change it. */
export interface AccountLine {
  texts: (string | undefined)[];
  receivesMessages?: boolean;
}

/** One of a membership's two lists: for managers, and for a person's own card. */
export interface EntryKind {
  list: 'telephones' | 'emergency_contacts';
  /** What messages call one entry. */
  name: string;
  fields: EntryField[];
  addLabel: string;
  ofAccount: (account: MembershipUser) => AccountLine[];
  requests: (repository: MembershipRepository, member: RosterMember) => RecordList<Entry>;
  events: Record<'added' | 'updated' | 'removed', string>;
  properties: (member: RosterMember, entry: Partial<Entry>) => Properties;
  card: {
    heading: string;
    addLabel: string;
    /** The field of the record that holds the entry that is being typed. */
    newEntry: 'newTelephone' | 'newEmergencyContact';
    /** A new entry is the same as a removed one if these fields agree. */
    sameBy: EntryField['name'][];
    ofAccount: (account: ListEntry) => ListEntry[];
  };
}

/** An entry as one text, for screen readers. */
export const entryText = ({ fields }: EntryKind, entry: Partial<Entry>): string =>
  fields.map(({ name }) => entry[name]).join(', ');

export const telephones: EntryKind = {
  list: 'telephones',
  name: 'telephone',
  fields: [
    {
      name: 'name',
      hint: 'Name/Type',
      newHint: 'Type',
      missing: 'Name or Type is required.',
      onCard: { hint: 'Type', newHint: 'Name/Type' },
    },
    { name: 'number', hint: 'Number', newHint: 'Phone', missing: 'Number is required.' },
  ],
  addLabel: 'Add Phone: ',
  ofAccount: ({ name, telephone, should_receive_sms_notifications }) =>
    telephone ? [{ texts: [name, telephone], receivesMessages: should_receive_sms_notifications }] : [],
  requests: (repository, { team, id }) => repository.telephones(team, id),
  events: {
    added: AnalyticsEvents.managerAddedTelephone,
    updated: AnalyticsEvents.managerUpdatedTelephone,
    removed: AnalyticsEvents.managerRemovedTelephone,
  },
  properties: (_, { id, name, number }) => ({ id, name, number }),
  card: {
    heading: 'Phone Number(s)',
    addLabel: 'Add Phone Number:',
    newEntry: 'newTelephone',
    sameBy: ['name', 'number'],
    ofAccount: ({ name, telephone }) => [{ name, number: telephone }],
  },
};

export const emergencyContacts: EntryKind = {
  list: 'emergency_contacts',
  name: 'emergency contact',
  fields: [
    { name: 'name', hint: 'Name', newHint: 'Name', missing: 'Contact name is required.' },
    {
      name: 'telephone',
      hint: '123-456-7890',
      newHint: '123-456-7890',
      missing: 'Contact number is required.',
      onCard: { missing: 'Contact phone number is required.' },
    },
    { name: 'relationship', hint: 'Relationship', newHint: 'Relationship', missing: 'Relationship is required.' },
  ],
  addLabel: 'Add Emergency Contact: ',
  ofAccount: ({ emergency_contacts }) =>
    (emergency_contacts ?? []).map(({ name, telephone, relationship }) => ({ texts: [name, telephone, relationship] })),
  requests: (repository, { team, id }) => repository.emergencyContacts(team, id),
  events: {
    added: AnalyticsEvents.managerAddedEmergencyContact,
    updated: AnalyticsEvents.managerUpdatedEmergencyContact,
    removed: AnalyticsEvents.managerRemovedEmergencyContact,
  },
  properties: ({ id }, { name, telephone, relationship }) => ({ id, name, telephone, relationship }),
  card: {
    heading: 'Emergency Contact(s)',
    addLabel: 'Add Emergency Contact:',
    newEntry: 'newEmergencyContact',
    sameBy: ['name', 'telephone'],
    ofAccount: ({ emergency_contacts }) => emergency_contacts ?? [],
  },
};
