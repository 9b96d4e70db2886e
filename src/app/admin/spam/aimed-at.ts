import { ElementRef, Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { concat, fromEvent, map, merge, of, switchMap, timer } from 'rxjs';

/** How long the pointer has rested elsewhere before it aims at nothing, in milliseconds. */
const REST = 1000;

/**
 * Whether a press may be on its way into the component: what moves now would have it reach something else. A finger stays
 * where it tapped last.
 */
export function isAimedAt(): Signal<boolean> {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const moves = merge(fromEvent(document, 'mousemove'), fromEvent(document.documentElement, 'mouseleave'));
  const rests = timer(REST).pipe(map(() => false));
  const aims = moves.pipe(
    switchMap(({ target }) => (host.contains(target as Node) ? of(true) : concat(of(true), rests))),
  );
  return toSignal(aims, { initialValue: false });
}
