import { HttpInterceptorFn, HttpRequest } from '@angular/common/http';
import { InjectionToken, inject } from '@angular/core';
import { defer, finalize } from 'rxjs';
import { isWrite } from '../request-options';

/** Browsers refuse such requests once those under way hold 64 kB together; the rest is left to analytics' beacons. */
const ROOM = new InjectionToken('keepalive', { factory: () => ({ bytes: 48_000 }) });

/** Lets a write outlive its page, so that it arrives after a reload too. Uploads and large bodies go the usual way. */
export const keepAlive: HttpInterceptorFn = (request, next) => {
  if (!isWrite(request)) return next(request);
  const room = inject(ROOM);
  const size = sizeOf(request);
  return defer(() => {
    if (size > room.bytes) return next(request);
    room.bytes -= size;
    return next(request.clone({ keepalive: true })).pipe(finalize(() => (room.bytes += size)));
  });
};

function sizeOf(request: HttpRequest<unknown>): number {
  const body = request.serializeBody() ?? '';
  return typeof body === 'string' ? new Blob([body]).size : Infinity;
}
