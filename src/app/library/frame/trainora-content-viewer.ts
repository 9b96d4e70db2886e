/*
 * Splits the screen for one item into two named UI-Router views, which the active state fills. The
 * side view exists only while isWide() is true, so crossing the width limit creates or destroys
 * it, while the center view stays in place and takes the remaining width.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { UIView } from '@uirouter/angular';
import { injectIsWide } from '../../core/layout/wide';

/** Shows one item, and on wide screens its list beside it. */
@Component({
  selector: 'qz-trainora-content-viewer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [UIView],
  template: `
    @if (isWide()) {
      <ui-view class="side" name="trainora-content-viewer-side-menu" />
    }
    <ui-view class="center" name="trainora-content-viewer-center" />
  `,
  styles: `
    :host {
      display: flex;
      flex: 1 0 auto;
      background: var(--mat-sys-surface);
    }

    .side {
      position: relative;
      flex: 0 0 360px;
      border-right: 1px solid var(--mat-sys-outline-variant);
    }

    .center {
      position: relative;
      flex: 1;
    }
  `,
})
export class TrainoraContentViewer {
  protected readonly isWide = injectIsWide();
}
