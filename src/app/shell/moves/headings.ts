import { afterEveryRender, inject } from '@angular/core';
import { TransitionService } from '@uirouter/angular';
import { focusText, isFocusLost } from '../../core/fields/lost-focus';

/** The page's own heading. Headings that something else on the page covers don't count. */
const HEADING = 'main :is(h1, [role=heading][aria-level="1"]):not([hidden] *)';
/** The top bar knows the team of the page. */
const TEAM = 'qz-top-bar [data-team]';

/**
 * Announces a new page, as a browser does when it loads one: the page's heading becomes the tab's title, and gets the
 * focus, so that screen readers read it out. If the person is already using the page, the focus stays there.
 */
export function followHeadings(): void {
  const product = document.title;
  let shown: HTMLElement | null = null;
  /** The heading of the page before, until the new page's heading has got the focus. */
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

/** Whether a field or a dialog of the new page has the focus. A menu's button that led here doesn't count. */
function isFocusInUse(): boolean {
  const { activeElement } = document;
  if (!activeElement || isFocusLost()) return false;
  return activeElement.closest('main, dialog, .cdk-overlay-container') !== null;
}
