import { Injectable } from '@angular/core';
import { EMPTY, Observable, filter, map, tap } from 'rxjs';
import { Confirmation, ConfirmationModal } from './confirmation-modal';
import { Opening, injectOpenDialog } from './dialog';

@Injectable({ providedIn: 'root' })
export class ConfirmationModalService {
  private readonly openDialog = injectOpenDialog();
  private readonly asked = new Set<string>();

  /** Emits when the person presses the primary button; completes without a value on any other answer. */
  openConfirmation(
    title: string,
    content: string,
    primaryActionContent: string,
    secondaryActionContent?: string,
  ): Observable<void> {
    const question = { title, content, primaryActionContent, secondaryActionContent };
    return this.open(question, { size: 'full-screen-when-narrow' }).pipe(
      filter(Boolean),
      map(() => undefined),
    );
  }

  /** A short question whose both answers may lead on: emits whether it was the primary one. */
  ask(title: string, content: string, primaryActionContent: string, secondaryActionContent: string) {
    return this.open({ title, content, primaryActionContent, secondaryActionContent, isBrief: true });
  }

  /** A notice with a single button, in place of a page at any width: emits when it has closed, however that was. */
  alert(title: string, content: string, primaryActionContent: string): Observable<unknown> {
    return this.open({ title, content, primaryActionContent, isBrief: true }, { replacesPage: true });
  }

  /**
   * The Escape key answers like the secondary button; a click beside the dialog does nothing. The secondary button has
   * the focus, if there is one, so that Enter pressed too early changes nothing. An open question isn't asked again.
   */
  private open(data: Confirmation, opening: Partial<Opening> = {}): Observable<boolean> {
    const question = JSON.stringify(data);
    if (this.asked.has(question)) return EMPTY;
    this.asked.add(question);
    const dialog = this.openDialog(ConfirmationModal, {
      data,
      closedBy: ['escape'],
      ...(data.secondaryActionContent && { autoFocus: 'mat-dialog-actions button' }),
      ...opening,
    });
    dialog.afterClosed().subscribe(() => this.asked.delete(question));
    return dialog.afterClosed().pipe(
      map((answer) => answer === true),
      // The screen that asked is gone.
      tap({ unsubscribe: () => dialog.close() }),
    );
  }
}
