/*
 * Sorts a table in the browser when a heading with a sort type is clicked. The type and the
 * direction together name a function in `sortTypes`, which other modules can extend.
 */
import { onEach } from './hooks';

const collator = new Intl.Collator();

/** Functions that compare two cells' texts. Their names are a sort type with "-asc" or "-desc". */
export const sortTypes: Record<string, ((first: string, second: string) => number) | undefined> = {
  'string-asc': (first, second) => collator.compare(first, second),
  'string-desc': (first, second) => collator.compare(second, first),
};

export function startDataTables(): void {
  onEach<HTMLTableCellElement>('th[data-sort-type]', 'click', sortBy);
}

function sortBy(heading: HTMLTableCellElement): void {
  // Must be read before the old mark is removed below. The first click sorts ascending, the next
  // one descending.
  const isAscending = heading.getAttribute('aria-sort') !== 'ascending';
  const compare = sortTypes[`${heading.dataset['sortType']}-${isAscending ? 'asc' : 'desc'}`];
  const table = heading.closest('table');
  if (!compare || !table) return;
  table.querySelector('[aria-sort]')?.removeAttribute('aria-sort');
  heading.setAttribute('aria-sort', isAscending ? 'ascending' : 'descending');
  const textOf = (row: HTMLTableRowElement) => row.cells[heading.cellIndex]?.textContent?.trim() ?? '';
  // Appending rows that are already in the table moves them, so they keep their listeners. Each
  // body is sorted by itself.
  for (const body of table.tBodies) body.append(...[...body.rows].sort((a, b) => compare(textOf(a), textOf(b))));
}
