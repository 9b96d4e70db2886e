/** Lists and fields begin with their text, and end with empty space that nobody looks at. */
const INTO_THE_TEXT = 40;

/** An open list's own, which lets everything through but presses. */
const SEE_THROUGH = '.cdk-overlay-transparent-backdrop';

/** Whether a person sees some of an element: not when it is folded, scrolled away, on another page or covered. */
export function isInSight(element: Element): boolean {
  const { left, top, bottom, width } = element.getBoundingClientRect();
  const [first, last] = [Math.max(top, 0), Math.min(bottom, innerHeight)];
  if (last <= first) return false;
  const x = left + Math.min(width / 2, INTO_THE_TEXT);
  return [0.1, 0.5, 0.9].some((part) => {
    const there = document.elementsFromPoint(x, first + part * (last - first));
    return element.contains(there.find((one) => !one.matches(SEE_THROUGH)) ?? null);
  });
}
