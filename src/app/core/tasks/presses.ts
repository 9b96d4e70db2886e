/** For so many milliseconds after a button has come under the pointer, a press may be meant for what was there before. */
const REACTION = 500;

/** As pale as a disabled button. */
const PALE = 0.38;

/** Held buttons that aren't made pale: those that are already, and the one that keys can press. */
const LOOKS_RIGHT = ':disabled, [aria-disabled=true], :focus-visible';

/** Hears of events before the page does. */
export const listen = <T extends keyof DocumentEventMap>(type: T, take: (event: DocumentEventMap[T]) => void): void =>
  document.addEventListener(type, take, { capture: true });

export const isByKeyboard = (click: MouseEvent): boolean => click.detail === 0;

export function ignore(event: Event): void {
  event.preventDefault();
  event.stopImmediatePropagation();
}

export interface Point {
  x: number;
  y: number;
}

export const placeOf = (button: Element): DOMRect => button.getBoundingClientRect();

export const covers = ({ left, right, top, bottom }: DOMRect, { x, y }: Point): boolean =>
  left <= x && x <= right && top <= y && y <= bottom;

/** Makes a button pale for a moment, in which only keys can press it. */
export function hold(button: Element): void {
  const timing = { duration: REACTION, fill: 'backwards' } as const;
  const opacity = button.matches(LOOKS_RIGHT) ? [] : [PALE, PALE];
  // An animation's time begins with the last frame, which may be long ago on a slow machine.
  button.animate({ pointerEvents: ['none', 'none'], opacity }, timing).startTime = performance.now();
}
