import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButtonModule } from '@angular/material/button';
import { MAT_DIALOG_DATA, MatDialogModule } from '@angular/material/dialog';
import close from 'icons/close.svg';
import { Icon } from '../icons/icon';

export interface Confirmation {
  title: string;
  content: string;
  primaryActionContent: string;
  secondaryActionContent?: string;
  /** Wants one of the two answers: there is no way to leave it open. */
  isQuestion?: boolean;
}

@Component({
  selector: 'qz-confirmation-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MatButtonModule, MatDialogModule],
  template: `
    <div class="dialog-bar">
      <h2 mat-dialog-title>{{ confirmation.title }}</h2>
      @if (!confirmation.isQuestion) {
        <button matIconButton mat-dialog-close aria-label="Close dialog"><mat-icon [svg]="icons.close" /></button>
      }
    </div>
    <mat-dialog-content>
      <p>{{ confirmation.content }}</p>
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      @if (confirmation.secondaryActionContent) {
        <button matButton mat-dialog-close>{{ confirmation.secondaryActionContent }}</button>
      }
      <button matButton="filled" [mat-dialog-close]="true">{{ confirmation.primaryActionContent }}</button>
    </mat-dialog-actions>
  `,
})
export class ConfirmationModal {
  protected readonly icons = { close };
  protected readonly confirmation = inject<Confirmation>(MAT_DIALOG_DATA);
}
