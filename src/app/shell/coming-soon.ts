import { ChangeDetectionStrategy, Component } from '@angular/core';
import { UIView } from '@uirouter/angular';

/** Stands where a screen is still to be built, with room for the states below its own. */
@Component({
  selector: 'qz-coming-soon',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [UIView],
  template: `
    <div class="page"><p class="card">This page is being built.</p></div>
    <ui-view />
  `,
})
export class ComingSoon {}
