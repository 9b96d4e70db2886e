import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { Dialog } from '../../../core/dialogs/dialog';
import { DialogBar } from '../../../core/dialogs/dialog-bar';
import { EditedMembership } from '../edited-membership';

/** Tells what it means to share one's own membership. */
@Component({
  selector: 'qz-add-user-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DialogBar, MatButton, MatDialogModule],
  template: `
    <qz-dialog-bar>Add New User</qz-dialog-bar>
    <mat-dialog-content>
      <p>
        You are adding <b>{{ data.newEmail }}</b> to your Membership.
      </p>
      <p>
        After selecting ‘Add User’ below, you will need to SAVE your membership at the bottom of your Membership Card.
        Your membership will then be shared with this user. Upon approval they can perform actions in Vantreo Zave on
        behalf of this membership.
      </p>
      <p>
        This user will have the same privileges as a
        @if (data.is_manager) {
          <b>Manager</b>, and will have full control over the team and it's players.
        } @else {
          <b>Player</b>, and will have full control over this membership.
        }
      </p>
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button matButton (click)="close()">Cancel</button>
      <button matButton="filled" (click)="close(true)">Add User</button>
    </mat-dialog-actions>
  `,
})
export class AddUserModal extends Dialog<EditedMembership, true> {}
