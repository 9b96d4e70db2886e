/** Whole numbers as they are, others with two decimals; nothing for what isn't a number. */
export function formatTotal(value: string | number | null): string {
  const number = value === null || value === '' ? NaN : Number(value);
  if (Number.isNaN(number)) return '';
  const digits = Number.isInteger(number) ? 0 : 2;
  return number.toLocaleString('en', { minimumFractionDigits: digits, maximumFractionDigits: digits });
}
