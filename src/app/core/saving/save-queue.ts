import { inject } from '@angular/core';
import { Observable, ReplaySubject, Subject, defer, finalize, first, startWith, switchMap, takeUntil } from 'rxjs';
import { HttpPendingRequestsService } from '../pipeline/pending-requests';
import { LeaveQuestion } from './leave-question';
import { Unsaved, UnsavedEdits } from './unsaved-edits';

/** Runs one piece of work after another. Create it where things are injected. */
export class Queue {
  private readonly pending = inject(HttpPendingRequestsService);
  private readonly waiting: (() => void)[] = [];
  protected readonly underWay = new Set<() => void>();
  private isTaken = false;

  /** If work takes longer than this, the next begins beside it. In milliseconds. */
  protected readonly patience: number = 5000;

  /** The work runs also if nobody subscribes. When the session ends, its remaining steps are dropped. */
  run<R>(work: () => Observable<R>): Observable<R> {
    const answer = new ReplaySubject<R>(1);
    const { sessionOver } = this.pending;
    this.waiting.push(() => {
      const makeWay = this.begin();
      const end = () => {
        this.underWay.delete(makeWay);
        makeWay();
        this.changed();
      };
      defer(work).pipe(takeUntil(sessionOver), finalize(end)).subscribe(answer);
    });
    if (!this.isTaken) this.next();
    this.changed();
    return answer.asObservable();
  }

  protected get isWaiting(): boolean {
    return this.waiting.length > 0;
  }

  protected get isBusy(): boolean {
    return this.underWay.size > 0 || this.isWaiting;
  }

  /** Called each time that work is added, begins or ends. */
  protected changed(): void {
    // For `SaveQueue`.
  }

  /** Begins a turn. The returned function lets the next work begin; only its first call counts. */
  private begin(): () => void {
    let isOver = false;
    const makeWay = () => {
      if (isOver) return;
      isOver = true;
      clearTimeout(timer);
      this.isTaken = false;
      this.next();
    };
    const timer = setTimeout(() => {
      makeWay();
      this.changed();
    }, this.patience);
    this.underWay.add(makeWay);
    this.isTaken = true;
    return makeWay;
  }

  private next(): void {
    this.waiting.shift()?.();
  }
}

/** The queue for a person's saves. While one waits, the browser asks before it closes the page. */
export class SaveQueue extends Queue implements Unsaved {
  private readonly question = inject(LeaveQuestion);
  private readonly unsaved = inject(UnsavedEdits);
  private readonly changes = new Subject<void>();
  private endQuestion: (() => void) | undefined;

  protected override readonly patience = 30_000;

  /** For work that needs all saves before it, such as an e-mail about them. It waits as long as they take. */
  runAfterAll<R>(work: () => Observable<R>): Observable<R> {
    return this.run(() => {
      const own = [...this.underWay].at(-1);
      const isOldest = () => [...this.underWay][0] === own;
      return this.question.during(this.changes.pipe(startWith(undefined), first(isOldest), switchMap(work)));
    });
  }

  send(): void {
    // Nothing to do: each save is sent as soon as it is its turn.
  }

  protected override changed(): void {
    if (this.isBusy) this.unsaved.hold(this);
    else this.unsaved.release(this);
    if (this.isWaiting) {
      this.endQuestion ??= this.question.hold();
    } else {
      this.endQuestion?.();
      this.endQuestion = undefined;
    }
    this.changes.next();
  }
}
