import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogContent } from '@angular/material/dialog';
import { TransitionService } from '@uirouter/angular';
import { Dialog } from '../../core/dialogs/dialog';
import { DialogBar } from '../../core/dialogs/dialog-bar';
import { changesAddress } from '../../core/navigation/back-steps';

/** Says why an answer wasn't taken, be it "in" or "out", or that nobody knows whether it was. */
@Component({
  selector: 'qz-can-not-respond-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DialogBar, MatButton, MatDialogActions, MatDialogContent],
  template: `
    <qz-dialog-bar>
      {{ data.mayBeSaved ? 'The answer may not have been saved' : "You can't check-in for this event" }}
    </qz-dialog-bar>
    <mat-dialog-content>{{ data.message }}</mat-dialog-content>
    <mat-dialog-actions align="end">
      <button matButton="filled" (click)="close()">Close</button>
    </mat-dialog-actions>
  `,
})
export class CanNotRespondModal extends Dialog<{ message: string; mayBeSaved: boolean }> {
  constructor() {
    super();
    // Closes when the person goes to another page. A redirected move doesn't count: it began before the refusal came.
    // Neither does a page that loads again, as after a gap in the network.
    const unwatch = inject(TransitionService).onStart({}, (move) => {
      if (!move.redirectedFrom() && changesAddress(move)) this.close();
    });
    inject(DestroyRef).onDestroy(() => unwatch());
  }
}
