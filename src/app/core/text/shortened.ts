const characters = new Intl.Segmenter();

/** A text of at most this length as it is; of a longer one the whole characters that fit, and the ending. */
export function shortened(text: string | null | undefined, length: number, ending = '...'): string {
  if (!text || text.length <= length) return text ?? '';
  return text.slice(0, characters.segment(text).containing(length)?.index) + ending;
}
