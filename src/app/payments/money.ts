/**
 * Turns amounts into whole cents for calculation and into text with two decimals for reading.
 */
const figures = new Intl.NumberFormat('en-US', { minimumFractionDigits: 2, maximumFractionDigits: 2 });

/** In whole cents. They are rounded: (7 + 1.20) * 100 gives 819.99…. */
export const minorUnits = (amount: number): number => Math.round(amount * 100);

/** "£1,234.50" */
export function money(amount: number, symbol: string | null | undefined): string {
  // The sign is judged after rounding, so -0.004 gives "0.00" without a minus, and it stands
  // before the symbol: "-£5.00".
  return `${minorUnits(amount) < 0 ? '-' : ''}${symbol ?? ''}${figures.format(Math.abs(amount))}`;
}
