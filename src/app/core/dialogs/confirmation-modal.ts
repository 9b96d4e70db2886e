/*
 * Shows a question or notice with one or two buttons. The primary button closes the dialog with
 * true, the other one without a value, so whoever opened it should compare the result with true,
 * as the service does. The texts are interpolated, so markup in them is shown as typed.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButtonModule } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { Dialog } from './dialog';
import { DialogBar } from './dialog-bar';

/**
 * The service turns this object into JSON to recognise a question that is already open, so two
 * with equal fields count as one.
 */
export interface Confirmation {
  title: string;
  content: string;
  primaryActionContent: string;
  /**
   * Left out or empty, there is no second button.
   */
  secondaryActionContent?: string;
  /** The dialog has no bar with a button to close it. */
  isBrief?: boolean;
}

@Component({
  selector: 'qz-confirmation-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DialogBar, MatButtonModule, MatDialogModule],
  template: `
    <qz-dialog-bar [canClose]="!data.isBrief">{{ data.title }}</qz-dialog-bar>
    <!-- So that keys can scroll a long text. -->
    <mat-dialog-content [attr.tabindex]="data.isBrief ? null : 0">
      <p>{{ data.content }}</p>
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      @if (data.secondaryActionContent) {
        <button matButton (click)="close()">{{ data.secondaryActionContent }}</button>
      }
      <button matButton="filled" (click)="close(true)">{{ data.primaryActionContent }}</button>
    </mat-dialog-actions>
  `,
})
export class ConfirmationModal extends Dialog<Confirmation, boolean> {}
