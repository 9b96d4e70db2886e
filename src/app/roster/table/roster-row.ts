/*
 * Draws one member as a group of rows: first the cells, then a notice with a button to try again
 * if a save was refused, and last the details if they are open. Each cell picks its content by the
 * column's name and the viewer's role. Cells past the end of `columns` are the listed ones and get
 * their title in front, as they have no header above them. Saving and its refusal are read from
 * the member's saver, so a change made in a field or by a button shows up here without passing
 * through this component.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatButtonModule } from '@angular/material/button';
import close from 'icons/close.svg';
import keyboardArrowDown from 'icons/keyboard_arrow_down.svg';
import { Icon } from '../../core/icons/icon';
import { Tells } from '../../core/telling/tells';
import { TeamStore } from '../../team/team-store';
import { MembershipTableDetails } from '../details/membership-table-details';
import { RosterMember } from '../roster-member';
import { MemberButtons } from './member-buttons';
import { MemberField } from './member-field';
import { MemberText } from './member-text';
import { RosterColumn } from './roster-columns';

/** A member's row. Columns for which the table is too narrow are listed below it when it is opened. */
@Component({
  selector: 'qz-roster-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MatButtonModule, MemberButtons, MemberField, MembershipTableDetails, MemberText, Tells],
  template: `
    @let isOpen = member().showsHiddenColumns();
    <div role="row" class="cells" [attr.aria-label]="member().name()">
      @for (column of shown(); track column.name) {
        @let isListed = $index >= columns().length;
        <div
          [attr.role]="column.name === 'name' ? 'rowheader' : 'cell'"
          [class]="column.name"
          [class.listed]="isListed"
        >
          @if (isListed) {
            <span class="title">{{ column.title }}</span>
          }
          @if (column.name === 'more') {
            <button
              type="button"
              class="plain-icon"
              [attr.aria-label]="isOpen ? 'Show less' : 'Show more'"
              [attr.aria-expanded]="isOpen"
              (click)="member().showsHiddenColumns.set(!isOpen)"
            >
              <mat-icon [svg]="icons.keyboardArrowDown" [class.open]="isOpen" />
            </button>
          } @else if (column.name === 'actions') {
            <qz-member-buttons [member]="member()" [hasWords]="isListed" />
          } @else if (isManager()) {
            <qz-member-field [member]="member()" [column]="column" />
          } @else if (column.name === 'name' && hasHiddenActions()) {
            <button
              type="button"
              class="plain-button"
              [attr.aria-expanded]="showsDetails()"
              (click)="member().showsDetails.set(!showsDetails())"
            >
              <qz-member-text [member]="member()" [column]="column" />
            </button>
          } @else {
            <qz-member-text [member]="member()" [column]="column" />
          }
          @if (column.name === 'name' && hasHiddenActions() && member().saver.saving()) {
            <span class="saving">Saving...</span>
          }
        </div>
      }
    </div>
    @if (member().saver.refusal(); as refusal) {
      <p class="not-saved" [qzTells]="refusal">
        <span [id]="member().reasonId">{{ refusal.notice(member().details(), 'saved') }}</span>
        <button matButton (click)="member().saver.retry()">Try again</button>
      </p>
    }
    @if (showsDetails()) {
      <div role="row">
        <div role="cell">
          @if (listed().length > 0) {
            <div class="details-bar">
              <strong>{{ member().name() }}</strong>
              <button
                type="button"
                class="plain-icon"
                aria-label="Close details"
                (click)="member().showsDetails.set(false)"
              >
                <mat-icon [svg]="icons.close" />
              </button>
            </div>
          }
          <qz-membership-table-details [member]="member()" />
        </div>
      </div>
    }
  `,
  styleUrl: './roster-row.scss',
  host: { role: 'rowgroup' },
})
export class RosterRow {
  /**
   * The member itself keeps whether its hidden columns and details are open, so this doesn't get
   * lost when the table destroys the row, for example on another page. The stored `showsDetails`
   * can be true for an inactive member; the computed one below then still says false, and the
   * details appear once the member is active again.
   */
  readonly member = input.required<RosterMember>();
  /**
   * The columns with room, in the order of the header, ending with `more` if there are listed
   * ones. Their number is the border between normal and listed cells. No name may be in both
   * inputs, because the cells are tracked by it.
   */
  readonly columns = input.required<readonly RosterColumn[]>();
  /** The columns that are listed below the row. */
  readonly listed = input.required<readonly RosterColumn[]>();

  protected readonly icons = { close, keyboardArrowDown };
  /**
   * The template asks this before it looks at the name column. A manager's name cell is therefore
   * a field, and the button that opens the details from the name is for other viewers.
   */
  protected readonly isManager = inject(TeamStore).isManager;
  /**
   * When a player opens a row in a table 600 pixels wide, `columns` holds name, jersey and more,
   * and `listed` holds manager, class, primary, secondary and actions. That makes eight cells, and
   * those from index 3 on have titles. If the table grows until nothing is listed, an opened row
   * looks like a closed one.
   */
  protected readonly shown = computed(() =>
    this.member().showsHiddenColumns() ? [...this.columns(), ...this.listed()] : this.columns(),
  );
  /** The row's buttons have no room, so its name opens the details and shows that the row is being saved. */
  protected readonly hasHiddenActions = computed(() => this.listed().some(({ name }) => name === 'actions'));
  /** Inactive members have no details. */
  protected readonly showsDetails = computed(() => this.member().showsDetails() && !this.member().isInactive());
}
