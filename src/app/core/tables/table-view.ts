import { Signal, WritableSignal, computed, linkedSignal, signal } from '@angular/core';
import { searchable } from '../text/searchable';
import { remembered } from './remembered';

/** What is missing comes first, and numbers come before texts. */
type SortValue = string | number | boolean | null | undefined;

export type Direction = 'ascending' | 'descending';

export interface Sorting {
  column: string;
  isDescending: boolean;
}

export interface TableOptions<T> {
  rows: () => readonly T[];
  /** Without it, the rows keep their order until a column is chosen. */
  sorting?: Sorting;
  /** The value by which each sortable column sorts. */
  sortValues: Record<string, (row: T) => SortValue>;
  /** The text that a search looks through. */
  searchText?: (row: T) => string;
  /** The texts that a row must contain for a query. Without this option: each word of the query. */
  searchTerms?: (query: string) => string[];
  /** In place of `searchText`, for thousands of rows with few different cells: each of these is searched only once. */
  searchCells?: ((row: T) => SortValue)[];
  pageLength?: number;
}

/** What a person has chosen to see of a table. */
export interface TableChoices {
  query: string;
  sorting: Sorting;
  pageLength: number;
  page: number;
}

interface Wanted<T> {
  rows: readonly T[];
  query: string;
  sorting: Sorting;
  inUse: T | null;
}

const wordsOf = (query: string) => query.split(/\s+/);

const collator = new Intl.Collator(undefined, { sensitivity: 'base' });

/** What a person sees of a long list: searched, sorted, and a page at a time. */
export class TableView<T extends object> {
  readonly query = signal('');
  readonly sorting: WritableSignal<Sorting>;
  readonly pageLength: WritableSignal<number>;
  /** The row that someone is editing. Until they leave it, rows keep their places. */
  readonly inUse = signal<T | null>(null);

  private readonly wantedPage = signal(0);
  private readonly searchTexts = new WeakMap<T, Signal<string>>();

  /** All rows that the search finds, in their order. */
  readonly found = linkedSignal<Wanted<T>, readonly T[]>({
    source: () => ({
      rows: this.options.rows(),
      query: this.query(),
      sorting: this.sorting(),
      inUse: this.inUse(),
    }),
    computation: (wanted, before) =>
      before && isStillInUse(wanted, before.source)
        ? inTheirPlaces(wanted.rows, before.value, before.source.rows)
        : this.sorted(this.matching(wanted.rows, wanted.query), wanted.sorting),
  });
  readonly pageCount = computed(() => Math.max(1, Math.ceil(this.found().length / this.pageLength())));
  /** Counted from 0. */
  readonly page = computed(() => Math.min(this.wantedPage(), this.pageCount() - 1));
  readonly shown = computed(() => {
    const first = this.page() * this.pageLength();
    return this.found().slice(first, first + this.pageLength());
  });

  constructor(private readonly options: TableOptions<T>) {
    this.sorting = signal(options.sorting ?? { column: '', isDescending: false });
    this.pageLength = signal(options.pageLength ?? 25);
  }

  search(query: string): void {
    this.query.set(query);
    this.wantedPage.set(0);
  }

  choices(): TableChoices {
    return { query: this.query(), sorting: this.sorting(), pageLength: this.pageLength(), page: this.wantedPage() };
  }

  choose({ query, sorting, pageLength, page }: TableChoices): void {
    this.query.set(query);
    this.sorting.set(sorting);
    this.pageLength.set(pageLength);
    this.wantedPage.set(page);
  }

  /** Called when someone is about to search a long list, so that their first letter finds rows faster. */
  prepareSearch(): void {
    for (const row of this.options.rows()) this.searchTextOf(row);
  }

  /** Sorts by the column, or turns its order round. */
  sortBy(column: string, first: Direction = 'ascending'): void {
    this.sorting.update((now) => ({
      column,
      isDescending: now.column === column ? !now.isDescending : first === 'descending',
    }));
    this.wantedPage.set(0);
  }

  /** The `aria-sort` of the column's head. */
  ariaSort(column: string): Direction | null {
    const { column: sorted, isDescending } = this.sorting();
    if (sorted !== column) return null;
    return isDescending ? 'descending' : 'ascending';
  }

  turnTo(page: number): void {
    this.wantedPage.set(Math.max(0, Math.min(page, this.pageCount() - 1)));
  }

  setPageLength(rows: number): void {
    this.pageLength.set(rows);
    this.wantedPage.set(0);
  }

  private matching(rows: readonly T[], query: string): readonly T[] {
    const terms = (this.options.searchTerms ?? wordsOf)(searchable(query)).filter(Boolean);
    const { searchText, searchCells } = this.options;
    if (searchCells) return terms.reduce((left, term) => withWord(left, term, searchCells), rows);
    if (!searchText || terms.length === 0) return rows;
    return rows.filter((row) => {
      const text = this.searchTextOf(row);
      return terms.every((term) => text.includes(term));
    });
  }

  private searchTextOf(row: T): string {
    const prepared = this.searchTexts.get(row) ?? computed(() => searchable(this.options.searchText?.(row) ?? ''));
    this.searchTexts.set(row, prepared);
    return prepared();
  }

  private sorted(rows: readonly T[], { column, isDescending }: Sorting): readonly T[] {
    const valueOf = this.options.sortValues[column];
    if (!valueOf) return rows;
    const direction = isDescending ? -1 : 1;
    // Sorts each different value only once, since long lists have few of them and comparing texts is slow.
    return [...grouped(rows, valueOf)].sort(([a], [b]) => direction * compare(a, b)).flatMap(([, group]) => group);
  }
}

function withWord<T>(rows: readonly T[], word: string, cells: ((row: T) => SortValue)[]): readonly T[] {
  const holdsWord = remembered((value: SortValue) => searchable(String(value ?? '')).includes(word));
  return rows.filter((row) => cells.some((cell) => holdsWord(cell(row))));
}

function grouped<T>(rows: readonly T[], valueOf: (row: T) => SortValue): Map<SortValue, T[]> {
  const groups = new Map<SortValue, T[]>();
  for (const row of rows) {
    const value = valueOf(row) ?? null;
    const group = groups.get(value);
    if (group) group.push(row);
    else groups.set(value, [row]);
  }
  return groups;
}

function compare(a: SortValue, b: SortValue): number {
  if (isMissing(a) || isMissing(b)) return Number(isMissing(b)) - Number(isMissing(a));
  if (typeof a === 'string') return typeof b === 'string' ? collator.compare(a, b) : 1;
  return typeof b === 'string' ? -1 : Number(a) - Number(b);
}

const isMissing = (value: SortValue) => value === null || value === undefined || Number.isNaN(value);

function isStillInUse<T>({ rows, query, sorting, inUse }: Wanted<T>, before: Wanted<T>): boolean {
  const isSameRow = inUse !== null && inUse === before.inUse && rows.includes(inUse);
  return isSameRow && query === before.query && sorting === before.sorting;
}

/** Keeps the places of the rows. New ones come last. */
function inTheirPlaces<T>(rows: readonly T[], places: readonly T[], before: readonly T[]): readonly T[] {
  if (rows === before) return places;
  const [now, known] = [new Set(rows), new Set(before)];
  return [...places.filter((row) => now.has(row)), ...rows.filter((row) => !known.has(row))];
}
