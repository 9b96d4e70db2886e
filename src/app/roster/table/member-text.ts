/*
 * Draws one cell of a roster row without any means to change it, choosing by the column's name.
 * The name has a component of its own, the manager column is a shield that takes another colour
 * for managers and adds a visually hidden word for them, and other columns print what their `text`
 * function returns.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import shieldPerson from 'icons/shield_person.svg';
import { Icon } from '../../core/icons/icon';
import { RosterMember } from '../roster-member';
import { TableMembershipName } from '../table-membership-name';
import { RosterColumn } from './roster-columns';

/** One column of a member's row, as players see it. */
@Component({
  selector: 'qz-member-text',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, TableMembershipName],
  template: `
    @if (column().name === 'name') {
      <qz-table-membership-name [membership]="membership()" />
    } @else if (column().name === 'manager') {
      @let isManager = membership().type === 'Managership';
      <mat-icon [svg]="icons.shieldPerson" [class.manager]="isManager" />
      @if (isManager) {
        <span class="visually-hidden">Manager</span>
      }
    } @else {
      {{ column().text?.(membership()) }}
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
  readonly column = input.required<RosterColumn>();

  protected readonly icons = { shieldPerson };
  /**
   * Computed from the saver's record, so the cell changes when the saver takes a newer one.
   */
  protected readonly membership = computed(() => this.member().saver.record());
}
