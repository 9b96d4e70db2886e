/*
 * Binds the general entry editor to the telephone kind, so a member's telephones can be edited by
 * passing in the member alone.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { telephones } from '../../entry-kinds';
import { RosterMember } from '../../roster-member';
import { EditEntries } from './edit-entries';

/** A member's telephones, as managers keep them. */
@Component({
  selector: 'qz-edit-membership-telephones',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EditEntries],
  template: `<qz-edit-entries [member]="member()" [kind]="telephones" />`,
})
export class EditMembershipTelephones {
  readonly member = input.required<RosterMember>();

  /**
   * Templates can reach members of the class but not imported constants, hence this field.
   */
  protected readonly telephones = telephones;
}
