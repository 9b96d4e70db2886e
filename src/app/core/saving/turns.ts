import { inject } from '@angular/core';
import { Observable, ReplaySubject, defer, finalize, takeUntil } from 'rxjs';
import { HttpPendingRequestsService } from '../requests/pipeline/pending-requests';
import { LeaveQuestion } from './leave-question';
import { Unsaved, UnsavedEdits } from './unsaved-edits';

/**
 * Lets each piece of work begin when the one before it has ended. What still waits would be lost with the page, so the
 * browser asks; a sign-out waits for all of it. Create it where things are injected.
 */
export class Turns implements Unsaved {
  private readonly pending = inject(HttpPendingRequestsService);
  private readonly question = inject(LeaveQuestion);
  private readonly unsaved = inject(UnsavedEdits);
  private readonly queue: (() => void)[] = [];
  private release: (() => void) | undefined;

  /** The work runs to its end, whether or not anyone listens. */
  run<R>(work: () => Observable<R>): Observable<R> {
    const answer = new ReplaySubject<R>(1);
    const { sessionOver } = this.pending;
    const turn = defer(work).pipe(
      takeUntil(sessionOver),
      finalize(() => {
        this.queue.shift();
        this.queue[0]?.();
        this.followQueue();
      }),
    );
    this.queue.push(() => turn.subscribe(answer));
    if (this.queue.length === 1) this.queue[0]();
    this.followQueue();
    return answer.asObservable();
  }

  send(): void {
    // Each goes as soon as it may.
  }

  private followQueue(): void {
    if (this.queue.length > 0) this.unsaved.hold(this);
    else this.unsaved.release(this);
    const isWaiting = this.queue.length > 1;
    if (isWaiting) this.release ??= this.question.hold();
    else this.release = void this.release?.();
  }
}
