/*
 * Serves the statistics of teams and of players through one set of routes, which differ in the
 * list they use, the names they add and their extra checks. Entries refer to categories, members
 * and events by id. Whenever they are read or checked, named fills in the current records, so a
 * renamed player or category shows up in old entries too.
 */
import type { MembershipStat } from '../../src/app/stats/membership-stat-repository';
import type { TeamStat } from '../../src/app/stats/team-stat-repository';
import { recordRoutes } from '../record-routes';
import { requireFields } from '../refusal';
import { Service, TeamCall } from '../service';
import { inSeason } from '../team/positions-and-seasons';

interface Entries<T> {
  listOf(call: TeamCall): T[];
  /** What the service adds to an entry from the records that it refers to, as they are now. */
  names(entry: T, call: TeamCall): Partial<T>;
  /** What is wrong with it, beyond what all entries are checked for. */
  faults?(entry: T, call: TeamCall): Parameters<typeof requireFields>[0];
}

/**
 * Takes ids as text as well, as paths and forms send them: "7" finds the record 7, and a missing
 * id finds none.
 */
const withId = <T extends { id: number }>(records: T[], id: unknown) => records.find((one) => one.id === Number(id));

export const teamEntries: Entries<TeamStat> = {
  listOf: ({ stats }) => stats.entries,
  // Just the id of the sent category counts. If the team has no such category, the field becomes
  // undefined, which the check in entryRoutes reports.
  names: ({ category }, { stats }) => ({ category: withId(stats.categories, category?.id) }),
};

export const memberEntries: Entries<MembershipStat> = {
  listOf: ({ stats }) => stats.memberEntries,
  names: ({ category, membership_id }, { stats, members }) => ({
    category: withId(stats.memberCategories, category?.id),
    membership_name: withId(members, membership_id)?.player_name,
  }),
  // Is given the entry after its names are filled in, so the positions come from the stored
  // category and not from the client.
  faults: ({ membership_id, category, position_name }, { members }) => ({
    membership_id: !withId(members, membership_id) && 'Please choose a player.',
    position_name:
      position_name && !category?.positions?.includes(position_name) && 'The category has no such position.',
  }),
};

export function entryRoutes<T extends TeamStat>(service: Service, address: string, entries: Entries<T>): void {
  service.member('GET', address, (call) => current(call, entries));
  service.member('GET', `${address}/seasons/:season`, (call) => ofSeason(call, current(call, entries)));
  service.member('GET', `${address}/events/:event`, (call) =>
    current(call, entries).filter(({ event_id }) => event_id === Number(call.params['event'])),
  );
  recordRoutes<T>(service, address, entries.listOf, {
    shown: (stored, call) => named(stored, call, entries),
    checked: (sent, call) => {
      // Must come before the checks, which test the records found and not what was sent. The same
      // entry is then handed back.
      const entry = named(sent, call, entries);
      // As a value, "3", "-2.5" and ".5" pass, while "1,5", "1e3" and an empty text do not.
      requireFields({
        category: !entry.category && 'Please choose a category.',
        value: !/^[-+]?(\d+\.?\d*|\.\d+)$/.test(String(entry.value)) && 'Please give a number as the value.',
        date: Number.isNaN(Date.parse(entry.date)) && 'Please say when it was.',
        ...entries.faults?.(entry, call),
      });
      return entry;
    },
  });
}

export const current = <T extends TeamStat>(call: TeamCall, entries: Entries<T>): T[] =>
  entries.listOf(call).map((entry) => named(entry, call, entries));

export function ofSeason<T extends TeamStat>(call: TeamCall, entries: T[]): T[] {
  // Made once per request and then asked for each entry's own date, so entries without an event
  // count too.
  const isInSeason = inSeason(call);
  return entries.filter(({ date }) => isInSeason(date));
}

/** An entry whose event was deleted keeps its date. */
function named<T extends TeamStat>(entry: T, call: TeamCall, entries: Entries<T>): T {
  const event = withId(call.events, entry.event_id);
  // The order matters: the looked-up fields replace the stored ones. When the event is gone, its
  // id and title both become undefined.
  return { ...entry, ...entries.names(entry, call), event_id: event?.id, event_title: event?.title };
}
