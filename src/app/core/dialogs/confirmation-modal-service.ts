import { Injectable } from '@angular/core';
import { EMPTY, Observable, filter, map, tap } from 'rxjs';
import { Confirmation, ConfirmationModal } from './confirmation-modal';
import { Opening, injectOpenDialog } from './dialog';

@Injectable({ providedIn: 'root' })
export class ConfirmationModalService {
  private readonly openDialog = injectOpenDialog();
  private readonly asked = new Set<string>();

  /** Emits when the person presses the primary button; ends without a word on every other answer. */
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
   * A click beside the dialog doesn't close it; the Escape key does, like the other button, which comes first and has
   * the focus: whoever presses Enter too early changes nothing. Nor is a question asked again while it is open.
   */
  private open(data: Confirmation, opening: Partial<Opening> = {}): Observable<boolean> {
    const question = JSON.stringify(data);
    if (this.asked.has(question)) return EMPTY;
    this.asked.add(question);
    const dialog = this.openDialog(ConfirmationModal, {
      data,
      closedBy: ['escape'],
      autoFocus: 'mat-dialog-actions button',
      ...opening,
    });
    dialog.afterClosed().subscribe(() => this.asked.delete(question));
    return dialog.afterClosed().pipe(
      map((answer) => answer === true),
      // Whoever asked has gone.
      tap({ unsubscribe: () => dialog.close() }),
    );
  }
}
