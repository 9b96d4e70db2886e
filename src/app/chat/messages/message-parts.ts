import { readable } from '../../core/text/readable';
import { withoutTags } from './without-tags';

export interface MessageParts {
  /** The addresses of its pictures, which stand before its text. */
  pictures: string[];
  /** The text, with a numbered mark in place of each picture's address; empty if it had nothing else. */
  text: string;
}

/** Matches every address, so that the search continues after it and not inside it. Only a picture's is captured. */
const ADDRESS =
  /\b(?:https?|ftp):\/\/(?:([-\w+&@#/%?=~|!:,.;]*[-\w+&@#/%=~|].(?:jpeg|jpg|gif|png))|[-\w+&@#/%?=~|!:,.;]*)/gi;

export function messageParts(message: string): MessageParts {
  const text = withoutTags(readable(message));
  const pictures: string[] = [];
  const marked = text.replace(ADDRESS, (address, picture) => (picture ? `[IMAGE ${pictures.push(address)}]` : address));
  return { pictures, text: pictures.join('') === text ? '' : marked };
}
