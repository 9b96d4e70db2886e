/*
 * An effect watches the condition and leaves the focusing to the next render.
 */
import { Directive, ElementRef, Injector, afterNextRender, effect, inject, input } from '@angular/core';

/** Focuses a field, and selects its text, each time the condition becomes true. */
@Directive({ selector: 'input[qzFocusWhen], textarea[qzFocusWhen], mat-select[qzFocusWhen]' })
export class FocusWhen {
  readonly qzFocusWhen = input.required<boolean>();

  constructor() {
    const field = inject<ElementRef<HTMLElement & { select?: () => void }>>(ElementRef).nativeElement;
    const injector = inject(Injector);
    effect(() => {
      if (!this.qzFocusWhen()) return;
      // The same change may be what draws or enables the field, so focusing at once could miss it.
      // An effect's callback has no injection context, hence the injector.
      afterNextRender(
        () => {
          field.focus();
          field.select?.();
        },
        { injector },
      );
    });
  }
}
