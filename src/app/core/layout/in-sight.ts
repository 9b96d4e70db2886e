/** How far from its left edge a wide element is looked at, in pixels: lists and fields have their text there. */
const INTO_THE_TEXT = 40;

/** A first line with the space above it, in pixels. */
const FIRST_LINE = 32;

/** An open list covers the page with this invisible layer, through which the page can still be seen. */
const SEE_THROUGH = '.cdk-overlay-transparent-backdrop';

/** Whether a person sees some of an element: not when it is folded, scrolled away, on another page or covered. */
export function isInSight(element: Element): boolean {
  const { top, bottom } = element.getBoundingClientRect();
  const [first, last] = [Math.max(top, 0), Math.min(bottom, innerHeight)];
  return last > first && [0.1, 0.5, 0.9].some((part) => isShownAt(first + part * (last - first), element));
}

/** Whether its first line can be read whole. */
export function isTopInSight(element: Element): boolean {
  const { top, bottom } = element.getBoundingClientRect();
  return bottom > top && [top, Math.min(top + FIRST_LINE, bottom) - 1].every((height) => isShownAt(height, element));
}

function isShownAt(height: number, element: Element): boolean {
  const { left, width } = element.getBoundingClientRect();
  const there = document.elementsFromPoint(left + Math.min(width / 2, INTO_THE_TEXT), height);
  return element.contains(there.find((one) => !one.matches(SEE_THROUGH)) ?? null);
}
