const characters = new Intl.Segmenter();

/** A text of at most this length as it is; of a longer one the whole characters that fit, and the ending. */
export function shortened(text: string | null | undefined, length: number, ending = '...'): string {
  if (!text || text.length <= length) return text ?? '';
  // What follows doesn't move the cut, and a very long text would take its time.
  const around = text.slice(0, length + 2);
  return text.slice(0, characters.segment(around).containing(length)?.index) + ending;
}
