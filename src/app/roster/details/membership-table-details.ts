import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RosterMember } from '../roster-member';

@Component({
  selector: 'qz-membership-table-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `{{ member().name() }}`,
})
export class MembershipTableDetails {
  readonly member = input.required<RosterMember>();
}
