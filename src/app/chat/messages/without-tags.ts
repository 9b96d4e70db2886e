/** A stretch without its end is taken too, so that the search doesn't go through it again, and put back. */
export const withoutTags = (text: string): string =>
  text.replace(/<[^>]+(>|$)/g, (stretch, end) => (end ? '' : stretch));
