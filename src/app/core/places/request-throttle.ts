import { Observable, defer, of, switchMap, timer } from 'rxjs';

const AT_ONCE = 9;
const STALE = 1500;
const MOST_WAITS = 7;

/** Slows down many requests at once: the first few are sent at once, the others when earlier ones are old enough. */
export class RequestThrottle {
  /** When the latest requests went, newest first. */
  private readonly sent: number[] = [];

  /** Sends the request when its turn has come. */
  throttleRequest<T>(request: Observable<T>): Observable<T> {
    return defer(() => (this.isFull() ? this.waitForAvailableRequest(0) : of(undefined))).pipe(
      switchMap(() => {
        this.sent.unshift(Date.now());
        return request;
      }),
    );
  }

  private waitForAvailableRequest(waits: number): Observable<unknown> {
    this.dropOneStale();
    if (!this.isFull() || waits === MOST_WAITS) return of(undefined);
    return timer(randomWait(waits + 1)).pipe(switchMap(() => this.waitForAvailableRequest(waits + 1)));
  }

  private isFull(): boolean {
    return this.sent.length >= AT_ONCE;
  }

  private dropOneStale(): void {
    const stale = this.sent.findLastIndex((time) => Date.now() - time > STALE);
    if (stale >= 0) this.sent.splice(stale, 1);
  }
}

/** Random, so that waiting requests don't all continue at the same moment. */
const randomWait = (attempt: number) => 1000 + Math.floor(Math.random() * (1000 * (attempt - 1) + 1));
