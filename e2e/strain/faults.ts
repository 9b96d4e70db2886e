/*
 * Inspects an open page and describes each fault as a line of text, so an empty list means that
 * nothing was found. One check runs a single function inside the page, which looks for texts that
 * became code, for layouts that overflow and for table rows without a header, and names each place
 * by a short path. The other loads axe-core into the page and keeps its graver findings. Both only
 * read the page in its present state, so it has to be at rest before they are called.
 */
import { Page } from '@playwright/test';
import axe from 'axe-core';
import { RECKONED } from './distortions';

/** `qz-markup` shows the service's markup, which may contain pictures. */
const MARKUP = '[onerror], img[src="/local/none"]:not(qz-markup *)';
/**
 * This goes into a `:not()`, so it must remain a plain list of selectors.
 */
const MEANT_TO_SCROLL = '.scrolls, textarea, qz-trainora-card > div, .qz-sections *';

/** What is wrong with the page as it stands, in words that lead to the place. */
export const faultsOf = (page: Page): Promise<string[]> =>
  page.evaluate(findFaults, { reckoned: RECKONED, markup: MARKUP, scrollers: MEANT_TO_SCROLL });

/** Runs in the page, so it can't use anything from outside. */
function findFaults({ reckoned, markup, scrollers }: Record<'reckoned' | 'markup' | 'scrollers', string>): string[] {
  const all = (selector: string) => [...document.querySelectorAll(selector)];

  // Climbs to the nearest `qz-` element and gives each step its first class at most. A
  // `button.primary.large` in a `div` of `qz-team-card` becomes `qz-team-card > div >
  // button.primary`.
  function pathOf(one: Element | null): string {
    if (!one || one.localName.startsWith('qz-')) return one?.localName ?? '';
    return `${pathOf(one.parentElement)} > ${[one.localName, ...one.classList].slice(0, 2).join('.')}`;
  }

  /** The innermost elements that make the page wider than its window. */
  function tooWide(): string[] {
    const { scrollWidth, clientWidth } = document.documentElement;
    if (scrollWidth <= clientWidth) return [];
    // An element is held if it or an ancestor clips or scrolls its content, since what sticks out
    // there can't widen the page.
    const isHeld = (one: Element | null): boolean =>
      !!one && (getComputedStyle(one).overflowX !== 'visible' || isHeld(one.parentElement));
    const sticksOut = (one: Element) => {
      if (isHeld(one.parentElement)) return false;
      const { left, width } = one.getBoundingClientRect();
      // Content may be wider than its box. With a window of 390 px, a box at 20 px that is 300 px
      // wide but has 420 px of content reaches 440 px and counts. If it clips its content, only
      // its own 320 px matter. The extra pixel allows for rounding.
      return left + (isHeld(one) ? width : Math.max(width, one.scrollWidth)) > clientWidth + 1;
    };
    // A child that sticks out often takes its parents along, so an element is named only if none
    // of its children does.
    const innermost = all('body *').filter((one) => sticksOut(one) && ![...one.children].some(sticksOut));
    return [`${scrollWidth} px wide: ${[...new Set(innermost.map(pathOf))].slice(0, 5).join(', ')}`];
  }

  /** Whether it is a row of several cells, none of which names it. */
  function isNameless(row: Element): boolean {
    // A row that isn't displayed has no boxes, and needs no name.
    const isShown = row.getClientRects().length > 0;
    const cells = row.querySelectorAll(':scope > :is(td, [role=cell])');
    return isShown && cells.length > 1 && !row.querySelector(':scope > :is(th, [role=rowheader])');
  }

  function spilledTexts(): Node[] {
    const spilled: Node[] = [];
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    while (texts.nextNode()) if (spills(texts.currentNode)) spilled.push(texts.currentNode);
    return spilled;
  }

  function spills(text: Node): boolean {
    const card = text.parentElement?.closest('.card');
    if (!card || !text.nodeValue?.trim()) return false;
    // A text node can't be measured by itself, but a range around it can.
    const range = new Range();
    range.selectNodeContents(text);
    const [inner, outer] = [range.getBoundingClientRect(), card.getBoundingClientRect()];
    const isInside =
      inner.left > outer.left - 1 &&
      inner.right < outer.right + 1 &&
      inner.top > outer.top - 1 &&
      inner.bottom < outer.bottom + 1;
    // Text that is cut off or scrolled on the way up to the card isn't seen outside it. The card's
    // own clipping doesn't excuse the text, as the climb ends before it.
    const isCut = (one: Element | null): boolean =>
      !!one && one !== card && (getComputedStyle(one).overflow !== 'visible' || isCut(one.parentElement));
    // Text without any width is hidden, and so can't spill.
    return inner.width > 0 && !isInside && !isCut(text.parentElement);
  }

  // Counts only what the user could really scroll: content that is merely clipped has `overflow-x:
  // hidden` and is passed over.
  const scrollsSideways = (one: Element) =>
    one.scrollWidth > one.clientWidth + 1 && /auto|scroll/.test(getComputedStyle(one).overflowX);

  // Looks at both sides, as an overlay may be placed too far to the left as well.
  function reachesPastEdge(overlay: Element): boolean {
    const { left, right } = overlay.getBoundingClientRect();
    return left < -1 || right > innerWidth + 1;
  }

  const rows = all('.table :is(tr, [role=row])');
  return [
    ...all(markup).map((one) => `Text became markup: ${pathOf(one)}`),
    ...(document.body.innerText.includes(reckoned) ? ['Text was taken for a template'] : []),
    ...all(':is(qz-root, .cdk-overlay-container) form:not([novalidate])').map(
      (form) => `The browser checks it in its own words: ${pathOf(form)}`,
    ),
    ...tooWide(),
    ...rows.filter(isNameless).map((row) => `No cell is the row's header: ${pathOf(row)}`),
    ...spilledTexts().map(({ parentElement }) => `Text spills out of its card: ${pathOf(parentElement)}`),
    // Dialogs, menus and panels don't widen the page: they scroll, or reach past its edge.
    ...all(`body :not(${scrollers})`)
      .filter(scrollsSideways)
      .map((one) => `Scrolls sideways: ${pathOf(one)}`),
    ...all('.cdk-overlay-pane')
      .filter(reachesPastEdge)
      .map((one) => `Reaches past the edge: ${one.textContent.slice(0, 50)}`),
  ];
}

/** What axe-core finds serious, or worse. */
export async function barriersOf(page: Page): Promise<string[]> {
  // The script stays until the next document is loaded, so it is added only where it is missing.
  if (!(await page.evaluate(() => 'axe' in window))) await page.evaluate(axe.source);
  return page.evaluate(async () => {
    const { violations } = await (window as unknown as { axe: typeof axe }).axe.run(
      // Material's own: it shows the month, and is named after what it does.
      { exclude: '.mat-calendar-period-button' },
      {
        resultTypes: ['violations'],
        iframes: false,
      },
    );
    // Each rule gives one line with the number of places, but only the first place is quoted, and
    // cut to 200 characters to keep the report readable.
    return violations
      .filter(({ impact }) => impact === 'serious' || impact === 'critical')
      .map(
        ({ id, nodes }) =>
          `${id} (${nodes.length}): ${nodes[0].html.slice(0, 200)} ${nodes[0].failureSummary?.replace(/\s+/g, ' ')}`,
      );
  });
}
