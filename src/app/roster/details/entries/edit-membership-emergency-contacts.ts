import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { emergencyContacts } from '../../entry-kinds';
import { RosterMember } from '../../roster-member';
import { EditEntries } from './edit-entries';

/** Whom to call when something happens to a member, as managers keep it. */
@Component({
  selector: 'qz-edit-membership-emergency-contacts',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EditEntries],
  template: `<qz-edit-entries [member]="member()" [kind]="emergencyContacts" />`,
})
export class EditMembershipEmergencyContacts {
  readonly member = input.required<RosterMember>();

  protected readonly emergencyContacts = emergencyContacts;
}
