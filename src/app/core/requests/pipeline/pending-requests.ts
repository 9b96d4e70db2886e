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
import { FOR_ANYONE, UNASKED, isWrite } from '../request-options';

/** How long a screen's first read waits for writes, in milliseconds. */
const PATIENCE = 5000;

interface Write {
  /** Nobody waits for a write for which someone has waited in vain, but a sign-out does. */
  isGivenUp: boolean;
}

/**
 * What is on its way for the signed-in person. When their session ends it falls silent: no value, no failure, no end.
 * So nothing more of it is sent, shown or recorded.
 */
@Injectable({ providedIn: 'root' })
export class HttpPendingRequestsService {
  private readonly readsOver = new Subject<void>();
  private writes = new BehaviorSubject<readonly Write[]>([]);
  private over = new ReplaySubject<void>(1);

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
    this.writes = new BehaviorSubject<readonly Write[]>([]);
    this.over = new ReplaySubject(1);
    over.next();
    return writes.value.length > 0;
  }

  /** Settles when no write is under way, nor a next step that began with the answer to one. */
  async writesLanded(): Promise<void> {
    await firstValueFrom(this.landed(() => true));
  }

  /** For what a new screen asks: it would come too early for what the last one is still storing. */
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

  /** It runs to its end, also when nobody listens any more. */
  countedWrite<T>(write: Observable<T>): Observable<T> {
    const counted = defer(() => {
      const { writes } = this;
      const own = { isGivenUp: false };
      writes.next([...writes.value, own]);
      return write.pipe(finalize(() => writes.next(writes.value.filter((other) => other !== own))));
    });
    return this.uncountedWrite(counted);
  }

  /** The same, but nobody waits for it or hears that it got lost. */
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

/** A read ends with whoever asked for it. A write runs to its end. Both concern only the session that they began in. */
export const readsEndWritesRun: HttpInterceptorFn = (request, next) => {
  const pending = inject(HttpPendingRequestsService);
  const answer = next(request);
  const { context } = request;
  if (context.get(FOR_ANYONE)) return isWrite(request) ? answer.pipe(shareReplay(1)) : answer;
  if (!isWrite(request)) return pending.silencedRead(answer);
  return context.get(UNASKED) ? pending.uncountedWrite(answer) : pending.countedWrite(answer);
};
