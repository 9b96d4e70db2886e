import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import info from 'icons/info.svg';
import { Icon } from '../../core/icons/icon';

/** A small icon in a text, with a tooltip that explains it. Narrow screens don't show it. */
@Component({
  selector: 'qz-tooltip-mark',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MatTooltip],
  host: { class: 'wide-only' },
  template: `<mat-icon tabindex="0" [svg]="icons.info" [label]="text()" [matTooltip]="text()" />`,
  styles: `
    mat-icon {
      width: 18px;
      height: 18px;
      margin-inline-start: 6px;
      color: var(--mat-sys-on-surface-variant);
      vertical-align: -4px;
    }
  `,
})
export class TooltipMark {
  readonly text = input.required<string>();

  protected readonly icons = { info };
}
