import { Directive, inject, signal } from '@angular/core';
import { UISrefStatus } from '@uirouter/angular';

/** Marks a link while its page, or one below it, is shown. */
@Directive({
  selector: 'a[qzCurrentPlace]',
  hostDirectives: [UISrefStatus],
  host: { '[attr.aria-current]': "isCurrent() ? 'page' : null" },
})
export class CurrentPlace {
  protected readonly isCurrent = signal(false);

  constructor() {
    inject(UISrefStatus, { self: true }).uiSrefStatus.subscribe(({ active }) => this.isCurrent.set(active));
  }
}
