/*
 * Draws one member's row with the name, both notes as text areas and a single "Save". The
 * component keeps no state of its own: it reads the texts, the failures and whether the row is
 * open from the `MemberNotes` it is given, and writes typing and clicks straight back. "Save"
 * starts the storage of both notes, and each note shows its own failure below its field. While
 * either is being stored, a busy sign takes the button's place.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatButtonModule } from '@angular/material/button';
import keyboardArrowDown from 'icons/keyboard_arrow_down.svg';
import keyboardArrowUp from 'icons/keyboard_arrow_up.svg';
import { Icon } from '../../core/icons/icon';
import { Busy } from '../../core/loading/busy';
import { FailureList } from '../../core/telling/failure-list';
import { TableMembershipName } from '../table-membership-name';
import { MemberNotes } from './member-notes';

/** A member with both notes; on narrow screens these show below the name when the row is opened. */
@Component({
  selector: 'qz-notes-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, FailureList, Icon, MatButtonModule, TableMembershipName],
  template: `
    @let isOpen = row().isOpen();
    <div role="rowheader" class="name">
      <qz-table-membership-name [membership]="row().member" />
      <button
        type="button"
        class="opener plain-icon"
        [attr.aria-label]="isOpen ? 'Show less' : 'Show more'"
        [attr.aria-expanded]="isOpen"
        (click)="row().isOpen.set(!isOpen)"
      >
        <mat-icon [svg]="isOpen ? icons.keyboardArrowUp : icons.keyboardArrowDown" />
      </button>
    </div>
    @for (one of row().notes; track one.title) {
      <div role="cell" class="detail">
        <label>
          <span>{{ one.title }}</span>
          <textarea
            class="plain-field"
            rows="1"
            #area
            [class.ng-dirty]="one.note.isChanged()"
            [class.ng-pristine]="!one.note.isChanged()"
            [value]="one.note.text()"
            (input)="one.note.text.set(area.value)"
          ></textarea>
        </label>
        <qz-failure-list [failure]="one.note.storage.failure()" withStatus />
      </div>
    }
    <div role="cell" class="detail save">
      @if (row().saving()) {
        <qz-busy class="small">Saving Changes...</qz-busy>
      } @else {
        <button [matButton]="row().isChanged() ? 'filled' : 'text'" (click)="row().save()">Save</button>
      }
    </div>
  `,
  styleUrl: './notes-row.scss',
  host: { class: 'among-fields', role: 'row', '[class.open]': 'row().isOpen()' },
})
export class NotesRow {
  /**
   * The template reaches only members of the class, so the imported pictures are handed on here.
   */
  protected readonly icons = { keyboardArrowDown, keyboardArrowUp };

  /**
   * Must be the table's own object, not a copy: typing changes its signals in place, and "Save"
   * and the table's search rely on the same ones.
   */
  readonly row = input.required<MemberNotes>();
}
