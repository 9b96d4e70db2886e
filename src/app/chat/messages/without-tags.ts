/** Removes tags. A "<" without its ">" is matched as well, to keep the search fast, but stays in the text. */
export const withoutTags = (text: string): string =>
  text.replace(/<[^>]+(>|$)/g, (stretch, end) => (end ? '' : stretch));
