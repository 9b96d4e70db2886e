const CONTROLS = 'a, button, input, label, select, summary, textarea, [role=button], [role=combobox], [role=option]';

/** In these, a held Enter makes empty lines. */
const TEXTS = 'textarea, [contenteditable]';

/** Not every browser counts taps. Two taps are a double tap within so many milliseconds and pixels. */
const DOUBLE_TAP = { time: 400, way: 24 };

/** The control that a press at this place would reach, and all its words. */
function reachedBy({ clientX, clientY }: MouseEvent) {
  const control = document.elementFromPoint(clientX, clientY)?.closest(CONTROLS);
  const said = ['aria-label', 'aria-description', 'aria-disabled', 'aria-expanded'].map((name) =>
    control?.getAttribute(name),
  );
  return { control, says: [control?.textContent, ...said].join('\n') };
}

/**
 * The second half of a double click or tap is meant for what the first half pressed. If something else lies there by
 * then, such as the next row, a dialog or the same button with another meaning, the second half does nothing. Links
 * with the same text count as the same link: "Next" is a new element on each page.
 */
export function holdSecondClicks(): void {
  let isTouch = false;
  let latest: MouseEvent | undefined;
  let first: (ReturnType<typeof reachedBy> & { press: MouseEvent }) | undefined;

  const isSecond = ({ detail: count, timeStamp, clientX, clientY }: MouseEvent) =>
    count > 1 ||
    (isTouch &&
      latest !== undefined &&
      timeStamp - latest.timeStamp < DOUBLE_TAP.time &&
      Math.hypot(clientX - latest.clientX, clientY - latest.clientY) < DOUBLE_TAP.way);

  const isStillThere = () => {
    if (!first) return false;
    const now = reachedBy(first.press);
    const isSame = now.control === first.control || now.control?.matches('a');
    return isSame && now.says === first.says;
  };

  const listen = <T extends 'pointerdown' | 'mousedown' | 'click' | 'keydown'>(
    type: T,
    take: (event: DocumentEventMap[T]) => void,
  ) => document.addEventListener(type, take, { capture: true });

  // A held Enter repeats itself, and would answer the question that its first press opened.
  listen('keydown', (pressed) => {
    if (pressed.key === 'Enter' && pressed.repeat && !(pressed.target as Element).matches(TEXTS)) stop(pressed);
  });
  listen('pointerdown', ({ pointerType }) => (isTouch = pointerType !== 'mouse'));
  listen('mousedown', (press) => {
    if (!isSecond(press)) first = { press, ...reachedBy(press) };
    // This press would open a select, or take the focus from where the first one has led it.
    else if ((press.target as Element).closest('button') || !isStillThere()) press.preventDefault();
    latest = press;
  });
  listen('click', (click) => {
    const isByKeyboard = click.detail === 0;
    if (isByKeyboard || latest === first?.press || isStillThere()) return;
    stop(click);
  });
}

function stop(event: Event): void {
  event.preventDefault();
  event.stopImmediatePropagation();
}
