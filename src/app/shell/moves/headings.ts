import { afterEveryRender, inject } from '@angular/core';
import { TransitionService } from '@uirouter/angular';
import { focusText, isFocusLost } from '../../core/fields/lost-focus';

/** The page's own heading. What something else on the page covers doesn't count. */
const HEADING = 'main :is(h1, [role=heading][aria-level="1"]):not([hidden] *)';
/** The top bar knows whose page it is. */
const TEAM = 'qz-top-bar [data-team]';

/**
 * Tells of a new page as the browser would, had it been loaded: its heading names the browser's tab, and has the focus,
 * so that it is read out. Whoever is at work by then keeps the focus.
 */
export function followHeadings(): void {
  const product = document.title;
  let shown: HTMLElement | null = null;
  /** The heading of the page that was left, until the next one's has had its turn. */
  let left: HTMLElement | null | undefined;

  inject(TransitionService).onSuccess({ from: (state) => state?.name !== '' }, () => void (left = shown));
  for (const press of ['keydown', 'pointerdown']) {
    document.addEventListener(press, () => (left = undefined), { capture: true });
  }
  afterEveryRender({
    read: () => {
      shown = document.querySelector<HTMLElement>(HEADING);
      const text = shown?.textContent.replace(/\s+/g, ' ').trim();
      const title = titleOf(text, document.querySelector<HTMLElement>(TEAM)?.dataset['team'] || product);
      if (document.title !== title) document.title = title;
      if (!shown || !text || left === undefined || shown === left || isFocusInUse()) return;
      left = undefined;
      focusText(shown);
    },
  });
}

function titleOf(heading: string | undefined, owner: string): string {
  if (!heading) return owner;
  return heading.includes(owner) ? heading : `${heading} – ${owner}`;
}

/** By a field of the new page, say, or by a dialog. What led there, such as a menu's button, has done its part. */
function isFocusInUse(): boolean {
  const { activeElement } = document;
  if (!activeElement || isFocusLost()) return false;
  return activeElement.closest('main, dialog, .cdk-overlay-container') !== null;
}
