import { emphasisOnly } from '../../core/links/plain-markup';
import { TableView } from '../../core/tables/table-view';
import { MembershipStatCategoryTotal } from '../membership-stat-repository';
import { StatCategory } from '../team-stat-repository';

export interface PlayerTotals {
  /** May hold emphasis, as markup. */
  name: string;
  games: number;
  /** One for each category, in their order. */
  figures: number[];
}

/** An abbreviation is any text, such as "G.A." or "constructor". */
export function playerTotals(total: MembershipStatCategoryTotal, categories: StatCategory[]): PlayerTotals {
  const figure = (key: string) => (Object.hasOwn(total, key) && Number.parseFloat(String(total[key]))) || 0;
  return {
    name: emphasisOnly(total.name ?? ''),
    games: Math.trunc(figure('GP')),
    figures: categories.map(({ abbreviation }) => figure(abbreviation)),
  };
}

/** The categories' columns go by their places. */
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
