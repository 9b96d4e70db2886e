/*
 * Lays out a dialog's projected title beside an optional close button. That button binds its
 * result to undefined explicitly, because the bare attribute would close the dialog with an empty
 * string instead. It therefore has to stand inside an open dialog.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatDialogClose, MatDialogTitle } from '@angular/material/dialog';
import close from 'icons/close.svg';
import { Icon } from '../icons/icon';

/** A dialog's title, with the button that closes it without an answer. */
@Component({
  selector: 'qz-dialog-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MatDialogClose, MatDialogTitle, MatIconButton],
  template: `
    <h2 mat-dialog-title>
      <span><ng-content /></span>
    </h2>
    @if (canClose()) {
      <button matIconButton [mat-dialog-close]="undefined" aria-label="Close dialog">
        <mat-icon [svg]="icons.close" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: start;
      padding-right: 8px;
    }

    h2 {
      flex: 1;
      min-width: 0;
      padding-top: 22px;
      overflow-wrap: anywhere;

      &::before {
        display: none;
      }
    }

    /* Cuts off a long title, so that there is room for the dialog's content. */
    span {
      display: -webkit-box;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 3;
      overflow: hidden;
    }

    button {
      flex: none;
      margin-top: 16px;
    }
  `,
})
export class DialogBar {
  /**
   * When false, only the title is left, so the dialog needs another way to close. Brief
   * confirmations do this and rely on their action buttons.
   */
  readonly canClose = input(true);

  /**
   * Templates see only members of the class, so the imported icon has to be put on it.
   */
  protected readonly icons = { close };
}
