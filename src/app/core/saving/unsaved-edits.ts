import { DOCUMENT, Injectable, inject } from '@angular/core';
import { Subject, firstValueFrom } from 'rxjs';
import { LeaveQuestion } from './leave-question';

/** Something that holds what the service hasn't got yet. */
export interface Unsaved {
  /** Sends at once what would still have waited. */
  send(): void;
}

/** Knows everything typed that isn't stored yet, so that it can be sent before the person or the page goes. */
@Injectable({ providedIn: 'root' })
export class UnsavedEdits {
  private readonly question = inject(LeaveQuestion);
  private readonly holders = new Set<Unsaved>();
  private endQuestion: (() => void) | undefined;
  private readonly allAnswered = new Subject<void>();

  /** Whether the person is signing out: they will hardly read what the page shows by now. */
  isSigningOut = false;

  constructor() {
    const page = inject(DOCUMENT);
    page.addEventListener('visibilitychange', () => page.visibilityState === 'hidden' && this.send());
  }

  hold(holder: Unsaved): void {
    this.holders.add(holder);
    // What is sent before the question is lost only if it has to wait for its turn, and then that asks.
    this.endQuestion ??= this.question.hold(() => {
      this.send();
      return false;
    });
  }

  release(holder: Unsaved): void {
    if (this.holders.delete(holder) && this.holders.size === 0) this.settle();
  }

  /** Sends whatever waits for a pause. */
  send(): void {
    for (const holder of [...this.holders]) holder.send();
  }

  /** For a sign-out: the same, and settles once the service has answered, be it with refusals. It never fails. */
  async flush(): Promise<void> {
    this.isSigningOut = true;
    this.send();
    if (this.holders.size > 0) await firstValueFrom(this.allAnswered);
  }

  /** What stays unanswered when a session ends holds up nobody after it. Gives whether there was anything. */
  forget(): boolean {
    const isUnsaved = this.holders.size > 0;
    this.isSigningOut = false;
    this.holders.clear();
    this.settle();
    return isUnsaved;
  }

  private settle(): void {
    this.endQuestion?.();
    this.endQuestion = undefined;
    this.allAnswered.next();
  }
}
