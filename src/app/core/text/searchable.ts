/** A text as a search compares it: for people, Ánh is anh, O’Leary is O'Leary, and 1,250 is 1250. */
export const searchable = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .replace(/['‘’,]/g, '')
    .toLowerCase();
