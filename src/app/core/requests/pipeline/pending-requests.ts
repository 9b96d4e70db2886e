import { HttpInterceptorFn, HttpRequest } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import {
  BehaviorSubject,
  Observable,
  ReplaySubject,
  Subject,
  debounceTime,
  defer,
  filter,
  finalize,
  firstValueFrom,
  map,
  race,
  shareReplay,
  switchMap,
  take,
  tap,
  throwError,
  timeout,
  timer,
} from 'rxjs';
import { RawAnswer } from '../failure';
import { FOR_ANYONE, isWrite } from '../request-options';

/** How long a screen's first read waits for writes, in milliseconds. */
const PATIENCE = 5000;
/** A write without an answer counts as failed then, so that the next can begin. What became of it is unknown. */
const LOST_WRITE = 30_000;

/**
 * What is on its way for the signed-in person. When their session ends it falls silent: no value, no failure, no end.
 * So nothing more of it is sent, shown or recorded.
 */
@Injectable({ providedIn: 'root' })
export class HttpPendingRequestsService {
  private readonly readsOver = new Subject<void>();
  private writes = new BehaviorSubject(0);
  private over = new ReplaySubject<void>(1);
  private begun = 0;
  /** How many had begun when someone waited for them in vain: nobody else waits for the same ones. */
  private givenUp = 0;

  /** That of the present session. Also tells those who ask afterwards. */
  get sessionOver(): Observable<void> {
    return this.over;
  }

  cancelAll(): void {
    this.readsOver.next();
  }

  /** Silences the writes. Gives whether there were any. */
  endSession(): boolean {
    const { writes, over } = this;
    this.writes = new BehaviorSubject(0);
    this.over = new ReplaySubject(1);
    over.next();
    return writes.value > 0;
  }

  /** Settles when no write is under way, nor a next step that began with the answer to one. */
  async writesLanded(): Promise<void> {
    await firstValueFrom(this.landed());
  }

  /** For what a new screen asks: it would come too early for what the last one is still storing. */
  afterWrites<T>(read: Observable<T>): Observable<T> {
    return defer(() => {
      const { begun } = this;
      if (this.writes.value === 0 || begun === this.givenUp) return read;
      const enough = timer(PATIENCE).pipe(tap(() => (this.givenUp = begun)));
      return race(this.landed(), enough).pipe(
        take(1),
        switchMap(() => read),
      );
    });
  }

  silencedRead<T>(read: Observable<T>): Observable<T> {
    return silencedBy(this.readsOver, read);
  }

  /** It runs to its end, also when nobody listens any more. */
  silencedWrite<T>(write: Observable<T>): Observable<T> {
    const counted = defer(() => {
      const count = this.writes;
      count.next(count.value + 1);
      this.begun++;
      return write.pipe(finalize(() => count.next(count.value - 1)));
    });
    return silencedBy(this.over, counted.pipe(shareReplay(1)));
  }

  private landed(): Observable<void> {
    return this.writes.pipe(
      debounceTime(0),
      filter((count) => count === 0),
      map(() => undefined),
    );
  }
}

function silencedBy<T>(end: Observable<void>, request: Observable<T>): Observable<T> {
  return new Observable((subscriber) => {
    const answering = request.subscribe(subscriber);
    answering.add(end.subscribe(() => answering.unsubscribe()));
    return answering;
  });
}

function inTime<T>({ body }: HttpRequest<unknown>, answer: Observable<T>): Observable<T> {
  const isUpload = body instanceof FormData;
  const lost = () => throwError(() => new RawAnswer(0, 'No answer', null));
  return isUpload ? answer : answer.pipe(timeout({ each: LOST_WRITE, with: lost }));
}

/** A read ends with whoever asked for it. A write runs to its end. Both concern only the session that they began in. */
export const readsEndWritesRun: HttpInterceptorFn = (request, next) => {
  const pending = inject(HttpPendingRequestsService);
  const answer = next(request);
  const isForAnyone = request.context.get(FOR_ANYONE);
  if (!isWrite(request)) return isForAnyone ? answer : pending.silencedRead(answer);
  return isForAnyone ? answer.pipe(shareReplay(1)) : pending.silencedWrite(inTime(request, answer));
};
