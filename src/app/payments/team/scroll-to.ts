import { ElementRef, Injector, afterNextRender, inject } from '@angular/core';

/** Scrolls to one of the component's elements, once it is drawn and all folding parts have stopped moving. */
export function injectScrollTo(): (selector: string) => void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const injector = inject(Injector);
  const scroll = async (selector: string) => {
    const folding = [...document.querySelectorAll('qz-fold')].flatMap((fold) => fold.getAnimations());
    await Promise.allSettled(folding.map(({ finished }) => finished));
    const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches;
    host.querySelector(selector)?.scrollIntoView({ behavior: isCalm ? 'instant' : 'smooth' });
  };
  return (selector) => void afterNextRender(() => void scroll(selector), { injector });
}
