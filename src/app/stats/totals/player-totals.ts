import { emphasisOnly } from '../../core/links/plain-markup';
import { TableView } from '../../core/tables/table-view';
import { MembershipStatCategoryTotal } from '../membership-stat-repository';
import { StatCategory } from '../team-stat-repository';

export interface PlayerTotals {
  /** Markup, in which only emphasis is left. */
  name: string;
  games: number;
  /** The total of each category, in the categories' order. */
  figures: number[];
}

/** `Object.hasOwn`, because a category's abbreviation can be any text, such as "constructor". */
export function playerTotals(total: MembershipStatCategoryTotal, categories: StatCategory[]): PlayerTotals {
  const figure = (key: string) => (Object.hasOwn(total, key) && Number.parseFloat(String(total[key]))) || 0;
  return {
    name: emphasisOnly(total.name ?? ''),
    games: Math.trunc(figure('GP')),
    figures: categories.map(({ abbreviation }) => figure(abbreviation)),
  };
}

/** The table of the players' totals. The categories' columns are named by their number. */
export function totalsTable(rows: () => PlayerTotals[], categories: StatCategory[]): TableView<PlayerTotals> {
  return new TableView<PlayerTotals>({
    rows,
    sorting: { column: 'name', isDescending: false },
    sortValues: {
      name: ({ name }) => withoutMarkup(name),
      games: ({ games }) => games,
      ...Object.fromEntries(categories.map((_, place) => [place, ({ figures }: PlayerTotals) => figures[place]])),
    },
    searchText: ({ name, games, figures }) => [withoutMarkup(name), games, ...figures].join(' '),
  });
}

const withoutMarkup = (name: string): string =>
  /[<&]/.test(name) ? (new DOMParser().parseFromString(name, 'text/html').body.textContent ?? '') : name;
