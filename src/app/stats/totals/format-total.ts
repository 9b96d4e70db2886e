import { TeamStatCategoryTotal } from '../team-stat-repository';

function withDecimals(number: number, digits: number): string {
  const text = number.toLocaleString('en', { minimumFractionDigits: digits, maximumFractionDigits: digits });
  // "-0.00" becomes "0.00".
  return text.replace(/^-(?=[0.]+$)/, '');
}

/** Whole numbers as they are, others with so many decimals; nothing for what isn't a number. */
export function formatTotal(value: string | number | null, decimals = 2): string {
  const number = value === null || value === '' ? NaN : Number(value);
  if (Number.isNaN(number)) return '';
  return withDecimals(number, Number.isInteger(number) ? 0 : decimals);
}

/** A category's total as a whole number, or its average with two decimals. */
export function tileFigure({ statCategory, totalValue, totalCount }: TeamStatCategoryTotal): string {
  const total = Number(totalValue ?? NaN);
  const figure = (number: number, digits: number) => (Number.isFinite(number) ? withDecimals(number, digits) : '0');
  if (statCategory?.type === 0) return figure(total, 0);
  return statCategory?.type === 1 ? figure(total / Number(totalCount), 2) : '';
}
