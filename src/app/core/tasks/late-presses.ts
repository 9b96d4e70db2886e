import { covers, hold, ignore, isByKeyboard, listen, placeOf } from './presses';

const CONTROLS = 'a, button, input, label, select, summary, textarea, [role=button], [role=combobox], [role=option]';

/** Buttons that delete at once: see `Deletes`. */
const DELETING = '.deletes';

/** What lies around an open list. That of a select is a part of the select. */
const AROUND_A_LIST = '.cdk-overlay-backdrop';

/** In these, a held Enter makes empty lines. */
const TEXTS = 'textarea, [contenteditable]';

/** Not every browser counts taps. Two taps at one place are a double tap within so many milliseconds. */
const DOUBLE_TAP = 400;

/** Presses are at one place if they are fewer pixels apart. */
const REACH = 24;

const areNear = (one: MouseEvent, other: MouseEvent) =>
  Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY) < REACH;

/** The control that a press at this place would reach, and all its words. */
function reachedBy({ clientX, clientY }: MouseEvent) {
  const there = document.elementFromPoint(clientX, clientY);
  const control = there?.matches(AROUND_A_LIST) ? null : there?.closest(CONTROLS);
  const said = ['aria-label', 'aria-description', 'aria-disabled', 'aria-expanded'].map((name) =>
    control?.getAttribute(name),
  );
  return { control, says: [control?.textContent, ...said].join('\n') };
}

/**
 * Ignores presses that are meant for what was there before:
 *
 * - The second half of a double click or tap, if something else lies there by then, such as the next row, a dialog or
 *   the same button with another meaning. Links with the same text count as the same link: "Next" is a new element on
 *   each page.
 * - The first press on a "Delete" that has come where something else was pressed last, however long ago. Whoever presses
 *   "Save" again because the line is slow would delete something. The button becomes pale, and the next press counts.
 */
export function ignoreLatePresses(): void {
  let isTouch = false;
  let latest: MouseEvent | undefined;
  let first: (ReturnType<typeof reachedBy> & { press: MouseEvent }) | undefined;
  /** The last press on a control, until the mouse leaves that or someone scrolls. */
  let aimed: typeof first;
  let replacement: Element | null = null;

  const isSecond = (press: MouseEvent) =>
    press.detail > 1 ||
    (isTouch && latest !== undefined && press.timeStamp - latest.timeStamp < DOUBLE_TAP && areNear(press, latest));

  const isStillThere = () => {
    if (!first) return false;
    const now = reachedBy(first.press);
    const isSame = now.control === first.control || now.control?.matches('a');
    return isSame && now.says === first.says;
  };

  const isMeantForAimed = (press: MouseEvent, button: Element) => {
    if (!aimed?.control || aimed.control.matches(DELETING) || !areNear(press, aimed.press)) return false;
    const { control } = reachedBy(aimed.press);
    // A finger may miss its aim by a few pixels. A mouse that was moved so little is aimed at what it points to now.
    return isTouch ? control !== aimed.control : control === button;
  };

  /** While it is being saved, "Save" is still what people press, though the browser names what lies behind it. */
  const follow = (press: MouseEvent) => {
    // Outside of the window, the target of a move is the document.
    const isOnDelete = press.target instanceof Element && press.target.closest(DELETING);
    if (aimed?.control && !isOnDelete && covers(placeOf(aimed.control), press)) aimed = { ...aimed, press };
  };

  // A held Enter repeats itself, and would answer the question that its first press opened.
  listen('keydown', (pressed) => {
    if (pressed.key === 'Enter' && pressed.repeat && !(pressed.target as Element).matches(TEXTS)) ignore(pressed);
  });
  listen('pointerdown', ({ pointerType }) => (isTouch = pointerType !== 'mouse'));
  listen('pointermove', (move) => {
    follow(move);
    if (aimed && !areNear(move, aimed.press)) aimed = undefined;
  });
  listen('wheel', () => (aimed = undefined));
  // A finger begins to scroll.
  listen('pointercancel', () => (aimed = undefined));
  listen('mousedown', (press) => {
    follow(press);
    const target = press.target as Element;
    if (!isSecond(press)) {
      const button = target.closest(DELETING);
      replacement = button && isMeantForAimed(press, button) ? button : null;
      first = { press, ...reachedBy(press) };
      if (first.control) aimed = first;
    }
    latest = press;
    const isFirst = press === first?.press;
    // This press would open a select, or take the focus from where the first one has led it.
    if (replacement || (!isFirst && (target.closest('button') || !isStillThere()))) press.preventDefault();
  });
  listen('click', (click) => {
    if (isByKeyboard(click)) return;
    if (replacement) hold(replacement);
    else if (latest === first?.press || isStillThere()) return;
    ignore(click);
  });
}
