/*
 * Tests the search field together with real `TableView` objects, and with the pager and the
 * loading notice that report its result. Text typed into the field goes to the table's query, and
 * the tests read the outcome from `found()` or from the status elements on the screen.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { fill, show, textOf } from '../../../testing/screen';
import { Loading } from '../loading/loading';
import { read } from '../loading/read';
import { TablePager } from './table-pager';
import { TableSearch } from './table-search';
import { TableView } from './table-view';

/**
 * Without sort values, the rows keep the order of the names. Each call of `rows` makes new
 * objects, so rows are compared by content.
 */
const tableOf = (...names: string[]) =>
  new TableView({ rows: () => names.map((name) => ({ name })), sortValues: {}, searchText: ({ name }) => name });

it('searches a table that takes the place of another for what the field still says', () => {
  const [first, second] = [tableOf('Ann', 'Bo'), tableOf('Bob', 'Cy')];
  const search = show(TableSearch, { table: first });
  fill('Search', 'bo');
  search.componentRef.setInput('table', second);
  // Runs the effect that passes "bo" on to the second table. The first one keeps its own query.
  TestBed.tick();
  expect([first.found(), second.found()]).toEqual([[{ name: 'Bo' }], [{ name: 'Bob' }]]);
});

@Component({
  imports: [Loading, TablePager, TableSearch],
  template: `
    <qz-table-search [table]="table" />
    <qz-loading what="The players" [of]="players" [isEmpty]="table.found().length === 0">Nobody is found.</qz-loading>
    <qz-table-pager unit="Players" [table]="table" />
  `,
})
class Players {
  readonly table = tableOf('Ann', 'Bo');
  readonly players = read({ stream: () => of(true) });
}

it('has what a search brings read out, also when that is nothing', () => {
  show(Players);
  // Screen readers only notice what changes in a place that they know already.
  const places = [...document.querySelectorAll('[role=status]')];
  expect(places.map(textOf)).toEqual(['', 'Showing 1 to 2 of 2 Players']);
  fill('Search', 'x');
  // These are the elements looked up before the search, so a status element that was replaced
  // instead of given a new text would fail here.
  expect(places.map(textOf)).toEqual(['Nobody is found.', 'Showing 0 to 0 of 0 Players']);
});
