/*
 * Holds the view `main` inside the element where `followHeadings` seeks headings.
 */
import { Component } from '@angular/core';
import { UIView } from '@uirouter/angular';

@Component({
  selector: 'qz-root',
  imports: [UIView],
  template: `<main><ui-view name="main" /></main>`,
})
export class PageFrame {}
