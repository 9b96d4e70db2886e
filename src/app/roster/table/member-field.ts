/*
 * Draws one cell by the name of its column and binds the input in it to the member's saver, which
 * holds the record, takes the edits and knows which fields were refused. The order of the branches
 * matters: manager, name and class come before the check for coaches, so a coach can still be
 * edited there, while the remaining columns turn into plain text. After those come jersey, the
 * columns with an entry in selects, and finally text for everything else. Inactive members show
 * the same cells with their inputs disabled, except that the class is a plain word.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Avatar } from '../../core/pictures/avatar';
import { Choice, SavedChoice } from '../../core/saved-fields/saved-choice';
import { SavedText } from '../../core/saved-fields/saved-text';
import { Membership } from '../../team/members/membership';
import { MembershipStatusValues, isCoach } from '../../team/members/membership-statuses';
import { RosterMember } from '../roster-member';
import { RosterStore } from '../roster-store';
import { ColumnName, RosterColumn, hasNoPrimary, statusName } from './roster-columns';

/**
 * INACTIVE is left out on purpose of the choices below: a member gets there through deactivation,
 * not through this select.
 */
const { FULLTIME, SPARE, COACH } = MembershipStatusValues;

/**
 * Six choices: null, shown as a dash, takes a rating away, and 1 to 5 are numbers with their
 * digits as names. The values must stay numbers, as strings would not equal a stored rating.
 */
const ratings = [{ value: null, name: '-' }, ...[1, 2, 3, 4, 5].map((value) => ({ value, name: String(value) }))];

/** One column of a member's row, as a manager edits it. */
@Component({
  selector: 'qz-member-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Avatar, SavedChoice, SavedText],
  template: `
    @let name = column().name;
    @let saver = member().saver;
    @let membership = saver.record();
    @let isInactive = member().isInactive();
    @if (name === 'manager') {
      <input
        type="checkbox"
        role="switch"
        class="plain-switch"
        aria-label="Manager Switch"
        #manager
        [checked]="membership.type === 'Managership'"
        [disabled]="isInactive"
        [attr.aria-invalid]="saver.isRefused('type') || null"
        [attr.aria-describedby]="member().reasonOf('type')"
        (change)="saver.edit({ type: manager.checked ? 'Managership' : 'Playership' })"
      />
    } @else if (name === 'name') {
      <qz-avatar
        aria-hidden="true"
        [path]="membership.avatar_file_path"
        [name]="membership.player_name"
        withoutName="N/A"
      />
      <input
        class="plain-field"
        placeholder="Name"
        aria-label="Name"
        [qzSavedText]="saver"
        field="player_name"
        [attr.aria-describedby]="member().reasonOf('player_name')"
        [disabled]="isInactive"
      />
    } @else if (name === 'class') {
      @if (isInactive) {
        Inactive
      } @else {
        <select
          class="plain-field"
          aria-label="Class"
          [qzSavedChoice]="saver"
          field="status"
          [attr.aria-describedby]="member().reasonOf('status')"
          [choices]="classes"
        ></select>
      }
    } @else if (isCoach(membership)) {
      <span class="none">{{ column().text?.(membership) }}</span>
    } @else if (name === 'jersey') {
      <input
        class="plain-field"
        placeholder="#"
        aria-label="Jersey"
        [qzSavedText]="saver"
        field="player_jersey_number"
        [attr.aria-describedby]="member().reasonOf('player_jersey_number')"
        [disabled]="isInactive"
      />
    } @else if (selects[name]; as select) {
      <select
        class="plain-field"
        [attr.aria-label]="column().title"
        [qzSavedChoice]="saver"
        [field]="select.field"
        [attr.aria-describedby]="member().reasonOf(select.field)"
        [choices]="select.choices()"
        [disabled]="isInactive || (name === 'secondary' && hasNoPrimary(membership))"
      ></select>
    } @else {
      {{ column().text?.(membership) }}
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
    }

    .plain-field {
      flex: 1;
      width: 100%;
    }

    .none {
      flex: 1;
      text-align: center;
    }

    .plain-switch {
      appearance: none;
      position: relative;
      width: 40px;
      height: 24px;
      margin: 0;
      border: 2px solid var(--mat-sys-outline);
      border-radius: 12px;
      background: var(--mat-sys-surface);
      cursor: pointer;
      transition: background 150ms;

      &::before {
        content: '';
        position: absolute;
        inset: 4px auto 4px 4px;
        width: 12px;
        border-radius: 6px;
        background: var(--mat-sys-outline);
        transition: translate 150ms;
      }

      &:checked {
        border-color: var(--mat-sys-primary);
        background: var(--mat-sys-primary);

        &::before {
          translate: 16px;
          background: var(--mat-sys-on-primary);
        }
      }

      &:disabled {
        opacity: 0.4;
        cursor: default;
      }

      &[aria-invalid] {
        border-color: var(--mat-sys-error);
      }
    }
  `,
})
export class MemberField {
  readonly member = input.required<RosterMember>();
  /**
   * Its name picks the branch, its title labels the selects, and its text function fills the cells
   * that aren't edited. Where a column has no such function, the cell stays empty.
   */
  readonly column = input.required<RosterColumn>();

  /**
   * Templates reach only members of the class, so the imported functions are repeated here.
   */
  protected readonly isCoach = isCoach;
  protected readonly hasNoPrimary = hasNoPrimary;
  /**
   * The names come from the same statusName that the person's own card uses, so both call a class
   * alike.
   */
  protected readonly classes = [FULLTIME, SPARE, COACH].map((value) => ({ value, name: statusName(value) }));
  /**
   * The signal is kept, not its value, so the selects follow when the team's positions change. It
   * has to stand above selects, because fields are initialized in order and selects reads it.
   */
  private readonly positions = inject(RosterStore).positionChoices;
  /**
   * Maps a column to the field it edits and to its choices. The column secondary, for example,
   * edits secondary_position, takes its reason for a refusal from that same field, and is disabled
   * while hasNoPrimary holds for the record. The choices are called in the template, so a signal
   * fits as well as the plain function that returns the fixed ratings. A column without an entry
   * falls through to the text branch.
   */
  protected readonly selects: Partial<Record<ColumnName, { field: keyof Membership; choices: () => Choice[] }>> = {
    primary: { field: 'primary_position', choices: this.positions },
    secondary: { field: 'secondary_position', choices: this.positions },
    rating: { field: 'rating', choices: () => ratings },
  };
}
