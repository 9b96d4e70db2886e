import { HttpInterceptorFn } from '@angular/common/http';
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
  timer,
} from 'rxjs';
import { FOR_ANYONE, UNASKED, isWrite } from './request-options';

/** How long a screen's first read waits for writes, in milliseconds. */
const PATIENCE = 5000;

interface Write {
  /** Someone has waited too long for this write. No other read waits for it, but a sign-out does. */
  isGivenUp: boolean;
}

/**
 * Knows the requests that are under way for the signed-in person. When the session ends, their callers hear nothing
 * more: no answer, no failure, no end. So nothing of them shows in the next person's session.
 */
@Injectable({ providedIn: 'root' })
export class HttpPendingRequestsService {
  private readonly readsOver = new Subject<void>();
  private writes = new BehaviorSubject<readonly Write[]>([]);
  private over = new ReplaySubject<void>(1);

  /** Emits when the present session ends, also for those who subscribe later. */
  get sessionOver(): Observable<void> {
    return this.over;
  }

  cancelAll(): void {
    this.readsOver.next();
  }

  /** From now on, no caller hears of the writes under way. Gives whether there were any. */
  endSession(): boolean {
    const { writes, over } = this;
    this.writes = new BehaviorSubject<readonly Write[]>([]);
    this.over = new ReplaySubject(1);
    over.next();
    return writes.value.length > 0;
  }

  /** Settles when no write is under way, and no further step that began with the answer to a write. */
  async writesLanded(): Promise<void> {
    await firstValueFrom(this.landed(() => true));
  }

  /**
   * For the first request of a new screen: waits until the last screen's writes are stored, so that it can show them.
   */
  afterWrites<T>(read: Observable<T>): Observable<T> {
    return defer(() => {
      const isAwaited = ({ isGivenUp }: Write) => !isGivenUp;
      if (!this.writes.value.some(isAwaited)) return read;
      const giveUp = () => this.writes.value.forEach((write) => (write.isGivenUp = true));
      return race(this.landed(isAwaited), timer(PATIENCE).pipe(tap(giveUp))).pipe(
        take(1),
        switchMap(() => read),
      );
    });
  }

  silencedRead<T>(read: Observable<T>): Observable<T> {
    return silencedBy(this.readsOver, read);
  }

  /** Runs a write to its end, also if nobody subscribes any more. Sign-outs and new screens wait for it. */
  countedWrite<T>(write: Observable<T>): Observable<T> {
    const counted = defer(() => {
      const { writes } = this;
      const own = { isGivenUp: false };
      writes.next([...writes.value, own]);
      return write.pipe(finalize(() => writes.next(writes.value.filter((other) => other !== own))));
    });
    return this.uncountedWrite(counted);
  }

  /** Like `countedWrite`, but no sign-out and no new screen waits for it, and nobody is told if it gets lost. */
  uncountedWrite<T>(write: Observable<T>): Observable<T> {
    return silencedBy(this.over, write.pipe(shareReplay(1)));
  }

  private landed(isAwaited: (write: Write) => boolean): Observable<void> {
    return this.writes.pipe(
      debounceTime(0),
      filter((writes) => !writes.some(isAwaited)),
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

/** A read ends when its subscriber goes. A write runs to its end. Both belong to the session in which they began. */
export const readsEndWritesRun: HttpInterceptorFn = (request, next) => {
  const pending = inject(HttpPendingRequestsService);
  const answer = next(request);
  const { context } = request;
  if (context.get(FOR_ANYONE)) return isWrite(request) ? answer.pipe(shareReplay(1)) : answer;
  if (!isWrite(request)) return pending.silencedRead(answer);
  return context.get(UNASKED) ? pending.uncountedWrite(answer) : pending.countedWrite(answer);
};
