import { Injectable, Injector, Signal, afterNextRender, inject, signal } from '@angular/core';
import { isTopInSight } from '../layout/in-sight';
import { UnsavedEdits } from '../saving/unsaved-edits';
import { ToastService } from '../toasts/toast-service';
import { Failed, failureLines } from './failure';

/**
 * At first something may hide the failure, such as a closing dialog. So we look again after so many milliseconds.
 */
const MOMENT = 1000;

/** Knows which elements show failures, and shows a toast for each failure that nobody could see otherwise. */
@Injectable({ providedIn: 'root' })
export class FailurePlaces {
  private readonly injector = inject(Injector);
  private readonly toasts = inject(ToastService);
  private readonly unsaved = inject(UnsavedEdits);
  private readonly places = new Map<Element, Signal<Failed | null>>();

  /** The element shows what the signal holds, until the returned function is called. */
  add(element: Element, failure: Signal<Failed | null>): () => void {
    this.places.set(element, failure);
    return () => this.places.delete(element);
  }

  /** Shows a toast if no element in sight shows the failure, and if no other toast has just told about it. */
  tellIfUnseen(held: Signal<Failed | null>, notice?: string): void {
    const failure = held();
    if (!failure || this.toasts.hasJustTold) return;
    // Compared by the reason, because a screen may hold one failure in two objects.
    const isSeen = () => [...this.places].some(([element, shown]) => holds(shown(), failure) && isTopInSight(element));
    const toast = () => this.toasts.toast(notice ?? failureLines(failure.reason).join(' '));
    if (this.unsaved.isSigningOut) return toast();
    // No toast if the person has tried again meanwhile: they will hear about the new attempt.
    const tell = () => held() === null || isSeen() || toast();
    afterNextRender(() => isSeen() || setTimeout(tell, MOMENT), { injector: this.injector });
  }
}

/** Why something failed, for `qz-failure-list`. */
export interface ToldFailure extends Signal<Failed | null> {
  /** Shows the reason in the list, and also in a toast if no such list is in sight. */
  tell(reason: unknown): void;
  /** Shows it in the list, without a toast. */
  show(failed: Failed | null): void;
  clear(): void;
}

export function toldFailure(notice?: (reason: unknown) => string): ToldFailure {
  const places = inject(FailurePlaces);
  const failure = signal<Failed | null>(null);
  return Object.assign(failure.asReadonly(), {
    tell(reason: unknown) {
      failure.set({ reason });
      places.tellIfUnseen(failure, notice?.(reason));
    },
    show: (failed: Failed | null) => failure.set(failed),
    clear: () => failure.set(null),
  });
}

const holds = (shown: Failed | null, { reason }: Failed) => shown !== null && shown.reason === reason;
