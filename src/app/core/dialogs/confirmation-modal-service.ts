import { Injectable, inject } from '@angular/core';
import { MatDialog, MatDialogRef } from '@angular/material/dialog';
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
    const data: Confirmation = { title, content, primaryActionContent, secondaryActionContent };
    return this.open(data)
      .afterClosed()
      .pipe(
        filter((answer) => answer === true),
        map(() => undefined),
      );
  }

  /** For questions whose both answers lead on: emits whether it was the primary one. The Escape key means the other. */
  ask(title: string, content: string, primaryActionContent: string, secondaryActionContent: string) {
    const question = this.open({ title, content, primaryActionContent, secondaryActionContent, isQuestion: true });
    question.keydownEvents().subscribe(({ key }) => {
      if (key === 'Escape') question.close();
    });
    return question.afterClosed().pipe(map((answer) => answer === true));
  }

  private open(data: Confirmation): MatDialogRef<ConfirmationModal, boolean> {
    return this.dialog.open(ConfirmationModal, { data, disableClose: true, panelClass: 'full-screen-when-narrow' });
  }
}
