import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButtonModule } from '@angular/material/button';
import { MAT_DIALOG_DATA, MatDialogModule } from '@angular/material/dialog';
import close from 'icons/close.svg';
import { Icon } from '../../../core/icons/icon';

export interface NewUser {
  email: string;
  player_name: string | null;
  is_manager: boolean;
}

/** Tells what it means to share a membership; closes with true when that is wanted. */
@Component({
  selector: 'qz-add-new-user-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MatButtonModule, MatDialogModule],
  template: `
    <div class="dialog-bar">
      <h2 mat-dialog-title>Add New User to Membership?</h2>
      <button matIconButton mat-dialog-close aria-label="Close dialog"><mat-icon [svg]="icons.close" /></button>
    </div>
    <mat-dialog-content>
      <p>
        You are adding <b>{{ user.email }}</b> to <b>{{ user.player_name }}'s</b> Membership.
      </p>
      <p>
        This user will receive an activation email, and upon approval will be able act as this member in Vantreo Zave.
      </p>
      <p>
        This user will have the same privileges as a
        @if (user.is_manager) {
          <b>Manager</b>, and will have full control over the team and its players.
        } @else {
          <b>Player</b>, and will have full control over this membership.
        }
      </p>
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button matButton mat-dialog-close>Cancel</button>
      <button matButton="filled" [mat-dialog-close]="true">Add User</button>
    </mat-dialog-actions>
  `,
})
export class AddNewUserModal {
  protected readonly icons = { close };
  protected readonly user = inject<NewUser>(MAT_DIALOG_DATA);
}
