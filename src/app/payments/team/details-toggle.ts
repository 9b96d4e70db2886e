/*
 * Draws a button whose chevron turns when the details are open, but holds no state: the parent
 * listens for the click and passes the new `isOpen` back.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import chevronRight from 'icons/chevron_right.svg';
import { Icon } from '../../core/icons/icon';

/** The first cell of a collapsed table's row: it opens and closes the row's details. */
@Component({
  selector: 'button[qzDetailsToggle]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon],
  host: { type: 'button', class: 'plain-button', '[attr.aria-expanded]': 'isOpen()' },
  template: `<mat-icon [svg]="icons.chevronRight" [class.open]="isOpen()" /><ng-content />`,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 4px;
      width: 100%;
      min-height: 40px;
    }

    mat-icon {
      flex: none;
      color: var(--mat-sys-on-surface-variant);
      transition: rotate 150ms;
    }

    .open {
      rotate: 90deg;
    }
  `,
})
export class DetailsToggle {
  /**
   * Also written to `aria-expanded`. An attribute binding writes false as the text "false" and
   * doesn't drop it, so screen readers hear "collapsed" too.
   */
  readonly isOpen = input.required<boolean>();

  protected readonly icons = { chevronRight };
}
