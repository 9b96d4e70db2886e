import { withoutTags } from './without-tags';

export interface MessageParts {
  /** The addresses of its pictures, which stand before its text. */
  pictures: string[];
  /** With a numbered mark where each picture's address stood; empty if it held nothing else. */
  text: string;
}

const PICTURE = /\b(?:https?|ftp):\/\/[-\w+&@#/%?=~|!:,.;]*[-\w+&@#/%=~|].(?:jpeg|jpg|gif|png)/gi;

export function messageParts(message: string): MessageParts {
  const text = withoutTags(message);
  const pictures = text.match(PICTURE) ?? [];
  let count = 0;
  return { pictures, text: pictures.join('') === text ? '' : text.replace(PICTURE, () => `[IMAGE ${++count}]`) };
}
