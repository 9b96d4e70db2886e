import { CdkVirtualScrollViewport, VIRTUAL_SCROLL_STRATEGY, VirtualScrollStrategy } from '@angular/cdk/scrolling';
import { Directive, forwardRef, input, signal } from '@angular/core';
import { NEVER } from 'rxjs';

/** How far beyond the window rows are drawn, in pixels. */
const MARGIN = 300;

/** Where someone has scrolled in a list, and the heights of the rows that were drawn so far. */
export interface ListPlace {
  top: number;
  heights: number[];
}

/**
 * For a long list of which only the rows in sight are drawn, and whose rows differ in height. Each row has its number
 * in `data-row`. A row that was never drawn gets this directive's value as its height.
 */
@Directive({
  selector: 'cdk-virtual-scroll-viewport[qzMeasuredRows]',
  providers: [{ provide: VIRTUAL_SCROLL_STRATEGY, useExisting: forwardRef(() => MeasuredRows) }],
})
export class MeasuredRows implements VirtualScrollStrategy {
  readonly qzMeasuredRows = input.required<number>();
  /** The place from the last visit. The list writes the present place into the same object. */
  readonly place = input<ListPlace>({ top: 0, heights: [] });
  /** The number of the first row below those that are drawn. */
  readonly drawnUntil = signal(0);
  readonly scrolledIndexChange = NEVER;

  private viewport: CdkVirtualScrollViewport | undefined;
  private hasBegun = false;
  private readonly resizing = new ResizeObserver(() => this.update());

  attach(viewport: CdkVirtualScrollViewport): void {
    this.viewport = viewport;
    const content = viewport.elementRef.nativeElement.firstElementChild as HTMLElement;
    // Otherwise it would be as wide as its longest line.
    content.style.width = '100%';
    this.resizing.observe(content);
    this.update();
  }

  detach(): void {
    this.viewport = undefined;
    this.resizing.disconnect();
  }

  readonly onContentScrolled = () => this.update();
  readonly onDataLengthChanged = () => this.update();
  readonly onContentRendered = () => this.begin();
  readonly onRenderedOffsetChanged = () => undefined;

  scrollToIndex(index: number, behavior: ScrollBehavior): void {
    this.viewport?.scrollToOffset(this.edges(index)[index], behavior);
  }

  /** Nothing scrolls before there are rows. */
  private begin(): void {
    if (this.hasBegun) return;
    this.hasBegun = true;
    this.viewport?.scrollToOffset(this.place().top);
  }

  private update(): void {
    const { viewport } = this;
    if (!viewport) return;
    const place = this.place();
    for (const row of viewport.elementRef.nativeElement.querySelectorAll<HTMLElement>('[data-row]')) {
      place.heights[Number(row.dataset['row'])] = row.offsetHeight;
    }
    const length = viewport.getDataLength();
    place.heights.length = length;
    const edges = this.edges(length);
    if (this.hasBegun) place.top = viewport.measureScrollOffset();
    const { top } = place;
    const rowsAbove = (offset: number) => Math.min(length, edges.findLastIndex((edge) => edge <= offset) + 1);
    const start = Math.max(0, rowsAbove(top - MARGIN) - 1);
    const end = rowsAbove(top + viewport.getViewportSize() + MARGIN);
    viewport.setTotalContentSize(edges[length]);
    viewport.setRenderedRange({ start, end });
    viewport.setRenderedContentOffset(edges[start]);
    this.drawnUntil.set(end);
  }

  /** Where each of so many rows begins, and where the last one ends. */
  private edges(rows: number): number[] {
    const { heights } = this.place();
    const edges = [0];
    for (let row = 0; row < rows; row++) edges.push(edges[row] + (heights[row] || this.qzMeasuredRows()));
    return edges;
  }
}
