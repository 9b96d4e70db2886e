/*
 * Asks for confirmation before a pending application is withdrawn. It sends nothing itself:
 * Confirm closes it with true and Close without a result, so whoever opens it must do the
 * withdrawing.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { Dialog } from '../../core/dialogs/dialog';
import { DialogBar } from '../../core/dialogs/dialog-bar';
import { OwnPendingMembership } from '../../identity/user-profile-service';

/**
 * The content can take the focus, so that it can be scrolled with the keyboard. An application
 * without a team leaves the name blank instead of throwing.
 */
@Component({
  selector: 'qz-cancel-pending-membership-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DialogBar, MatButton, MatDialogModule],
  template: `
    <qz-dialog-bar>Cancel Pending Membership?</qz-dialog-bar>
    <mat-dialog-content tabindex="0">
      <p>
        Are you sure you want to cancel your pending membership to <b>{{ data.team?.name }}</b>?
      </p>
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button matButton (click)="close()">Close</button>
      <button matButton="filled" (click)="close(true)">Confirm</button>
    </mat-dialog-actions>
  `,
})
export class CancelPendingMembershipModal extends Dialog<OwnPendingMembership, true> {}
