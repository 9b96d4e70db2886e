/*
 * Shows a push notification's text in a snack bar and turns a tap into the snack bar's action. The
 * text comes in as the snack bar's data, and `dismissWithAction` closes it and fires `onAction`
 * for the code that opened it.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_SNACK_BAR_DATA, MatSnackBarRef } from '@angular/material/snack-bar';

/** A notification's text. All of it is one button. */
@Component({
  selector: 'qz-push-toast',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<button type="button" class="plain-button" (click)="toast.dismissWithAction()">{{ message }}</button>`,
  styles: `
    /* Reaches over the toast's own padding. */
    :host {
      display: grid;
      margin: -14px -16px;
    }

    button {
      padding: 14px 16px;
      overflow-wrap: anywhere;
    }
  `,
})
export class PushToast {
  protected readonly message = inject<string>(MAT_SNACK_BAR_DATA);
  protected readonly toast = inject(MatSnackBarRef);
}
