/*
 * Offers the same two actions twice, as icons and as text buttons, and the classes `wide-only` and
 * `narrow-only` mark which pair suits the screen. Nothing is changed here: clicks are emitted, and
 * the parent edits or deletes.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import remove from 'icons/delete.svg';
import edit from 'icons/edit.svg';
import { Icon } from '../../../core/icons/icon';
import { Deletes } from '../../../core/tasks/deletes';
import { Payment } from '../../payment';

/** Edit and Delete: icons where a mouse is likely, buttons on a phone. */
@Component({
  selector: 'qz-payment-actions',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Deletes, Icon, MatButton, MatIconButton, MatTooltip],
  template: `
    @let isKept = payment().has_transactions;
    <button
      matIconButton
      type="button"
      class="wide-only"
      aria-label="Modify Payment"
      title="Modify Payment"
      (click)="modify.emit()"
    >
      <mat-icon [svg]="icons.edit" />
    </button>
    <button
      matIconButton
      type="button"
      class="wide-only"
      aria-label="Delete Payment"
      [qzDeletes]="payment().name"
      disabledInteractive
      matTooltipPosition="above"
      [matTooltip]="isKept ? whyKept : 'Delete Payment'"
      [disabled]="isKept || isDeleting()"
      (click)="isKept || remove.emit()"
    >
      <mat-icon [svg]="icons.remove" />
    </button>
    <button matButton="outlined" type="button" class="narrow-only" (click)="modify.emit()">Edit</button>
    <button
      matButton="filled"
      type="button"
      class="narrow-only"
      disabledInteractive
      matTooltipPosition="above"
      #why="matTooltip"
      [qzDeletes]="payment().name"
      [matTooltip]="isKept ? whyKept : ''"
      [disabled]="isKept || isDeleting()"
      (click)="isKept ? why.show() : remove.emit()"
    >
      Delete
    </button>
  `,
})
export class PaymentActions {
  /**
   * Deleting is blocked when `has_transactions` is true; a missing value counts as none.
   */
  readonly payment = input.required<Payment>();
  /**
   * Comes from the parent's running task and disables both Delete buttons meanwhile.
   */
  readonly isDeleting = input.required<boolean>();
  readonly modify = output();
  /**
   * `disabledInteractive` lets a disabled button still receive events, so that its tooltip can
   * explain why. The click handlers therefore check `isKept` themselves. On a narrow screen, where
   * hovering is unlikely, the click opens the tooltip instead.
   */
  readonly remove = output();

  protected readonly icons = { edit, remove };
  protected readonly whyKept = 'A payment cannot be deleted once it has at least one transaction recorded for it.';
}
