import { readable } from '../../core/text/readable';
import { withoutTags } from './without-tags';

export interface MessageParts {
  /** The addresses of its pictures, which stand before its text. */
  pictures: string[];
  /** With a numbered mark where each picture's address stood; empty if it held nothing else. */
  text: string;
}

/** Takes any address, so that the search goes on behind it and not inside it. Only a picture's is captured. */
const ADDRESS =
  /\b(?:https?|ftp):\/\/(?:([-\w+&@#/%?=~|!:,.;]*[-\w+&@#/%=~|].(?:jpeg|jpg|gif|png))|[-\w+&@#/%?=~|!:,.;]*)/gi;

export function messageParts(message: string): MessageParts {
  const text = withoutTags(readable(message));
  const pictures: string[] = [];
  const marked = text.replace(ADDRESS, (address, picture) => (picture ? `[IMAGE ${pictures.push(address)}]` : address));
  return { pictures, text: pictures.join('') === text ? '' : marked };
}
