import { DOCUMENT, Injectable, inject } from '@angular/core';
import { Subject, firstValueFrom } from 'rxjs';
import { LeaveQuestion } from './leave-question';

/** Something with edits that aren't sent or answered yet. */
export interface Unsaved {
  /** Sends them now, without waiting any longer. */
  send(): void;
}

/** Knows all edits that aren't stored yet, and sends them before the page closes or the person signs out. */
@Injectable({ providedIn: 'root' })
export class UnsavedEdits {
  private readonly question = inject(LeaveQuestion);
  private readonly holders = new Set<Unsaved>();
  private endQuestion: (() => void) | undefined;
  private readonly allAnswered = new Subject<void>();

  /** While this is true, failures are told by toasts: nobody can still read them on the page. */
  isSigningOut = false;

  constructor() {
    const page = inject(DOCUMENT);
    page.addEventListener('visibilitychange', () => page.visibilityState === 'hidden' && this.send());
  }

  hold(holder: Unsaved): void {
    this.holders.add(holder);
    // This sends everything, so nothing is lost. If a save then has to wait, its queue makes the browser ask.
    this.endQuestion ??= this.question.hold(() => {
      this.send();
      return false;
    });
  }

  release(holder: Unsaved): void {
    if (this.holders.delete(holder) && this.holders.size === 0) this.settle();
  }

  /** Sends all edits that still wait for the person to pause. */
  send(): void {
    for (const holder of [...this.holders]) holder.send();
  }

  /** For a sign-out: sends all edits, and settles when all are answered, also with refusals. It never fails. */
  async flush(): Promise<void> {
    this.isSigningOut = true;
    this.send();
    if (this.holders.size > 0) await firstValueFrom(this.allAnswered);
  }

  /** When a session ends: forgets edits that have no answer yet. Gives whether there were any. */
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
