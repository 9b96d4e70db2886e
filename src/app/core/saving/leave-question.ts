import { Injectable, inject } from '@angular/core';
import { Observable, defer, finalize } from 'rxjs';
import { HttpPendingRequestsService } from '../requests/pipeline/pending-requests';

/** Has the browser ask before the page is closed, while that would lose something. */
@Injectable({ providedIn: 'root' })
export class LeaveQuestion {
  private readonly pending = inject(HttpPendingRequestsService);
  private readonly holds = new Set<{ wouldLose: () => boolean }>();

  /**
   * Counts until the returned function is called, or the session ends. Only then may the browser keep the page for a
   * quick way back.
   */
  hold(wouldLose: () => boolean = () => true): () => void {
    const hold = { wouldLose };
    const release = () => {
      this.holds.delete(hold);
      if (this.holds.size === 0) window.removeEventListener('beforeunload', this.ask);
    };
    this.holds.add(hold);
    window.addEventListener('beforeunload', this.ask);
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

  private readonly ask = (leaving: Event): void => {
    // Asking one may add others: what is sent now may have to wait for what is under way.
    for (const { wouldLose } of this.holds) if (wouldLose()) leaving.preventDefault();
  };
}
