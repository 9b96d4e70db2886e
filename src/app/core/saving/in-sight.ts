/** Whether some of an element lies within the window: not on another page of a table, hidden, or scrolled away. */
export function isInSight(element: Element): boolean {
  const { top, bottom, height } = element.getBoundingClientRect();
  return height > 0 && bottom > 0 && top < innerHeight;
}
