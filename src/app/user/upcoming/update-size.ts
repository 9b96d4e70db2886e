import { CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { Directive, ElementRef, afterEveryRender, inject } from '@angular/core';

/** So many pixels stay free below the list. */
const FOOTER = 64;

/** Makes the scrolling area of a long list reach down to the end of the window, also when something comes above it. */
@Directive({ selector: 'cdk-virtual-scroll-viewport[qzUpdateSize]', host: { '(window:resize)': 'update()' } })
export class UpdateSize {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly viewport = inject(CdkVirtualScrollViewport);

  constructor() {
    afterEveryRender(() => this.update());
  }

  protected update(): void {
    this.element.style.height = `${innerHeight - scrollY - this.element.getBoundingClientRect().top - FOOTER}px`;
    this.viewport.checkViewportSize();
  }
}
