import { DestroyRef, ElementRef, Signal, computed, inject, signal } from '@angular/core';

export const injectElementWidth = () => injectElementSize('width', 'clientWidth');
export const injectElementHeight = () => injectElementSize('height', 'clientHeight');

/** The size of the component's element in pixels. While the element is hidden, the last size is kept. */
function injectElementSize(side: 'width' | 'height', atFirst: 'clientWidth' | 'clientHeight'): Signal<number> {
  const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const reported = signal(0);
  const observer = new ResizeObserver(([{ contentRect }]) => contentRect[side] && reported.set(contentRect[side]));
  observer.observe(element);
  inject(DestroyRef).onDestroy(() => observer.disconnect());
  return computed(() => reported() || element[atFirst]);
}
