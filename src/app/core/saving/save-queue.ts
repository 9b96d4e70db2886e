import { inject } from '@angular/core';
import { Observable, ReplaySubject, Subject, defer, finalize, first, startWith, switchMap, takeUntil } from 'rxjs';
import { HttpPendingRequestsService } from '../requests/pipeline/pending-requests';
import { LeaveQuestion } from './leave-question';
import { Unsaved, UnsavedEdits } from './unsaved-edits';

/** Lets each piece of work begin when the one before it has ended. Create it where things are injected. */
export class Queue {
  private readonly pending = inject(HttpPendingRequestsService);
  private readonly waiting: (() => void)[] = [];
  protected underWay = 0;
  private isTaken = false;

  /** How long work without an end holds up what comes after it, in milliseconds. It goes on all the same. */
  protected readonly patience: number = 5000;

  /** The work runs to its end, whether or not anyone listens. */
  run<R>(work: () => Observable<R>): Observable<R> {
    const answer = new ReplaySubject<R>(1);
    const { sessionOver } = this.pending;
    this.waiting.push(() => {
      const makeWay = this.take();
      const end = () => {
        this.underWay--;
        makeWay();
        this.moved();
      };
      defer(work).pipe(takeUntil(sessionOver), finalize(end)).subscribe(answer);
    });
    if (!this.isTaken) this.next();
    this.moved();
    return answer.asObservable();
  }

  protected get isWaiting(): boolean {
    return this.waiting.length > 0;
  }

  protected get isBusy(): boolean {
    return this.underWay > 0 || this.isWaiting;
  }

  /** Something has begun, ended or queued up. */
  protected moved(): void {
    // Nobody has to know.
  }

  /** Gives what lets the next begin, which happens once. */
  private take(): () => void {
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
      this.moved();
    }, this.patience);
    this.underWay++;
    this.isTaken = true;
    return makeWay;
  }

  private next(): void {
    this.waiting.shift()?.();
  }
}

/** For what a person wants saved: what still waits would be lost with the page, so the browser asks; a sign-out waits for all of it. */
export class SaveQueue extends Queue implements Unsaved {
  private readonly question = inject(LeaveQuestion);
  private readonly unsaved = inject(UnsavedEdits);
  private readonly moves = new Subject<void>();
  private endQuestion: (() => void) | undefined;

  protected override readonly patience = 30_000;

  /** For what builds on all that came before it, such as an e-mail about it: it waits for that however long it takes. */
  runAfterAll<R>(work: () => Observable<R>): Observable<R> {
    const othersEnded = this.moves.pipe(
      startWith(undefined),
      first(() => this.underWay === 1),
    );
    return this.run(() => this.question.during(othersEnded).pipe(switchMap(work)));
  }

  send(): void {
    // Each goes as soon as it may.
  }

  protected override moved(): void {
    if (this.isBusy) this.unsaved.hold(this);
    else this.unsaved.release(this);
    if (this.isWaiting) {
      this.endQuestion ??= this.question.hold();
    } else {
      this.endQuestion?.();
      this.endQuestion = undefined;
    }
    this.moves.next();
  }
}
