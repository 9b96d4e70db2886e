const isRow = (one: Element) =>
  one.localName.startsWith('qz-') || one.matches('tr, tbody, li, [role=row], [role=listitem], [role=group]');

const rowsLike = ({ localName }: Element, list: Element) =>
  [...list.children].filter((one) => one.localName === localName && isRow(one)) as HTMLElement[];

/**
 * For the elements around a focused one: remembers which of them are rows. Once such a row has gone from its list, the
 * returned function gives the row that is in its place now, or else the last.
 */
export function watchRows(around: HTMLElement[]): () => HTMLElement | undefined {
  const rows = around.filter(isRow).flatMap((row) => {
    const list = row.parentElement as HTMLElement;
    const all = rowsLike(row, list);
    return all.length > 1 ? { row, list, place: all.indexOf(row) } : [];
  });
  return () => {
    const gone = rows.filter(({ row }) => !row.isConnected).at(-1);
    const left = gone?.list.isConnected ? rowsLike(gone.row, gone.list) : [];
    return gone && (left[gone.place] ?? left.at(-1));
  };
}
