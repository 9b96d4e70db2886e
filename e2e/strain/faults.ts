import { Page } from '@playwright/test';
import axe from 'axe-core';
import { RECKONED } from './distortions';

/** Where the service's markup is meant to show, it may keep its pictures. */
const MARKUP = '[onerror], img[src="/local/none"]:not(qz-markup *)';
const MEANT_TO_SCROLL = '.scrolls, textarea, qz-trainora-card > div, .qz-sections *';

/** What is wrong with the page as it stands, in words that lead to the place. */
export function faultsOf(page: Page): Promise<string[]> {
  return page.evaluate(
    ({ reckoned, markup, rows }) => {
      const { scrollWidth, clientWidth } = document.documentElement;
      const pathOf = (one: Element | null): string =>
        !one || one.localName.startsWith('qz-')
          ? (one?.localName ?? '')
          : `${pathOf(one.parentElement)} > ${[one.localName, ...one.classList].slice(0, 2).join('.')}`;
      const isHeld = (one: Element | null): boolean =>
        !!one && (getComputedStyle(one).overflowX !== 'visible' || isHeld(one.parentElement));
      const sticksOut = (one: Element) =>
        one.getBoundingClientRect().left +
          Math.max(one.scrollWidth * Number(!isHeld(one)), one.getBoundingClientRect().width) >
          clientWidth + 1 && !isHeld(one.parentElement);
      const all = (selector: string) => [...document.querySelectorAll(selector)];
      const faults = all(markup).map((one) => `Text became markup: ${pathOf(one)}`);
      if (document.body.innerText.includes(reckoned)) faults.push('Text was taken for a template');
      if (scrollWidth > clientWidth) {
        const innermost = [...document.body.querySelectorAll('*')].filter(
          (one) => sticksOut(one) && ![...one.children].some(sticksOut),
        );
        faults.push(`${scrollWidth} px wide: ${[...new Set(innermost.map(pathOf))].slice(0, 5).join(', ')}`);
      }
      const isNameless = (row: Element) =>
        row.getClientRects().length > 0 &&
        row.querySelectorAll(':scope > :is(td, [role=cell])').length > 1 &&
        !row.querySelector(':scope > :is(th, [role=rowheader])');
      faults.push(
        ...all('.table :is(tr, [role=row])')
          .filter(isNameless)
          .map((row) => `No cell is the row's header: ${pathOf(row)}`),
      );
      // Dialogs, menus and panels don't widen the page: they scroll, or reach past its edge.
      const scrolls = (one: Element) =>
        one.scrollWidth > one.clientWidth + 1 && /auto|scroll/.test(getComputedStyle(one).overflowX);
      const isCut = (one: Element) => {
        const { left, right } = one.getBoundingClientRect();
        return left < -1 || right > innerWidth + 1;
      };
      const isCutBefore = (card: Element, one: Element | null): boolean =>
        !!one && one !== card && (getComputedStyle(one).overflow !== 'visible' || isCutBefore(card, one.parentElement));
      const spills = (text: Node) => {
        const card = text.parentElement?.closest('.card');
        if (!card || !text.nodeValue?.trim()) return false;
        const range = new Range();
        range.selectNodeContents(text);
        const [inner, outer] = [range.getBoundingClientRect(), card.getBoundingClientRect()];
        const isInside =
          inner.left > outer.left - 1 &&
          inner.right < outer.right + 1 &&
          inner.top > outer.top - 1 &&
          inner.bottom < outer.bottom + 1;
        return inner.width > 0 && !isInside && !isCutBefore(card, text.parentElement);
      };
      const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
      while (texts.nextNode()) {
        const { currentNode } = texts;
        if (spills(currentNode)) faults.push(`Text spills out of its card: ${pathOf(currentNode.parentElement)}`);
      }
      return [
        ...faults,
        ...all(`body :not(${rows})`)
          .filter(scrolls)
          .map((one) => `Scrolls sideways: ${pathOf(one)}`),
        ...all('.cdk-overlay-pane')
          .filter(isCut)
          .map((one) => `Reaches past the edge: ${one.textContent.slice(0, 50)}`),
      ];
    },
    { reckoned: RECKONED, markup: MARKUP, rows: MEANT_TO_SCROLL },
  );
}

/** What axe-core finds serious, or worse. */
export async function barriersOf(page: Page): Promise<string[]> {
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
    return violations
      .filter(({ impact }) => impact === 'serious' || impact === 'critical')
      .map(
        ({ id, nodes }) =>
          `${id} (${nodes.length}): ${nodes[0].html.slice(0, 200)} ${nodes[0].failureSummary?.replace(/\s+/g, ' ')}`,
      );
  });
}
