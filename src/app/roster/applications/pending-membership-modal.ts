/*
 * Asks a manager to confirm an answer to one applicant, naming the answer, the person and the
 * team. Yes closes the dialog with true and Cancel closes it without a value, so callers should
 * act on true alone.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { Dialog } from '../../core/dialogs/dialog';
import { DialogBar } from '../../core/dialogs/dialog-bar';
import { TeamStore } from '../../team/team-store';

/**
 * The response is used as a verb in both sentences. With "accept" and "Sam" the bar reads "Accept
 * Sam?" because of the capitalising style, while the body keeps "accept Sam".
 */
@Component({
  selector: 'qz-pending-membership-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DialogBar, MatButton, MatDialogModule],
  template: `
    <qz-dialog-bar>
      <span>{{ data.response }} {{ data.name }}?</span>
    </qz-dialog-bar>
    <mat-dialog-content tabindex="0">
      <p>
        Are you sure you want to <b>{{ data.response }} {{ data.name }}</b> to <b>{{ team().name }}</b>?
      </p>
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button matButton (click)="close()">Cancel</button>
      <button matButton="filled" (click)="close(true)">Yes</button>
    </mat-dialog-actions>
  `,
  styles: `
    span {
      text-transform: capitalize;
    }
  `,
})
export class PendingMembershipModal extends Dialog<{ response: string; name: string }, true> {
  /**
   * Kept as a signal that the template calls, so the name shown follows the store while the dialog
   * is open.
   */
  protected readonly team = inject(TeamStore).team;
}
