/*
 * Serves the categories, entries and totals of statistics, for the team and for its members. Both
 * halves share categoryRoutes, which picks its lists through a function, and the helpers at the
 * end that order, select and add up. Totals are worked out from the entries on each request, so
 * nothing has to be kept in step when an entry changes. Entries point to their category by id and
 * hold their value as text.
 */
import type { MembershipStat, MembershipStatCategory } from '../../src/app/stats/membership-stat-repository';
import type { StatCategory, TeamStat } from '../../src/app/stats/team-stat-repository';
import type { Membership } from '../../src/app/team/members/membership';
import { recordRoutes } from '../record-routes';
import { requireFields } from '../refusal';
import { attended, playersOf } from '../roster/member-history';
import { memberOf } from '../roster/memberships';
import { Service, TeamCall } from '../service';
import { current, entryRoutes, memberEntries, ofSeason, teamEntries } from './entries';

export interface TeamStatistics {
  categories: StatCategory[];
  entries: TeamStat[];
  memberCategories: MembershipStatCategory[];
  memberEntries: MembershipStat[];
}

const team = '/api/v1/teams/:team';

export function statRoutes(service: Service): void {
  teamStatRoutes(service);
  memberStatRoutes(service);
}

function teamStatRoutes(service: Service): void {
  categoryRoutes(service, 'team_stat_categories', ({ stats }) => [stats.categories, stats.entries]);
  entryRoutes(service, `${team}/team_stats`, teamEntries);
  // One handler serves both addresses; the season, if there is one, reaches ofSeason through the
  // call.
  for (const season of ['', '/seasons/:season']) {
    // Dates are compared as text, so they must share one format. With no entries the answer is
    // undefined.
    service.member('GET', `${team}/team_stats/latest${season}`, (call) =>
      ofSeason(call, current(call, teamEntries))
        .sort((a, b) => a.date.localeCompare(b.date))
        .at(-1),
    );
    // A category without entries still gets a row, with a total and a count of 0.
    service.member('GET', `${team}/team_stat_categories/totals${season}`, (call) =>
      inOrder(call.stats.categories).map((statCategory) => {
        const values = valuesOf(ofSeason(call, call.stats.entries), statCategory);
        return { statCategory, totalValue: sum(values), totalCount: values.length };
      }),
    );
  }
}

function memberStatRoutes(service: Service): void {
  // These labels are the fixed columns of the two totals below. The figures are spread after them,
  // so a category called "GP" would replace the games played.
  categoryRoutes(service, 'membership_stat_categories', ({ stats }) => [stats.memberCategories, stats.memberEntries], {
    names: ['name', 'Games Played'],
    abbreviations: ['name', 'GP'],
  });
  entryRoutes(service, `${team}/membership_stats`, memberEntries);
  for (const season of ['', '/seasons/:season']) {
    service.member('GET', `${team}/membership_stat_categories/totals${season}`, (call) =>
      playersOf(call).map((member) => ({
        name: member.player_name ?? '',
        GP: attended(call, member).length,
        ...figures(call, member, 'abbreviation'),
      })),
    );
    service.member('GET', `${team}/memberships/:member/statTotals${season}`, (call) => {
      const member = memberOf(call);
      return {
        name: member.player_name ?? '',
        'Games Played': attended(call, member).length,
        ...figures(call, member, 'name'),
      };
    });
  }
}

/** Deleting a category deletes its entries. The totals use the names in `taken` for columns of their own. */
function categoryRoutes(
  service: Service,
  segment: string,
  listsOf: (call: TeamCall) => [StatCategory[], (TeamStat | MembershipStat)[]],
  taken: { names?: string[]; abbreviations?: string[] } = {},
): void {
  service.member('GET', `${team}/${segment}`, (call) => inOrder(listsOf(call)[0]));
  recordRoutes(service, `${team}/${segment}`, (call) => listsOf(call)[0], {
    // A field passes as false and fails as a message. An order that is left out or blank counts as
    // a number here and is settled below.
    checked: (sent, call) => {
      requireFields({
        name: sent.name ? notFree(sent.name, taken.names) : 'Please name the category.',
        abbreviation: sent.abbreviation
          ? notFree(sent.abbreviation, taken.abbreviations)
          : 'Please give an abbreviation.',
        type: sent.type !== 0 && sent.type !== 1 && 'Please choose a type.',
        list_order: Number.isNaN(Number(sent.list_order ?? 0)) && 'The order must be a number.',
      });
      // Without an order the category goes last: after orders 1, 2 and 5 it gets 6, and in an
      // empty list it gets 1.
      const last = Math.max(0, ...listsOf(call)[0].map(({ list_order }) => Number(list_order)));
      const isPlaced = (sent.list_order ?? '') !== '';
      return { ...sent, list_order: isPlaced ? Number(sent.list_order) : last + 1 };
    },
    // Empties and refills the same array, since the team's statistics hold on to it. The filter
    // runs before the splice, so it still sees the old entries.
    removing: ({ id }, call) => {
      const entries = listsOf(call)[1];
      entries.splice(0, Infinity, ...entries.filter(({ category }) => category?.id !== id));
    },
  });
}

/**
 * Gives false for a free label, which is what requireFields takes as good. The comparison is
 * exact, so capitals matter.
 */
const notFree = (label: string, taken: string[] = []) =>
  taken.includes(label) && `The totals have "${label}" already. Please choose another.`;

/**
 * Sorts a copy, so reading never changes the stored order; equal orders stay as they were stored.
 */
const inOrder = <T extends StatCategory>(categories: T[]): T[] =>
  categories.toSorted((a, b) => Number(a.list_order) - Number(b.list_order));

/**
 * Values are stored as text and become numbers here, ready to be added.
 */
const valuesOf = (entries: (TeamStat | MembershipStat)[], { id }: StatCategory): number[] =>
  entries.filter(({ category }) => category?.id === id).map(({ value }) => Number(value));

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

/** A player's figure in each category, under its name or its abbreviation. */
function figures(call: TeamCall, { id }: Membership, label: 'name' | 'abbreviation'): Record<string, number> {
  // Narrows to the player first and then to the season, so that each category below only looks
  // through the player's own entries.
  const own = call.stats.memberEntries.filter(({ membership_id }) => membership_id === id);
  const entries = ofSeason(call, own);
  return Object.fromEntries(
    inOrder(call.stats.memberCategories).map((category) => {
      // Type 1 is averaged and type 0 is added up: 0.9 and 0.95 give 0.925 for type 1. The length
      // check gives 0 instead of NaN when there are no values. Of two categories with the same
      // label, the later one's figure stays.
      const values = valuesOf(entries, category);
      return [category[label], category.type === 1 && values.length > 0 ? sum(values) / values.length : sum(values)];
    }),
  );
}
