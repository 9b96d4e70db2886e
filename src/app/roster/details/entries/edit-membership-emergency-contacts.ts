import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import * as AnalyticsEvents from '../../../core/analytics/analytics-events';
import { RosterMember } from '../../roster-member';
import { EditEntries } from './edit-entries';
import { EntryKind } from './entry-kind';

const contacts: EntryKind = {
  list: 'emergency_contacts',
  name: 'emergency contact',
  fields: [
    { name: 'name', hint: 'Name', newHint: 'Name', missing: 'Contact name is required.' },
    { name: 'telephone', hint: '123-456-7890', newHint: '123-456-7890', missing: 'Contact number is required.' },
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
};

/** Whom to call when something happens to a member, as managers keep it. */
@Component({
  selector: 'qz-edit-membership-emergency-contacts',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EditEntries],
  template: `<qz-edit-entries [member]="member()" [kind]="contacts" />`,
})
export class EditMembershipEmergencyContacts {
  readonly member = input.required<RosterMember>();

  protected readonly contacts = contacts;
}
