import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButtonModule } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import close from 'icons/close.svg';
import { Icon } from '../core/icons/icon';

/** Closes with how to delete the event, or with nothing. */
export type EventDeletion = 'delete' | 'deleteAndNotify';

@Component({
  selector: 'qz-delete-event-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MatButtonModule, MatDialogModule],
  template: `
    <div class="dialog-bar">
      <h2 mat-dialog-title>Delete Event?</h2>
      <button matIconButton mat-dialog-close aria-label="Close dialog"><mat-icon [svg]="icons.close" /></button>
    </div>
    <mat-dialog-content>
      Are you sure you want to delete this event? All RSVPs and Assignments will be removed.
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button matButton mat-dialog-close>Cancel</button>
      <button matButton="outlined" mat-dialog-close="deleteAndNotify">Delete & Notify</button>
      <button matButton="filled" mat-dialog-close="delete">Delete</button>
    </mat-dialog-actions>
  `,
})
export class DeleteEventModal {
  protected readonly icons = { close };
}
