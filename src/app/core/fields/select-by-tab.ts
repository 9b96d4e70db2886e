import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';

/**
 * Selects a long text when the Tab key leads to it, as browsers do in fields of one line. After a tap, or a return to
 * the window, the cursor stays where it is: the person wants to write on there.
 */
@Directive({ selector: 'textarea[qzSelectByTab]' })
export class SelectByTab {
  constructor() {
    const field = inject<ElementRef<HTMLTextAreaElement>>(ElementRef).nativeElement;
    const follow = ({ key, target }: KeyboardEvent) => {
      // The browser moves the focus after this event.
      if (key === 'Tab' && target !== field) setTimeout(() => document.activeElement === field && field.select());
    };
    document.addEventListener('keydown', follow);
    inject(DestroyRef).onDestroy(() => document.removeEventListener('keydown', follow));
  }
}
