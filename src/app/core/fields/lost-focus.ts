import { afterEveryRender } from '@angular/core';

/** Has the focus while what a person used is hidden or gone. */
let standIn: HTMLElement | undefined;

/** Whether the keyboard has nothing to go on with. */
export const isFocusLost = (): boolean =>
  document.activeElement === document.body || document.activeElement === standIn;

/**
 * What a person uses may be hidden, disabled or taken from the page, often by its own press. The focus then goes to the
 * card around it, or else to the page, and comes back when the same thing can be used again.
 */
export function catchLostFocus(): void {
  let used: HTMLElement | undefined;
  let around: HTMLElement[] = [];
  let moving: ReturnType<typeof setTimeout> | undefined;
  const recover = () => {
    if (moving || !used || !isFocusLost() || used.closest('[aria-hidden=true]')) return;
    if (!isVisible(used)) lend(around.find((one) => one.matches('.card, main') && isVisible(one)));
    else if (canBeUsed(used)) used.focus({ preventScroll: true });
  };
  document.addEventListener('focusin', ({ target }) => {
    const element = target as HTMLElement;
    if (element === standIn || isAbovePage(element)) return;
    [used, around] = [element, ancestorsOf(element)];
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

function ancestorsOf({ parentElement }: Element): HTMLElement[] {
  return parentElement ? [parentElement, ...ancestorsOf(parentElement)] : [];
}

/** Dialogs, menus and panels give the focus back themselves, if what they opened from is still there. */
const isAbovePage = (element: Element): boolean => element.closest('dialog, .cdk-overlay-container') !== null;

const canBeUsed = (element: Element): boolean => !element.matches(':disabled, [inert] *');

export const isVisible = (element: Element): boolean => element.getClientRects().length > 0;
