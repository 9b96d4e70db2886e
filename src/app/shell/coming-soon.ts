import { Component } from '@angular/core';
import { UIView } from '@uirouter/angular';

/** Stands where a screen is still to be built, with room for the states below its own. */
@Component({
  selector: 'qz-coming-soon',
  imports: [UIView],
  template: `
    <p class="page">This page is being built.</p>
    <ui-view />
  `,
})
export class ComingSoon {}
