import { Observable, filter, first, fromEvent, startWith } from 'rxjs';

const isLeft = () => document.visibilityState === 'hidden' && matchMedia('(pointer: coarse)').matches;
const atEachChange = () => fromEvent(document, 'visibilitychange').pipe(startWith(undefined));

/** Emits when a phone shows another app. It may then end this page, so nothing can be read before a save. */
export const appLeft = (): Observable<unknown> => atEachChange().pipe(filter(isLeft));

/** Emits at once, unless a phone shows another app: then when it shows this one again. */
export const appShown = (): Observable<unknown> => atEachChange().pipe(first(() => !isLeft()));
