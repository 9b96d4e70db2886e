import { MultiToken, tokenize } from 'linkifyjs';
import { withoutTags } from './without-tags';

export interface MessageParts {
  /** The addresses of its pictures, which stand before its text. */
  pictures: string[];
  /** Its text, with a numbered mark where each picture's address stood. */
  stretches: { text: string; href?: string }[];
}

const PICTURE = /\b(?:https?|ftp):\/\/[-\w+&@#/%?=~|!:,.;]*[-\w+&@#/%=~|].(?:jpeg|jpg|gif|png)/gi;

/** The library also takes other schemes, and any two words with a dot between them. */
const LINK = /^(?:(?:https?|ftp):\/\/|www\.|mailto:)/i;

export function messageParts(message: string): MessageParts {
  const text = withoutTags(message);
  const pictures = text.match(PICTURE) ?? [];
  if (pictures.join('') === text) return { pictures, stretches: [] };

  let count = 0;
  const marked = text.replace(PICTURE, () => `[IMAGE ${++count}]`);
  return { pictures, stretches: tokenize(marked).map(stretchOf) };
}

function stretchOf(token: MultiToken): MessageParts['stretches'][number] {
  const text = token.v;
  const isLink = token.t === 'email' || (token.t === 'url' && LINK.test(text));
  return isLink ? { text, href: token.toHref('http') } : { text };
}
