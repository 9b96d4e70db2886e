import { Directive, ElementRef, afterRenderEffect, inject, input } from '@angular/core';
import { Failure } from '../failures/failure';
import { Telling } from './telling';

/** For an element that says why something failed: <p [qzTells]="failure">. While people can see it, no toast says it. */
@Directive({ selector: '[qzTells]', host: { role: 'alert' } })
export class Tells {
  readonly qzTells = input.required<Failure>();

  constructor() {
    const alert = inject<ElementRef<Element>>(ElementRef).nativeElement;
    const telling = inject(Telling);
    afterRenderEffect({ write: () => telling.takeFor(alert, this.qzTells()) });
  }
}
