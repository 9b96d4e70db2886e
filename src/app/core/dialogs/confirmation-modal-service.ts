import { Injectable, inject } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { Observable, filter, map } from 'rxjs';
import { Confirmation, ConfirmationModal } from './confirmation-modal';

@Injectable({ providedIn: 'root' })
export class ConfirmationModalService {
  private readonly dialog = inject(MatDialog);

  /** Emits when the person presses the primary button; ends without a word on every other answer. */
  openConfirmation(
    title: string,
    content: string,
    primaryActionContent: string,
    secondaryActionContent?: string,
  ): Observable<void> {
    return this.open({ title, content, primaryActionContent, secondaryActionContent }, 'full-screen-when-narrow').pipe(
      filter(Boolean),
      map(() => undefined),
    );
  }

  /** A short question whose both answers may lead on: emits whether it was the primary one. */
  ask(title: string, content: string, primaryActionContent: string, secondaryActionContent: string) {
    return this.open({ title, content, primaryActionContent, secondaryActionContent, isQuestion: true });
  }

  /**
   * A click beside the dialog doesn't close it; the Escape key does, like the other button, which comes first and has
   * the focus: whoever presses Enter too early changes nothing.
   */
  private open(data: Confirmation, panelClass?: string): Observable<boolean> {
    const dialog = this.dialog.open(ConfirmationModal, {
      data,
      disableClose: true,
      autoFocus: 'mat-dialog-actions button',
      panelClass,
    });
    dialog.keydownEvents().subscribe(({ key }) => {
      if (key === 'Escape') dialog.close();
    });
    return dialog.afterClosed().pipe(map((answer) => answer === true));
  }
}
