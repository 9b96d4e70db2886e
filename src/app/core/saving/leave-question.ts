import { DestroyRef, Injectable, inject } from '@angular/core';
import { Observable, defer, finalize } from 'rxjs';
import { HttpPendingRequestsService } from '../requests/pipeline/pending-requests';

/** Not every phone knows the first, and nobody is asked at the second. */
const ENDS = ['beforeunload', 'pagehide'];

/** Has the browser ask before the page is closed, while that would lose something. */
@Injectable({ providedIn: 'root' })
export class LeaveQuestion {
  private readonly pending = inject(HttpPendingRequestsService);
  private readonly holds = new Set<{ wouldLose: () => boolean }>();

  /** Emits when the page is about to go: whoever waits for an answer now has to do without it. */
  readonly lastMoment = new Observable<void>((waiting) =>
    this.hold(() => {
      waiting.next();
      return false;
    }),
  );

  constructor() {
    inject(DestroyRef).onDestroy(() => this.rest());
  }

  /**
   * Counts until the returned function is called, or the session ends. Only then may the browser keep the page for a
   * quick way back.
   */
  hold(wouldLose: () => boolean = () => true): () => void {
    const hold = { wouldLose };
    const release = () => {
      this.holds.delete(hold);
      if (this.holds.size === 0) this.rest();
    };
    this.holds.add(hold);
    for (const end of ENDS) window.addEventListener(end, this.ask);
    const session = this.pending.sessionOver.subscribe(release);
    return () => {
      session.unsubscribe();
      release();
    };
  }

  /** For work of several steps: the later ones need the page. */
  during<T>(work: Observable<T>): Observable<T> {
    return defer(() => work.pipe(finalize(this.hold())));
  }

  private rest(): void {
    for (const end of ENDS) window.removeEventListener(end, this.ask);
  }

  private readonly ask = (leaving: Event): void => {
    // Asking one may add others: what is sent now may have to wait for what is under way.
    for (const { wouldLose } of this.holds) if (wouldLose()) leaving.preventDefault();
  };
}
