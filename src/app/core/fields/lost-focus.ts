import { afterEveryRender } from '@angular/core';
import { watchRows } from './next-row';

/** What holds the focus while the keyboard has nothing else there. */
const PLACES = 'tr, [role=row], .card, main';

/** What the keyboard is at, also while that can't be used; nothing once the person has left it. */
let used: HTMLElement | undefined;
/** From the innermost, as they were when it was reached. */
let around: HTMLElement[] = [];

/** Has the focus while what a person used is hidden or gone. */
let standIn: HTMLElement | undefined;

/** Whether the keyboard has nothing to go on with. What has just been hidden keeps the focus for another moment. */
export function isFocusLost(): boolean {
  const { activeElement: at, body } = document;
  return !at || at === body || at === standIn || !isVisible(at);
}

/**
 * Whether an answer may move the focus or the page: whoever pressed something there is still at that place, or at none.
 * Someone who is at work elsewhere must not be interrupted.
 */
export function isStillAt(place: HTMLElement): boolean {
  if (used) return [used, ...around].includes(place);
  // Where a tap on a button takes no focus, that stays in the field before it.
  return isFocusLost() || place.contains(document.activeElement);
}

/**
 * What a person uses may be hidden, disabled or taken from the page, often by its own press. The focus then goes to the
 * row or card around it, or else to the page, and comes back when the same thing can be used again. From a row that has
 * gone, it goes on to the next.
 */
export function catchLostFocus(): void {
  let nextRow = watchRows([]);
  /** Whether what is used has opened a question or a menu. */
  let hasAsked = false;
  let moving: ReturnType<typeof setTimeout> | undefined;
  const recover = () => {
    if (moving || !used || !isFocusLost() || used.closest('[aria-hidden=true]')) return;
    if (!isVisible(used)) return goOnFrom(used);
    if (canBeUsed(used)) used.focus({ preventScroll: true });
  };
  const goOnFrom = (gone: HTMLElement) => {
    const row = nextRow();
    const same = row ? sameInNext(row, gone) : drawnAnew(gone);
    if (same) return same.focus({ preventScroll: true });
    const places = around.filter((one) => one.matches(PLACES));
    lend((row ? [lineOf(row), ...places] : places).find(isVisible));
  };
  /** A button that acts at once is left alone: one press too many would do the same to the next row. */
  const sameInNext = (row: HTMLElement, gone: HTMLElement) => (hasAsked ? alikeIn(row, gone).at(0) : undefined);
  /** What has come in its place after a save, say. Where several say the same, they are those of other rows. */
  const drawnAnew = (gone: HTMLElement) => {
    const place = around.find((one, level) => one.isConnected && (level === 0 || one.matches('tr, tbody')));
    const alike = place ? alikeIn(place, gone) : [];
    return alike.length === 1 ? alike[0] : undefined;
  };
  document.addEventListener('focusin', ({ target }) => {
    const element = target as HTMLElement;
    if (isAbovePage(element)) hasAsked = true;
    else if (element !== standIn) {
      hasAsked &&= element === used;
      [used, around] = [element, ancestorsOf(element)];
      nextRow = watchRows([element, ...around]);
    }
  });
  document.addEventListener('focusout', ({ target }) => {
    // Leaving a field may be what disables it.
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
  // Once everything else that sets the focus after a change has done so.
  afterEveryRender({ read: recover });
}

function lend(element: HTMLElement | undefined): void {
  if (!element || element === document.activeElement) return;
  standIn = element;
  focusText(element);
}

/** Gives the focus to what the keys don't reach, such as a heading. Nothing scrolls. */
export function focusText(element: HTMLElement): void {
  if (!element.hasAttribute('tabindex')) {
    element.tabIndex = -1;
    element.addEventListener('blur', () => element.removeAttribute('tabindex'), { once: true });
  }
  element.focus({ preventScroll: true });
}

/** What says which row it is. */
const lineOf = (row: HTMLElement): HTMLElement => row.querySelector('tr, [role=row], form[aria-label]') ?? row;

/** What can be used there and says the same as a button that has gone. */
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

/** Dialogs, menus and panels give the focus back themselves, if what they opened from is still there. */
const isAbovePage = (element: Element): boolean => element.closest('dialog, .cdk-overlay-container') !== null;

const canBeUsed = (element: Element): boolean => !element.matches(':disabled, [inert] *');

const isVisible = (element: Element): boolean => element.getClientRects().length > 0;
