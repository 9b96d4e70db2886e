import { Directive, inject } from '@angular/core';
import { WindowOpener } from './window-opener';

/**
 * Has every link inside its element open outside the application, also those that come later. Links to the
 * application's own states have already dealt with their click when it gets here.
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
