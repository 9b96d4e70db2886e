import { ElementRef, Injector, afterNextRender, inject } from '@angular/core';
import { lastUsed } from './lost-focus';

const FIELDS = 'input, textarea, select, mat-select';

/**
 * For a component whose form adds one thing after another. What was added has emptied the form: the returned function
 * then puts the cursor back into its first field, unless the person has gone on to something else meanwhile.
 */
export function injectNextEntry(): () => void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const injector = inject(Injector);
  let sentFrom: HTMLElement | undefined;
  host.addEventListener('submit', () => (sentFrom = lastUsed()), { capture: true });
  return () =>
    afterNextRender(
      () => {
        if (lastUsed() === sentFrom)
          host.querySelector<HTMLElement>(`form :is(${FIELDS})`)?.focus({ preventScroll: true });
      },
      { injector },
    );
}
