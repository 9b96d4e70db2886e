import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import * as AnalyticsEvents from '../../../core/analytics/analytics-events';
import { RosterMember } from '../../roster-member';
import { EditEntries } from './edit-entries';
import { EntryKind } from './entry-kind';

const telephones: EntryKind = {
  list: 'telephones',
  name: 'telephone',
  fields: [
    { name: 'name', hint: 'Name/Type', newHint: 'Type', missing: 'Name or Type is required.' },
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
};

/** A member's telephones, as managers keep them. */
@Component({
  selector: 'qz-edit-membership-telephones',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EditEntries],
  template: `<qz-edit-entries [member]="member()" [kind]="telephones" />`,
})
export class EditMembershipTelephones {
  readonly member = input.required<RosterMember>();

  protected readonly telephones = telephones;
}
