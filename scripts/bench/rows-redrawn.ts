import { Locator } from 'playwright-core';

/** How many of a table's rows, which this CSS selects, change in any way while something is done. */
export async function rowsRedrawn(table: Locator, row: string, act: () => Promise<void>): Promise<number> {
  const redrawn = await table.evaluateHandle((element, selector) => {
    const rows = new Set<Element | null>();
    new MutationObserver((changes) => {
      for (const { target } of changes)
        if (target.isConnected) rows.add((target.parentElement ?? (target as Element)).closest(selector));
    }).observe(element, { attributes: true, characterData: true, childList: true, subtree: true });
    return rows;
  }, row);
  await act();
  return redrawn.evaluate(({ size }) => size);
}
