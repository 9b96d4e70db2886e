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
    const data: Confirmation = { title, content, primaryActionContent, secondaryActionContent };
    return this.dialog
      .open(ConfirmationModal, { data, disableClose: true, panelClass: 'full-screen-when-narrow' })
      .afterClosed()
      .pipe(
        filter((answer) => answer === true),
        map(() => undefined),
      );
  }
}
