import type { Membership } from '../../src/app/roster/membership';
import type { MembershipStat, MembershipStatCategory } from '../../src/app/stats/membership-stat-repository';
import type { StatCategory, TeamStat } from '../../src/app/stats/team-stat-repository';
import { recordRoutes } from '../record-routes';
import { requireFields } from '../refusal';
import { attended, playersOf } from '../roster/member-history';
import { memberOf } from '../roster/memberships';
import { Service, TeamCall } from '../service';
import { inSeason } from '../team/positions-and-seasons';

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
  entryRoutes<TeamStat>(service, 'team_stats', ({ stats }) => stats.entries, {
    named: (sent, { stats }) => ({ category: stats.categories.find(({ id }) => id === sent.category?.id) }),
  });
  for (const season of ['', '/seasons/:season']) {
    service.member('GET', `${team}/team_stats/latest${season}`, (call) =>
      ofSeason(call, call.stats.entries)
        .sort((a, b) => a.date.localeCompare(b.date))
        .at(-1),
    );
    service.member('GET', `${team}/team_stat_categories/totals${season}`, (call) =>
      inOrder(call.stats.categories).map((statCategory) => {
        const values = valuesOf(ofSeason(call, call.stats.entries), statCategory);
        return { statCategory, totalValue: sum(values), totalCount: values.length };
      }),
    );
  }
}

function memberStatRoutes(service: Service): void {
  categoryRoutes(service, 'membership_stat_categories', ({ stats }) => [stats.memberCategories, stats.memberEntries]);
  entryRoutes<MembershipStat>(service, 'membership_stats', ({ stats }) => stats.memberEntries, {
    named: (sent, { stats, members }) => ({
      category: stats.memberCategories.find(({ id }) => id === sent.category?.id),
      membership_name: members.find(({ id }) => id === Number(sent.membership_id))?.player_name ?? '',
    }),
  });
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

/** A category's entries go with it. */
function categoryRoutes(
  service: Service,
  segment: string,
  listsOf: (call: TeamCall) => [StatCategory[], (TeamStat | MembershipStat)[]],
): void {
  service.member('GET', `${team}/${segment}`, (call) => inOrder(listsOf(call)[0]));
  recordRoutes(service, `${team}/${segment}`, (call) => listsOf(call)[0], {
    checked: (sent, call) => {
      requireFields({
        name: !sent.name && 'Please name the category.',
        abbreviation: !sent.abbreviation && 'Please give an abbreviation.',
      });
      const last = Math.max(0, ...listsOf(call)[0].map(({ list_order }) => list_order ?? 0));
      return { ...sent, type: sent.type, list_order: Number(sent.list_order ?? last + 1) };
    },
    removing: ({ id }, call) => {
      const entries = listsOf(call)[1];
      entries.splice(0, Infinity, ...entries.filter(({ category }) => category.id !== id));
    },
  });
}

function entryRoutes<T extends TeamStat | MembershipStat>(
  service: Service,
  segment: string,
  listOf: (call: TeamCall) => T[],
  /** What the service adds to an entry from the records it refers to. */
  { named }: { named: (sent: T, call: TeamCall) => Partial<T> },
): void {
  service.member('GET', `${team}/${segment}`, listOf);
  service.member('GET', `${team}/${segment}/seasons/:season`, (call) => ofSeason(call, listOf(call)));
  service.member('GET', `${team}/${segment}/events/:event`, (call) =>
    listOf(call).filter(({ event_id }) => event_id === Number(call.params['event'])),
  );
  recordRoutes<T>(service, `${team}/${segment}`, listOf, {
    checked: (sent, call) => {
      const names = named(sent, call);
      requireFields({
        category: !names.category && 'Please choose a category.',
        value: (sent.value ?? '') === '' && 'Please give a value.',
        date: !sent.date && 'Please say when it was.',
        membership_id: 'membership_name' in names && !names.membership_name && 'Please choose a player.',
      });
      return { ...sent, ...names, event_title: call.events.find(({ id }) => id === sent.event_id)?.title };
    },
  });
}

const inOrder = <T extends StatCategory>(categories: T[]): T[] =>
  categories.toSorted((a, b) => (a.list_order ?? 0) - (b.list_order ?? 0));

function ofSeason<T extends { date: string }>(call: TeamCall, entries: T[]): T[] {
  const isInSeason = inSeason(call);
  return entries.filter(({ date }) => isInSeason(date));
}

const valuesOf = (entries: (TeamStat | MembershipStat)[], { id }: StatCategory): number[] =>
  entries.filter(({ category }) => category.id === id).map(({ value }) => Number(value));

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

/** A player's figure in each category, under its name or its abbreviation. */
function figures(call: TeamCall, { id }: Membership, label: 'name' | 'abbreviation'): Record<string, number> {
  const entries = ofSeason(call, call.stats.memberEntries).filter(({ membership_id }) => membership_id === id);
  return Object.fromEntries(
    inOrder(call.stats.memberCategories).map((category) => {
      const values = valuesOf(entries, category);
      return [category[label], category.type === 1 && values.length > 0 ? sum(values) / values.length : sum(values)];
    }),
  );
}
