import { Observable, ReplaySubject, defer, finalize } from 'rxjs';

/** Lets each piece of work begin when the one before it has ended. */
export class Turns {
  private readonly queue: (() => void)[] = [];

  /** The work runs to its end, whether or not anyone listens. */
  run<R>(work: () => Observable<R>): Observable<R> {
    const answer = new ReplaySubject<R>(1);
    const next = finalize<R>(() => {
      this.queue.shift();
      this.queue[0]?.();
    });
    this.queue.push(() => defer(work).pipe(next).subscribe(answer));
    if (this.queue.length === 1) this.queue[0]();
    return answer.asObservable();
  }
}
