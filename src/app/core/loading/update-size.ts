import { CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { Directive, ElementRef, afterNextRender, inject } from '@angular/core';

/** Has a long list's window reach down to the end of the page. */
@Directive({ selector: 'cdk-virtual-scroll-viewport[qzUpdateSize]', host: { '(window:resize)': 'update()' } })
export class UpdateSize {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly viewport = inject(CdkVirtualScrollViewport);

  constructor() {
    afterNextRender(() => this.update());
  }

  protected update(): void {
    this.element.style.height = `${innerHeight - this.element.getBoundingClientRect().top - 64}px`;
    this.viewport.checkViewportSize();
  }
}
