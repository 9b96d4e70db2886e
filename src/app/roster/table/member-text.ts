import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import shieldPerson from 'icons/shield_person.svg';
import { Icon } from '../../core/icons/icon';
import { isCoach } from '../../team/members/membership-statuses';
import { RosterMember } from '../roster-member';
import { TableMembershipName } from '../table-membership-name';
import { ColumnName, statusName } from './roster-columns';

/** One column of a member's row, as players see it. */
@Component({
  selector: 'qz-member-text',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, TableMembershipName],
  template: `
    @if (column() === 'name') {
      <qz-table-membership-name [membership]="membership()" />
    } @else if (column() === 'manager') {
      @let isManager = membership().type === 'Managership';
      <mat-icon [svg]="icons.shieldPerson" [class.manager]="isManager" />
      @if (isManager) {
        <span class="visually-hidden">Manager</span>
      }
    } @else {
      {{ text() }}
    }
  `,
  styles: `
    mat-icon {
      color: var(--mat-sys-outline-variant);
    }

    .manager {
      color: var(--mat-sys-tertiary);
    }
  `,
})
export class MemberText {
  readonly member = input.required<RosterMember>();
  readonly column = input.required<ColumnName>();

  protected readonly icons = { shieldPerson };
  protected readonly membership = computed(() => this.member().saver.record());
  protected readonly text = computed(() => {
    const { status, player_jersey_number, primary_position, secondary_position } = this.membership();
    if (this.column() === 'class') return statusName(status);
    if (isCoach(this.membership())) return '-';
    if (this.column() === 'jersey') return player_jersey_number || '-';
    return this.column() === 'primary' ? primary_position : secondary_position;
  });
}
