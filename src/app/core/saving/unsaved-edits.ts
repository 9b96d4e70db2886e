import { DOCUMENT, Injectable, inject } from '@angular/core';
import { Subject, firstValueFrom, fromEvent, switchMap, take, timer } from 'rxjs';
import { appShown } from './app-left';
import { LeaveQuestion } from './leave-question';

/** Something with edits that aren't stored yet. */
export interface Unsaved {
  /** Sends them now, without waiting any longer. */
  send(): void;
}

/** Something that knows what became of its last save. */
export interface Resendable extends Unsaved {
  /** Sends once more what failed, if that makes sense. */
  sendAgain(): void;
}

/** Knows all edits that aren't stored yet, and sends them before the page closes or the person signs out. */
@Injectable({ providedIn: 'root' })
export class UnsavedEdits {
  private readonly question = inject(LeaveQuestion);
  private readonly holders = new Set<Unsaved>();
  /** Their last save failed, so nobody waits for them. Those that have succeeded since have nothing to send. */
  private readonly failed = new Set<Resendable>();
  private endQuestion: (() => void) | undefined;
  private readonly allAnswered = new Subject<void>();

  /** While this is true, failures are told by toasts: nobody can still read them on the page. */
  isSigningOut = false;

  constructor() {
    const page = inject(DOCUMENT);
    page.addEventListener('visibilitychange', () => page.visibilityState === 'hidden' && this.send());
    // The phone app tells the document, and that event doesn't bubble.
    fromEvent(window, 'online', { capture: true })
      .pipe(
        // The first requests after a gap often fail, too.
        switchMap(() => timer(0, 5000).pipe(take(2))),
        // Otherwise these saves couldn't read first what others have entered meanwhile.
        switchMap(appShown),
      )
      .subscribe(() => this.sendFailed());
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

  /** After a failure: the edits go again when the connection is back, and for the last time before a sign-out. */
  sendLater(holder: Resendable): void {
    this.failed.add(holder);
  }

  /** Sends all edits that still wait for the person to pause. */
  send(): void {
    for (const holder of [...this.holders]) holder.send();
  }

  /** For a sign-out: sends all edits, and settles when all are answered, also with refusals. It never fails. */
  async flush(): Promise<void> {
    this.isSigningOut = true;
    this.send();
    this.sendFailed();
    if (this.holders.size > 0) await firstValueFrom(this.allAnswered);
  }

  /** When a session ends: forgets all edits. Gives whether any had no answer yet. */
  forget(): boolean {
    const isUnsaved = this.holders.size > 0;
    this.isSigningOut = false;
    this.holders.clear();
    this.failed.clear();
    this.settle();
    return isUnsaved;
  }

  private sendFailed(): void {
    // Where someone is typing, the edits go when they pause.
    for (const holder of this.failed) if (!this.holders.has(holder)) holder.sendAgain();
  }

  private settle(): void {
    this.endQuestion?.();
    this.endQuestion = undefined;
    this.allAnswered.next();
  }
}
