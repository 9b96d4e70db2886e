import { DestroyRef, ElementRef, Signal, computed, inject, signal } from '@angular/core';

/** How wide the component's element is, in pixels; while it is hidden, how wide it was. */
export function injectElementWidth(): Signal<number> {
  const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const reported = signal(0);
  const observer = new ResizeObserver(([{ contentRect }]) => contentRect.width && reported.set(contentRect.width));
  observer.observe(element);
  inject(DestroyRef).onDestroy(() => observer.disconnect());
  return computed(() => reported() || element.clientWidth);
}
