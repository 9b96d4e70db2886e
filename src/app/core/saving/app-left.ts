import { Observable, filter, fromEvent, startWith } from 'rxjs';

/** Emits when a phone shows another app. It may then end this page, so nothing can be read before a save. */
export function appLeft(): Observable<unknown> {
  const isLeft = () => document.visibilityState === 'hidden' && matchMedia('(pointer: coarse)').matches;
  return fromEvent(document, 'visibilitychange').pipe(startWith(undefined), filter(isLeft));
}
