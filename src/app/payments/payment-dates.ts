import { isValid } from 'date-fns/isValid';
import { parseISO } from 'date-fns/parseISO';

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

/** A day without a time is that day on the device's calendar. */
export function dateOf(text: string | null | undefined): Date | null {
  if (!text) return null;
  const date = text.length > 'yyyy-mm-dd'.length ? new Date(text) : parseISO(text);
  return isValid(date) ? date : null;
}

/** "Feb 17, 2015", or "" without a date. Written by hand, as a search needs it for thousands of rows at once. */
export function mediumDate(text: string | null | undefined): string {
  const date = dateOf(text);
  return date ? `${MONTHS[date.getMonth()]} ${date.getDate()}, ${date.getFullYear()}` : '';
}
