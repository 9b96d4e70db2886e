import { Page } from '@playwright/test';
import axe from 'axe-core';
import { RECKONED } from './distortions';

/** What is wrong with the page as it stands, in words that lead to the place. */
export function faultsOf(page: Page): Promise<string[]> {
  return page.evaluate((reckoned) => {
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
    const faults = [...document.querySelectorAll('[onerror]')].map((one) => `Text became markup: ${pathOf(one)}`);
    if (document.body.innerText.includes(reckoned)) faults.push('Text was taken for a template');
    if (scrollWidth > clientWidth) {
      const innermost = [...document.body.querySelectorAll('*')].filter(
        (one) => sticksOut(one) && ![...one.children].some(sticksOut),
      );
      faults.push(`${scrollWidth} px wide: ${[...new Set(innermost.map(pathOf))].slice(0, 5).join(', ')}`);
    }
    return faults;
  }, RECKONED);
}

/** What axe-core finds serious, or worse. */
export async function barriersOf(page: Page): Promise<string[]> {
  if (!(await page.evaluate(() => 'axe' in window))) await page.evaluate(axe.source);
  return page.evaluate(async () => {
    const { violations } = await (window as unknown as { axe: typeof axe }).axe.run({
      resultTypes: ['violations'],
      iframes: false,
    });
    return violations
      .filter(({ impact }) => impact === 'serious' || impact === 'critical')
      .map(({ id, nodes }) => `${id} (${nodes.length}): ${nodes[0].html.slice(0, 200)} ${nodes[0].failureSummary}`);
  });
}
