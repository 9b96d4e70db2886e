import { Directive, inject } from '@angular/core';
import { WindowOpener } from './window-opener';

/**
 * Opens all links inside its element outside the application, also those that are added later. Links to the
 * application's own pages have already handled their click when it gets here.
 */
@Directive({ selector: '[qzOutsideLinks]', host: { '(click)': 'open($event)' } })
export class OutsideLinks {
  private readonly opener = inject(WindowOpener);

  protected open(click: MouseEvent): void {
    const address = (click.target as Element).closest('a')?.getAttribute('href');
    if (!address || click.defaultPrevented) return;
    click.preventDefault();
    this.opener.open(address);
  }
}
