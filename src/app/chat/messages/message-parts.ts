import { readable } from '../../core/text/readable';
import { withoutTags } from './without-tags';

/** A message can hold a thousand addresses of pictures. Those after the first few stay in its text. */
const MOST_PICTURES = 10;

export interface MessageParts {
  /** The addresses of its pictures, which stand before its text. */
  pictures: string[];
  /** The text, with a numbered mark in place of each of these addresses; empty if it had nothing else. */
  text: string;
}

/** Matches every address, so that the search continues after it and not inside it. Only a picture's is captured. */
const ADDRESS =
  /\b(?:https?|ftp):\/\/(?:([-\w+&@#/%?=~|!:,.;]*[-\w+&@#/%=~|].(?:jpeg|jpg|gif|png))|[-\w+&@#/%?=~|!:,.;]*)/gi;

export function messageParts(message: string): MessageParts {
  const text = withoutTags(readable(message));
  const pictures: string[] = [];
  const marked = text.replace(ADDRESS, (address, picture) =>
    picture && pictures.length < MOST_PICTURES ? `[IMAGE ${pictures.push(address)}]` : address,
  );
  return { pictures, text: pictures.join('') === text ? '' : marked };
}
