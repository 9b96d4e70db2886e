import { afterEveryRender } from '@angular/core';
import { watchRows } from './next-row';

/** These get the focus if what had it can't be used. */
const PLACES = 'tr, [role=row], .card, main';

/** What the person focused last, also while it is disabled or hidden. Undefined once they have left it. */
let used: HTMLElement | undefined;
/** The elements around `used` when it got the focus, from the innermost. */
let around: HTMLElement[] = [];

/** Has the focus in place of `used`. */
let substitute: HTMLElement | undefined;

/** Whether the person's focus is gone. A browser leaves it on a hidden element for another moment. */
export function isFocusLost(): boolean {
  const { activeElement: at, body } = document;
  return !at || at === body || at === substitute || !isVisible(at);
}

/** Whether an answer may move the focus or scroll here: not if the person works elsewhere on the page. */
export function isStillAt(place: HTMLElement): boolean {
  if (used) return [used, ...around].includes(place);
  // In some browsers, a tap on a button doesn't move the focus: it is still in a field.
  return isFocusLost() || place.contains(document.activeElement);
}

/**
 * Moves the focus when the element that had it can't keep it, often because of its own press:
 *
 * | The element is now    | The focus goes to                                                       |
 * | --------------------- | ----------------------------------------------------------------------- |
 * | disabled              | nothing yet                                                             |
 * | hidden                | the row or card around it, or else the page                             |
 * | usable again          | the element                                                             |
 * | replaced by a new one | the new one, if it says the same                                        |
 * | gone with its row     | the next row, or the same button there if that opens a dialog first     |
 */
export function catchLostFocus(): void {
  let nextRow = watchRows([]);
  /** Whether `used` has opened a dialog or a menu. */
  let hasOpenedDialog = false;
  let moving: ReturnType<typeof setTimeout> | undefined;
  const recover = () => {
    if (moving || !used || !isFocusLost() || used.closest('[aria-hidden=true]')) return;
    if (!isVisible(used)) return replaceFocus(used);
    if (canBeUsed(used)) used.focus({ preventScroll: true });
  };
  const replaceFocus = (gone: HTMLElement) => {
    const row = nextRow();
    const same = row ? sameInNext(row, gone) : findReplacement(gone);
    if (same) return same.focus({ preventScroll: true });
    const places = around.filter((one) => one.matches(PLACES));
    focusSubstitute((row ? [lineOf(row), ...places] : places).find(isVisible));
  };
  /** Only for buttons that open a dialog first. With others, a second Enter would delete the next row too. */
  const sameInNext = (row: HTMLElement, gone: HTMLElement) => (hasOpenedDialog ? alikeIn(row, gone).at(0) : undefined);
  /** The new element in its place. If several say the same, they belong to other rows. */
  const findReplacement = (gone: HTMLElement) => {
    const place = around.find((one, level) => one.isConnected && (level === 0 || one.matches('tr, tbody')));
    const alike = place ? alikeIn(place, gone) : [];
    return alike.length === 1 ? alike[0] : undefined;
  };
  document.addEventListener('focusin', ({ target }) => {
    const element = target as HTMLElement;
    if (isAbovePage(element)) hasOpenedDialog = true;
    else if (element !== substitute) {
      hasOpenedDialog &&= element === used;
      [used, around] = [element, ancestorsOf(element)];
      nextRow = watchRows([element, ...around]);
    }
  });
  document.addEventListener('focusout', ({ target }) => {
    // Asked now, because leaving a field may disable it.
    const couldBeUsed = canBeUsed(target as HTMLElement);
    clearTimeout(moving);
    moving = setTimeout(() => {
      moving = undefined;
      const wasLeft = target === used && couldBeUsed && isFocusLost() && isVisible(used);
      if (wasLeft) used = undefined;
      else recover();
    });
  });
  document.addEventListener('pointerdown', ({ target }) => {
    const element = target as HTMLElement;
    if (!used?.contains(element) && !isAbovePage(element)) used = undefined;
  });
  // After a change, other code may set the focus itself. This comes last.
  afterEveryRender({ read: recover });
}

function focusSubstitute(element: HTMLElement | undefined): void {
  if (!element || element === document.activeElement) return;
  substitute = element;
  focusText(element);
}

/** Focuses an element that the Tab key doesn't reach, such as a heading. Nothing scrolls. */
export function focusText(element: HTMLElement): void {
  if (!element.hasAttribute('tabindex')) {
    element.tabIndex = -1;
    element.addEventListener('blur', () => element.removeAttribute('tabindex'), { once: true });
  }
  element.focus({ preventScroll: true });
}

/** The part of a row that names it. */
const lineOf = (row: HTMLElement): HTMLElement => row.querySelector('tr, [role=row], form[aria-label]') ?? row;

/** The usable elements there that say the same as the one that has gone. */
function alikeIn(place: Element, gone: HTMLElement): HTMLElement[] {
  const name = nameOf(gone);
  if (!name) return [];
  const all = [...place.querySelectorAll<HTMLElement>(gone.localName)];
  return all.filter((one) => nameOf(one) === name && isVisible(one) && canBeUsed(one));
}

const nameOf = (element: Element) => element.getAttribute('aria-label') ?? element.textContent.trim();

function ancestorsOf({ parentElement }: Element): HTMLElement[] {
  return parentElement ? [parentElement, ...ancestorsOf(parentElement)] : [];
}

/** Whether it is in a dialog, menu or panel. These give the focus back themselves when they close. */
const isAbovePage = (element: Element): boolean => element.closest('dialog, .cdk-overlay-container') !== null;

const canBeUsed = (element: Element): boolean => !element.matches(':disabled, [inert] *');

const isVisible = (element: Element): boolean => element.getClientRects().length > 0;
