import { CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { Directive, ElementRef, afterNextRender, inject } from '@angular/core';

/** So many pixels stay free below the list. */
const FOOTER = 64;

/** Makes the scrolling area of a long list reach down to the end of the window. */
@Directive({ selector: 'cdk-virtual-scroll-viewport[qzUpdateSize]', host: { '(window:resize)': 'update()' } })
export class UpdateSize {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly viewport = inject(CdkVirtualScrollViewport);

  constructor() {
    afterNextRender(() => this.update());
  }

  protected update(): void {
    this.element.style.height = `${innerHeight - this.element.getBoundingClientRect().top - FOOTER}px`;
    this.viewport.checkViewportSize();
  }
}
