import { Injectable, Injector, Signal, afterNextRender, inject, signal } from '@angular/core';
import { isTopInSight } from '../layout/in-sight';
import { UnsavedEdits } from '../saving/unsaved-edits';
import { ToastService } from '../toasts/toast-service';
import { Failed, failureLines } from './failure';

/** What moves as a failure comes, such as a closing dialog or the way back to the form, is at rest by then. */
const MOMENT = 1000;

/** Knows what shows failures on the page, so that each is told where it can be seen. */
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

  /** Gives a notice of what failed, if it stands nowhere in sight and no other has just told of it in its own words. */
  tellIfUnseen(held: Signal<Failed | null>, notice?: string): void {
    const failure = held();
    if (!failure || this.toasts.hasJustTold) return;
    // By its reason: a screen may hold one failure in two places.
    const isSeen = () => [...this.places].some(([element, shown]) => holds(shown(), failure) && isTopInSight(element));
    const toast = () => this.toasts.toast(notice ?? failureLines(failure.reason).join(' '));
    if (this.unsaved.isSigningOut) return toast();
    // Whoever has tried again by then hears how that goes.
    const tell = () => held() === null || isSeen() || toast();
    afterNextRender(() => isSeen() || setTimeout(tell, MOMENT), { injector: this.injector });
  }
}

/** Why something failed, for `qz-failure-list`. */
export interface ToldFailure extends Signal<Failed | null> {
  /** Shows why, and tells it by a toast where no list in sight shows it. */
  tell(reason: unknown): void;
  /** Only shows it, to someone who was told already. */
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
