/*
 * Counts redrawn rows with an observer that collects them in a set inside the page. The set is
 * read once act has finished, so act must itself wait for the changes it causes.
 */
import { Locator } from 'playwright-core';

/** Counts a table's rows that change in any way during `act`. */
export async function rowsRedrawn(table: Locator, row: string, act: () => Promise<void>): Promise<number> {
  // The selector is passed in because this function runs in the page and can't see the variables
  // out here.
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
