import { ListEntry } from '../../../team/members/edited-membership';

type TextField = 'name' | 'number' | 'telephone' | 'relationship';

/** How a card shows one of a membership's lists. */
export interface EntryList {
  name: 'telephones' | 'emergency_contacts';
  heading: string;
  addHeading: string;
  /** Where the record holds the entry that is being typed. */
  newEntry: 'newTelephone' | 'newEmergencyContact';
  fields: { name: TextField; hint: string; newHint: string; missing: string }[];
  /** What makes a new entry the same as one that was removed. */
  sameBy: TextField[];
  /** What the main account contributes; only its owner's profile changes it. */
  ofAccount: (account: ListEntry) => ListEntry[];
}

export const telephones: EntryList = {
  name: 'telephones',
  heading: 'Phone Number(s)',
  addHeading: 'Add Phone Number:',
  newEntry: 'newTelephone',
  fields: [
    { name: 'name', hint: 'Type', newHint: 'Name/Type', missing: 'Name or Type is required.' },
    { name: 'number', hint: 'Number', newHint: 'Phone', missing: 'Number is required.' },
  ],
  sameBy: ['name', 'number'],
  ofAccount: ({ name, telephone }) => [{ name, number: telephone }],
};

export const emergencyContacts: EntryList = {
  name: 'emergency_contacts',
  heading: 'Emergency Contact(s)',
  addHeading: 'Add Emergency Contact:',
  newEntry: 'newEmergencyContact',
  fields: [
    { name: 'name', hint: 'Name', newHint: 'Name', missing: 'Contact name is required.' },
    { name: 'telephone', hint: '123-456-7890', newHint: '123-456-7890', missing: 'Contact phone number is required.' },
    { name: 'relationship', hint: 'Relationship', newHint: 'Relationship', missing: 'Relationship is required.' },
  ],
  sameBy: ['name', 'telephone'],
  ofAccount: ({ emergency_contacts }) => emergency_contacts ?? [],
};
