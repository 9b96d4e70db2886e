import { BreakpointObserver } from '@angular/cdk/layout';
import { Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';

/** Whether the window is at least this wide, for what styles alone can't change. */
export function injectIsWide(width = 960): Signal<boolean> {
  const matches = inject(BreakpointObserver).observe(`(min-width: ${width}px)`);
  return toSignal(matches.pipe(map((state) => state.matches)), { requireSync: true });
}
