import { HttpInterceptorFn, HttpRequest } from '@angular/common/http';
import { InjectionToken, inject } from '@angular/core';
import { defer, finalize } from 'rxjs';
import { isWrite } from '../pipeline/request-options';
import { LeaveQuestion } from './leave-question';

/**
 * Browsers allow `keepalive` requests 64 kB together, and 256 at a time. The rest is left to analytics.
 */
const ROOM = new InjectionToken('keepalive', { factory: () => ({ bytes: 48_000, requests: 200 }) });

/** Lets writes go on when the page closes. For uploads and large bodies, which can't, the browser asks first. */
export const keepAlive: HttpInterceptorFn = (request, next) => {
  if (!isWrite(request)) return next(request);
  const room = inject(ROOM);
  const question = inject(LeaveQuestion);
  const size = sizeOf(request);
  return defer(() => {
    if (size > room.bytes || room.requests === 0) return question.during(next(request));
    const take = (requests: number) => {
      room.bytes -= requests * size;
      room.requests -= requests;
    };
    take(1);
    return next(request.clone({ keepalive: true })).pipe(finalize(() => take(-1)));
  });
};

function sizeOf(request: HttpRequest<unknown>): number {
  const body = request.serializeBody() ?? '';
  return typeof body === 'string' ? new Blob([body]).size : Infinity;
}
