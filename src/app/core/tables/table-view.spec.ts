/*
 * Tests `TableView` without a screen: each test changes the view or the signal with its rows, then
 * reads the names that `names()` gives for the page in view. The helper `tableOf` returns that
 * signal too, so that rows can come and go under a live table.
 */
import { signal } from '@angular/core';
import { TableView } from './table-view';

interface Player {
  name: string;
  jersey: number;
}

const player = (name: string, jersey: number): Player => ({ name, jersey });
/**
 * Cleo and bo share a number to show how ties are sorted. The accent and the small letter would
 * come last if texts were compared by character codes.
 */
const players = [player('Cleo', 7), player('Ánh', 12), player('bo', 7), player('Dee', 3)];

function tableOf(rows = signal<readonly Player[]>(players), pageLength = 25) {
  const table = new TableView<Player>({
    rows,
    pageLength,
    sorting: { column: 'name', isDescending: false },
    sortValues: { name: ({ name }) => name, jersey: ({ jersey }) => jersey },
    searchText: ({ name, jersey }) => `${name} ${jersey}`,
  });
  const names = () => table.shown().map(({ name }) => name);
  return { table, rows, names };
}

describe('TableView', () => {
  it('sorts texts as people read them and numbers by size, and turns the order round', () => {
    const { table, names } = tableOf();
    expect(names()).toEqual(['Ánh', 'bo', 'Cleo', 'Dee']);
    table.sortBy('jersey');
    // Equal values keep the order of the rows, so Cleo stays before bo, also when the order is
    // turned round.
    expect(names()).toEqual(['Dee', 'Cleo', 'bo', 'Ánh']);
    table.sortBy('jersey');
    expect([names(), table.ariaSort('jersey'), table.ariaSort('name')]).toEqual([
      ['Ánh', 'Cleo', 'bo', 'Dee'],
      'descending',
      null,
    ]);
  });

  it.each([
    [' 7 C', ['Cleo']],
    ['anh', ['Ánh']],
    ["o'leary", ['O’Leary $1,250.00']],
    ['O’LEARY', ['O’Leary $1,250.00']],
    ['$1,250.00', ['O’Leary $1,250.00']],
    ['1250', ['O’Leary $1,250.00']],
  ])('finds for "%s" the rows that have every word, however they write it', (query, found) => {
    const { table, names } = tableOf(signal([...players, player('O’Leary $1,250.00', 1)]));
    table.search(query);
    expect(names()).toEqual(found);
  });

  it('shows a page at a time, and the last one when rows have gone', () => {
    const { table, rows, names } = tableOf(undefined, 3);
    // Four rows at three a page make two pages. With three rows left, only page 0 exists, so
    // `page()` falls back to it.
    table.turnTo(1);
    expect([names(), table.pageCount()]).toEqual([['Dee'], 2]);
    rows.set(players.slice(0, 3));
    expect([names(), table.page()]).toEqual([['Ánh', 'bo', 'Cleo'], 0]);
  });

  it('moves no row while someone works in one, and every row as soon as they go on', () => {
    const { table, rows, names } = tableOf();
    const [cleo, , bo] = players;
    table.inUse.set(bo);
    // Signals compute only when read. This read stores an order with bo in use, which later ones
    // are compared with.
    names();
    rows.set([player('Zed', 1), ...players.slice(1)]);
    expect(names()).toEqual(['Ánh', 'bo', 'Dee', 'Zed']);
    // Cleo was gone in between, so it counts as new and comes last, in the order of `rows`.
    rows.update((now) => [...now, player('Abe', 2), cleo]);
    expect(names()).toEqual(['Ánh', 'bo', 'Dee', 'Zed', 'Abe', 'Cleo']);
    table.inUse.set(cleo);
    expect(names()).toEqual(['Abe', 'Ánh', 'bo', 'Cleo', 'Dee', 'Zed']);
    // The row in use is itself removed, which ends the keeping of places: Ada is sorted in at
    // once.
    rows.update((now) => [...now.filter((row) => row !== cleo), player('Ada', 3)]);
    expect(names()).toEqual(['Abe', 'Ada', 'Ánh', 'bo', 'Dee', 'Zed']);
  });
});
