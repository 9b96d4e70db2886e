/*
 * Shows a picture beside a name, hiding the picture from screen readers because the name follows
 * as text.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Avatar } from '../core/pictures/avatar';

/** A member in a table's cell: their picture and their name. */
@Component({
  selector: 'qz-table-membership-name',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Avatar],
  template: `
    <qz-avatar aria-hidden="true" [path]="membership().avatar_file_path" [name]="membership().player_name" />
    <span>{{ membership().player_name || 'N/A' }}</span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
    }

    span {
      min-width: 0;
      overflow-wrap: anywhere;
    }
  `,
})
export class TableMembershipName {
  /**
   * Asks for just these two properties, so other records than memberships fit. An empty or null
   * name shows as N/A.
   */
  readonly membership = input.required<{ player_name: string | null; avatar_file_path?: string | null }>();
}
