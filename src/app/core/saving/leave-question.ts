import { DestroyRef, Injectable, inject } from '@angular/core';
import { Observable, defer, finalize } from 'rxjs';
import { HttpPendingRequestsService } from '../pipeline/pending-requests';

/** Both tell that the page closes. Some phones only send the second, and then the browser can't ask anything. */
const ENDS = ['beforeunload', 'pagehide'];

/** When someone closes the page and something would be lost, the browser asks them first. */
@Injectable({ providedIn: 'root' })
export class LeaveQuestion {
  private readonly pending = inject(HttpPendingRequestsService);
  private readonly holds = new Set<{ wouldLose: () => boolean }>();

  /** Emits when the page closes. Code that still waits for an answer must now act without one. */
  readonly lastMoment = new Observable<void>((waiting) =>
    this.hold(() => {
      waiting.next();
      return false;
    }),
  );

  constructor() {
    inject(DestroyRef).onDestroy(() => this.stopListening());
  }

  /**
   * The browser asks if `wouldLose` gives true, until the returned function is called or the session ends. Without
   * holds, nothing listens to the events: browsers don't keep a page ready for Back if it does.
   */
  hold(wouldLose: () => boolean = () => true): () => void {
    const hold = { wouldLose };
    const release = () => {
      this.holds.delete(hold);
      if (this.holds.size === 0) this.stopListening();
    };
    this.holds.add(hold);
    for (const end of ENDS) window.addEventListener(end, this.ask);
    const session = this.pending.sessionOver.subscribe(release);
    return () => {
      session.unsubscribe();
      release();
    };
  }

  /** The browser asks while this work runs. For work of several steps: the later steps need the page. */
  during<T>(work: Observable<T>): Observable<T> {
    return defer(() => work.pipe(finalize(this.hold())));
  }

  private stopListening(): void {
    for (const end of ENDS) window.removeEventListener(end, this.ask);
  }

  private readonly ask = (leaving: Event): void => {
    // `wouldLose` may send something, and that may call `hold` again. The loop then also asks the new one.
    for (const { wouldLose } of this.holds) if (wouldLose()) leaving.preventDefault();
  };
}
