import { HttpInterceptorFn } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable, Subject, shareReplay } from 'rxjs';
import { FOR_ANYONE, isWrite } from '../request-options';

/** Lets the pending reads of a session fall silent when it ends: no value, no failure, no end. */
@Injectable({ providedIn: 'root' })
export class HttpPendingRequestsService {
  private readonly ended = new Subject<void>();

  cancelAll(): void {
    this.ended.next();
  }

  silencedAtTheEnd<T>(read: Observable<T>): Observable<T> {
    return new Observable((subscriber) => {
      const reading = read.subscribe(subscriber);
      reading.add(this.ended.subscribe(() => reading.unsubscribe()));
      return reading;
    });
  }
}

/** A read ends with whoever asked for it, or with the session. A write runs to its end, also when its caller leaves. */
export const readsEndWritesRun: HttpInterceptorFn = (request, next) => {
  const answer = next(request);
  if (isWrite(request)) return answer.pipe(shareReplay(1));
  return request.context.get(FOR_ANYONE) ? answer : inject(HttpPendingRequestsService).silencedAtTheEnd(answer);
};
