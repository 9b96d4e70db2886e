import { ApplicationRef, inject } from '@angular/core';

/**
 * Gives a function that draws what has changed, and scrolls along with an element: it stays where people press it again.
 * What can't be scrolled comes back, in pixels.
 */
export function injectDrawAround(): (element: Element) => number {
  const application = inject(ApplicationRef);
  return (element) => {
    const bottom = () => element.getBoundingClientRect().bottom;
    const place = bottom();
    application.tick();
    for (let box = element.parentElement; box; box = box.parentElement)
      if (getComputedStyle(box).overflowY !== 'hidden') box.scrollTop += bottom() - place;
    return place - bottom();
  };
}
