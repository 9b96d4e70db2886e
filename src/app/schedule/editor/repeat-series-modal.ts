import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { MAT_TOOLTIP_DEFAULT_OPTIONS, MatTooltip, MatTooltipDefaultOptions } from '@angular/material/tooltip';
import { Dialog } from '../../core/dialogs/dialog';
import { DialogBar } from '../../core/dialogs/dialog-bar';

/** So that one button's tooltip never covers the other button. */
const besideTheButtons: MatTooltipDefaultOptions = {
  showDelay: 0,
  hideDelay: 0,
  touchendHideDelay: 1500,
  position: 'above',
  disableTooltipInteractivity: true,
};

/** Answers whether the changes are for all upcoming events of the series. */
@Component({
  selector: 'qz-repeat-series-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DialogBar, MatButton, MatDialogModule, MatTooltip],
  providers: [{ provide: MAT_TOOLTIP_DEFAULT_OPTIONS, useValue: besideTheButtons }],
  template: `
    <qz-dialog-bar [canClose]="false">You're Editing a Repeat Event</qz-dialog-bar>
    <mat-dialog-content>Do you want to update all future repeating events in this series?</mat-dialog-content>
    <mat-dialog-actions align="end">
      <button matButton="filled" matTooltip="Save Event" (click)="close(false)">No, just this one</button>
      <button matButton="outlined" matTooltip="Save Event & Propagate Changes" (click)="close(true)">
        Yes, all upcoming events
      </button>
    </mat-dialog-actions>
  `,
})
export class RepeatSeriesModal extends Dialog<void, boolean> {}
