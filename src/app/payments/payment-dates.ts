import { isValid } from 'date-fns/isValid';
import { readOnDevice } from '../core/dates/dates';

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

export function dateOf(text: string | null | undefined): Date | null {
  if (!text) return null;
  const date = readOnDevice(text);
  return isValid(date) ? date : null;
}

/** "Feb 17, 2015", or "" without a date. Written by hand, because a search needs thousands of them at once. */
export function mediumDate(text: string | null | undefined): string {
  const date = dateOf(text);
  return date ? `${MONTHS[date.getMonth()]} ${date.getDate()}, ${date.getFullYear()}` : '';
}
