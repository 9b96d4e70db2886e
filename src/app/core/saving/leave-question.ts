import { Injectable } from '@angular/core';

/** Has the browser ask before the page is closed, while that would lose something. */
@Injectable({ providedIn: 'root' })
export class LeaveQuestion {
  private readonly holds = new Set<{ wouldLose: () => boolean }>();

  /** Counts until the returned function is called. Only then may the browser keep the page for a quick way back. */
  hold(wouldLose: () => boolean = () => true): () => void {
    const hold = { wouldLose };
    this.holds.add(hold);
    window.addEventListener('beforeunload', this.ask);
    return () => {
      this.holds.delete(hold);
      if (this.holds.size === 0) window.removeEventListener('beforeunload', this.ask);
    };
  }

  private readonly ask = (leaving: Event): void => {
    // Asking one may add others: what is sent now may have to wait for what is under way.
    for (const { wouldLose } of this.holds) if (wouldLose()) leaving.preventDefault();
  };
}
