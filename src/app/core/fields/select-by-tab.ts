import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';

/** Selects a long text when the Tab key leads to it. After a tap, the cursor stays where it is. */
@Directive({ selector: 'textarea[qzSelectByTab]' })
export class SelectByTab {
  constructor() {
    const field = inject<ElementRef<HTMLTextAreaElement>>(ElementRef).nativeElement;
    const select = () => field.select();
    const follow = ({ key }: KeyboardEvent) => {
      if (key !== 'Tab') return;
      // The browser moves the focus after this event, and before the next key writes there.
      field.addEventListener('focus', select);
      setTimeout(() => field.removeEventListener('focus', select));
    };
    document.addEventListener('keydown', follow);
    inject(DestroyRef).onDestroy(() => document.removeEventListener('keydown', follow));
  }
}
