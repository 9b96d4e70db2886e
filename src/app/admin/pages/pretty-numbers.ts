import { sortTypes } from '../toolkit/data-tables';

/** The number in a text such as "$1,234.50"; 0 where there is none. */
export const fuzzyNum = (text: string): number => parseFloat(String(text).replace(/[^\d.-]/g, '')) || 0;

export function registerPrettyNumbers(): void {
  sortTypes['prettynumbers-asc'] = (first, second) => fuzzyNum(first) - fuzzyNum(second);
  sortTypes['prettynumbers-desc'] = (first, second) => fuzzyNum(second) - fuzzyNum(first);
}
