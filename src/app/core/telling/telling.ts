import { Injectable, Injector, afterNextRender, inject } from '@angular/core';
import { Failure } from '../failures/failure';
import { UnsavedEdits } from '../saving/unsaved-edits';
import { ToastService } from '../toasts/toast-service';

/** Sees to it that people hear of each failure once: by the alert that shows it, or else by a toast. */
@Injectable({ providedIn: 'root' })
export class Telling {
  private readonly injector = inject(Injector);
  private readonly toasts = inject(ToastService);
  private readonly unsaved = inject(UnsavedEdits);
  /** While this is true, another page is opening. Nobody could read an alert to its end on the one that goes. */
  isLeaving = false;
  /** What nobody has heard of yet. */
  private readonly untold = new Set<Failure>();

  /** The notice is for a toast, so it names what failed: the person may be on another page by then. */
  tell(failure: Failure, notice: string): void {
    if (this.unsaved.isSigningOut) return this.toasts.toast(notice);
    this.untold.add(failure);
    // By then, an alert that people can see has taken it.
    const toast = () => this.untold.delete(failure) && this.toasts.toast(notice);
    afterNextRender({ read: toast }, { injector: this.injector });
  }

  /** For an alert that has just been drawn with this failure. If people can see the alert, the page scrolls to it. */
  takeFor(alert: Element, failure: Failure): void {
    if (this.isLeaving || !this.untold.has(failure) || !isOnPage(alert) || isBusyElsewhere(alert)) return;
    this.untold.delete(failure);
    alert.scrollIntoView({ block: 'nearest' });
  }
}

const FIELDS = 'input, textarea, select, [contenteditable]';
const TEXTS = 'input:not([type=checkbox], [type=radio]), textarea, [contenteditable]';
const ROWS = 'tr, [role=row]';

const isOnPage = (alert: Element): boolean => alert.getClientRects().length > 0 && !alert.closest('[inert]');

const isBusyElsewhere = (alert: Element): boolean => isWritingElsewhere(alert) || isCovered(alert);

function isWritingElsewhere(alert: Element): boolean {
  const at = document.activeElement;
  if (!at?.matches(TEXTS) || at.closest('form')?.contains(alert)) return false;
  return !placeOf(alert).contains(at) || at.closest('.card')?.contains(alert) === false;
}

/** Whether a dialog or a list of choices is open above the page, or above the alert's own dialog. */
function isCovered(alert: Element): boolean {
  const layer = alert.closest('.cdk-overlay-pane') ?? document.body;
  const isAbove = (cover: Element) => layer.compareDocumentPosition(cover) & Node.DOCUMENT_POSITION_FOLLOWING;
  return [...document.querySelectorAll('.cdk-overlay-backdrop-showing')].some(isAbove);
}

/** The row or form that the alert belongs to. */
function placeOf(element: Element): Element {
  const { parentElement } = element;
  const isPlace = element.matches(ROWS) || element.querySelector(FIELDS) !== null;
  return isPlace || !parentElement ? element : placeOf(parentElement);
}
