/*
 * Tells a person that the team profile has to be updated first, with a single button that closes
 * the dialog and leads to the state `team.edit`.
 */
import { ChangeDetectionStrategy, Component, Injector, runInInjectionContext } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { UIRouterModule } from '@uirouter/angular';
import { Dialog, injectOpenDialog } from '../../core/dialogs/dialog';

/** Its only button leads to the team's settings. */
@Component({
  selector: 'qz-update-team-dialog',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton, MatDialogModule, UIRouterModule],
  template: `
    <h2 mat-dialog-title>You need to update your team configuration.</h2>
    <p>Some things, like editing or adding events, might not work correctly until your team profile is updated.</p>
    <button matButton="filled" type="button" mat-dialog-close uiSref="team.edit">Update Team</button>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: 16px;
      height: 100%;
      padding: 24px;
      text-align: center;
    }

    p {
      max-width: 480px;
      margin: 0 0 16px;
    }
  `,
})
export class UpdateTeamDialog extends Dialog {}

export function openUpdateTeamDialog(injector: Injector): void {
  // The caller runs in a router callback, where there is no injection context, so the injector is
  // handed in and used for just this call.
  const openDialog = runInInjectionContext(injector, injectOpenDialog);
  // An empty `closedBy` allows none of the usual ways out, such as escape or a click outside,
  // which leaves the button.
  openDialog(UpdateTeamDialog, { closedBy: [], replacesPage: true, size: 'full-screen' });
}
