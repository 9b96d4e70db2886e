/*
 * Asks for confirmation before a membership is shared with another person. `injectAskToAddUser`
 * gives a function that opens the dialog and turns a yes into the address to add. The wording
 * depends on whether the membership is a member's or the person's own, and on whether it is a
 * manager's. Nothing is saved here; that is left to whoever receives the address.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { Observable, filter, map } from 'rxjs';
import { Dialog, injectOpenDialog } from '../core/dialogs/dialog';
import { DialogBar } from '../core/dialogs/dialog-bar';

interface NewUser {
  /**
   * Shown in the text and emitted unchanged after a yes; its form isn't checked here.
   */
  email: string;
  /**
   * Chooses between the Player and the Manager paragraph, and affects nothing but the text.
   */
  is_manager: boolean;
  /** The member's name; undefined for the person's own membership. */
  member?: string;
}

/** Explains what it means to share a membership. */
@Component({
  selector: 'qz-add-user-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DialogBar, MatButton, MatDialogModule],
  template: `
    <qz-dialog-bar>{{ data.member ? 'Add New User to Membership?' : 'Add New User' }}</qz-dialog-bar>
    <mat-dialog-content tabindex="0">
      @if (data.member) {
        <p>
          You are adding <b>{{ data.email }}</b> to <b>{{ data.member }}'s</b> Membership.
        </p>
        <p>
          This user will receive an activation email, and upon approval will be able act as this member in Vantreo Zave.
        </p>
      } @else {
        <p>
          You are adding <b>{{ data.email }}</b> to your Membership.
        </p>
        <p>
          After selecting ‘Add User’ below, you will need to SAVE your membership at the bottom of your Membership Card.
          Your membership will then be shared with this user. Upon approval they can perform actions in Vantreo Zave on
          behalf of this membership.
        </p>
      }
      <p>
        This user will have the same privileges as a
        @if (!data.is_manager) {
          <b>Player</b>, and will have full control over this membership.
        } @else if (data.member) {
          <b>Manager</b>, and will have full control over the team and its players.
        } @else {
          <b>Manager</b>, and will have full control over the team and it's players.
        }
      </p>
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button matButton (click)="close()">Cancel</button>
      <button matButton="filled" (click)="close(true)">Add User</button>
    </mat-dialog-actions>
  `,
})
export class AddUserModal extends Dialog<NewUser, true> {}

/** Asks whether to share a membership with someone. Emits their address only if the answer is yes. */
export function injectAskToAddUser(): (user: NewUser) => Observable<string> {
  // Called here and not in the returned function, so that injection happens while the caller is
  // being set up. The returned function can then run later, such as on a click.
  const openDialog = injectOpenDialog();
  // Cancel closes with no value, which `filter(Boolean)` drops, so a subscriber sees no emission
  // and not a false.
  return (data) =>
    openDialog(AddUserModal, { data, closedBy: [], size: 'full-screen-when-narrow' })
      .beforeClosed()
      .pipe(
        filter(Boolean),
        map(() => data.email),
      );
}
