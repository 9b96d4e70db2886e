/*
 * Asks whether and how to delete an event and hands the choice to the caller, who has to do the
 * deleting.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogContent } from '@angular/material/dialog';
import { Observable, filter } from 'rxjs';
import { Dialog, injectOpenDialog } from '../core/dialogs/dialog';
import { DialogBar } from '../core/dialogs/dialog-bar';

/**
 * Cancelling isn't among these, as it closes the dialog without a value.
 */
export type EventDeletion = 'delete' | 'deleteAndNotify';

@Component({
  selector: 'qz-delete-event-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DialogBar, MatButton, MatDialogActions, MatDialogContent],
  template: `
    <qz-dialog-bar>Delete Event?</qz-dialog-bar>
    <mat-dialog-content>
      Are you sure you want to delete this event? All RSVPs and Assignments will be removed.
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button matButton (click)="close()">Cancel</button>
      <button matButton="outlined" (click)="close('deleteAndNotify')">Delete & Notify</button>
      <button matButton="filled" (click)="close('delete')">Delete</button>
    </mat-dialog-actions>
  `,
})
export class DeleteEventModal extends Dialog<void, EventDeletion> {}

/** Asks how to delete an event. Emits nothing if the person cancels, or if the screen that asked is gone. */
export function injectAskToDelete(): () => Observable<EventDeletion> {
  // Needs an injection context, so call the outer function while a component is being created. The
  // function it returns can be called later, for example on a press, and opens the dialog at once,
  // whether or not anyone subscribes. Closing without a choice gives undefined, which the filter
  // drops, so subscribers must not count on a value.
  const openDialog = injectOpenDialog();
  return () =>
    openDialog(DeleteEventModal, { closedBy: ['escape', 'leaving'], size: 'full-screen-when-narrow' })
      .afterClosed()
      .pipe(filter((how) => how !== undefined));
}
