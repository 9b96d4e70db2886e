import { shortened } from './shortened';

/** About ten printed pages. More of it than that would only keep the browser busy. */
const LONGEST = 20_000;

/** What is shown of a text that may be of any length. Whatever reads the text needs no more of it either. */
export const readable = (text: string | null | undefined): string => shortened(text, LONGEST);
