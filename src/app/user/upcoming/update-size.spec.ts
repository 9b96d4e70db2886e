/*
 * Checks the height that `UpdateSize` gives a small virtual list, with the measured top of
 * elements and the window height replaced by known numbers. The three expectations cover the first
 * rendering, a window resize and a later rendering.
 */
import { CdkFixedSizeVirtualScroll, CdkVirtualForOf, CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { UpdateSize } from './update-size';

@Component({
  imports: [CdkFixedSizeVirtualScroll, CdkVirtualForOf, CdkVirtualScrollViewport, UpdateSize],
  template: `
    <cdk-virtual-scroll-viewport qzUpdateSize itemSize="40">
      <p *cdkVirtualFor="let event of events">{{ event }}</p>
    </cdk-virtual-scroll-viewport>
  `,
})
class Events {
  readonly events = ['Game', 'Practice'];
}

it('makes a list reach down to the end of the window, also when the window or its place changes', async () => {
  // Replaced before the component exists, because the first rendering already measures. The top of
  // 100 and the footer of 64 make the 164 below.
  const place = vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 100, 400, 0));
  const screen = TestBed.createComponent(Events);
  await screen.whenStable();
  const list: HTMLElement = screen.nativeElement.querySelector('cdk-virtual-scroll-viewport');
  expect(list.style.height).toBe(`${innerHeight - 164}px`);
  vi.stubGlobal('innerHeight', 500);
  window.dispatchEvent(new Event('resize'));
  // 500 - 100 - 64. No tick is needed, as the resize listener runs within `dispatchEvent`.
  expect(list.style.height).toBe('336px');
  place.mockReturnValue(new DOMRect(0, 150, 400, 0));
  // No event tells of the new top; the tick renders, and that measures again: 500 - 150 - 64 =
  // 286.
  TestBed.tick();
  expect(list.style.height).toBe('286px');
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});
