import { TestBed } from '@angular/core/testing';
import { fill, show } from '../../../testing/screen';
import { TableSearch } from './table-search';
import { TableView } from './table-view';

const tableOf = (...names: string[]) =>
  new TableView({ rows: () => names.map((name) => ({ name })), sortValues: {}, searchText: ({ name }) => name });

it('searches a table that takes the place of another for what the field still says', () => {
  const [first, second] = [tableOf('Ann', 'Bo'), tableOf('Bob', 'Cy')];
  const search = show(TableSearch, { table: first });
  fill('Search', 'bo');
  search.componentRef.setInput('table', second);
  TestBed.tick();
  expect([first.found(), second.found()]).toEqual([[{ name: 'Bo' }], [{ name: 'Bob' }]]);
});
