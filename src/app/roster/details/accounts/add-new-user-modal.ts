/*
 * Explains the consequences of sharing a membership before an account is added to it. The caller
 * passes the address, the player's name and the manager flag, and the dialog sends no request
 * itself. Add User closes it with true, while Cancel closes it with undefined rather than false,
 * so test the result for truth.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButtonModule } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { Dialog } from '../../../core/dialogs/dialog';
import { DialogBar } from '../../../core/dialogs/dialog-bar';

interface NewUser {
  email: string;
  /**
   * Goes into the text with a possessive ending: "Sam" becomes "Sam's Membership".
   */
  player_name: string;
  /**
   * Chooses which privileges are described. It grants nothing by itself; a false value leads to
   * the player's wording.
   */
  is_manager: boolean;
}

/** Tells what it means to share a membership; closes with true when that is wanted. */
@Component({
  selector: 'qz-add-new-user-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DialogBar, MatButtonModule, MatDialogModule],
  template: `
    <qz-dialog-bar>Add New User to Membership?</qz-dialog-bar>
    <mat-dialog-content>
      <p>
        You are adding <b>{{ data.email }}</b> to <b>{{ data.player_name }}'s</b> Membership.
      </p>
      <p>
        This user will receive an activation email, and upon approval will be able act as this member in Vantreo Zave.
      </p>
      <p>
        This user will have the same privileges as a
        @if (data.is_manager) {
          <b>Manager</b>, and will have full control over the team and its players.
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
export class AddNewUserModal extends Dialog<NewUser, boolean> {}
