import { Directive, ElementRef, inject, input } from '@angular/core';
import { MovedButtons } from './moved-buttons';

/**
 * For a button that deletes, removes or bans at once: <button [qzDeletes]="season.name">Delete</button>
 * Screen readers read out the name. Just after the button has moved, no pointer can press it: see `MovedButtons`. By
 * the class, `ignoreLatePresses` knows it.
 */
@Directive({ selector: 'button[qzDeletes]', host: { class: 'deletes', '[attr.aria-description]': 'qzDeletes()' } })
export class Deletes {
  readonly qzDeletes = input.required<string | null | undefined>();

  constructor() {
    inject(MovedButtons).watch(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement);
  }
}
