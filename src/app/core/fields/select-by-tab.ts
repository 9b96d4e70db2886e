import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';

/**
 * Selects a text when the Tab key leads to it, as browsers do in fields of one line. Whoever taps into it, or comes back
 * to the window, wants to write on there.
 */
@Directive({ selector: 'textarea[qzSelectByTab]' })
export class SelectByTab {
  constructor() {
    const field = inject<ElementRef<HTMLTextAreaElement>>(ElementRef).nativeElement;
    const follow = ({ key, target }: KeyboardEvent) => {
      // The focus moves once everything has heard of the key.
      if (key === 'Tab' && target !== field) setTimeout(() => document.activeElement === field && field.select());
    };
    document.addEventListener('keydown', follow);
    inject(DestroyRef).onDestroy(() => document.removeEventListener('keydown', follow));
  }
}
