import { isDeepStrictEqual } from 'node:util';
import { Club, TeamFile } from '../club';
import { isActive } from '../roster/classes';
import { Branch, Tree, childrenOf, valueAt } from './tree';

/**
 * Brings the service's part of the database up to date: a profile for each person, a channel for each team, and a link
 * to it for each member who has ever signed in. New members have joined it `now`.
 */
export function followRosters({ chat, people, sessions, teams }: Club, now = Date.now()): Tree {
  const held = (...path: (string | number)[]) => valueAt(chat, path.map(String));
  const lists: Record<string, Branch> = { users: {}, channels: {}, channels_users: {}, users_channels: {} };
  const statuses = { ...childrenOf(held('users_status')) };
  const comers = new Set(sessions.map(({ person }) => person.id));
  for (const { id, password } of people) if (password !== null) comers.add(id);
  const [rosterNames, rosterPictures] = [typedNames(teams), ownPictures(teams)];

  for (const { id, name: ownName, avatar_file_path } of people) {
    const name = ownName || (rosterNames.get(id) ?? '');
    const avatar_url = avatar_file_path || rosterPictures.get(id);
    lists['users'][id] = avatar_url ? { name, avatar_url } : { name };
    // Without a status, they would seem to be online.
    if (!held('users', id)) statuses[id] ??= { lastOnline: now };
  }
  for (const file of teams) {
    const { id, name } = file.team;
    const members: Branch = {};
    for (const user of usersOf(file).filter((id) => comers.has(id))) {
      members[user] = held('channels_users', id, user) ?? { created_on: now };
      const link = held('users_channels', user, id) ?? { joined_on: now };
      lists['users_channels'][user] = { ...childrenOf(lists['users_channels'][user]), [id]: link };
    }
    lists['channels'][id] = { id, name };
    lists['channels_users'][id] = members;
  }
  return keepingEqual(chat, { ...childrenOf(chat), ...lists, users_status: statuses });
}

const usersOf = ({ members }: TeamFile): number[] =>
  members.filter(isActive).flatMap(({ users }) => users?.flatMap(({ id }) => id ?? []) ?? []);

/** The names that managers have typed, for invited people who haven't given their own yet. */
const typedNames = (teams: TeamFile[]) =>
  new Map(
    teams
      .flatMap(({ members }) => members)
      .flatMap(({ users, player_name }) => users?.map(({ id }) => [id, player_name]) ?? []),
  );

/** People's own pictures on rosters, by the people's ids. Those of their children don't count. */
function ownPictures(teams: TeamFile[]) {
  const members = teams.flatMap((file) => file.members).filter(({ avatar_file_path }) => avatar_file_path);
  return new Map(
    members.map(({ users, player_name, avatar_file_path }) => [
      users?.find(({ name }) => name === player_name)?.id,
      avatar_file_path,
    ]),
  );
}

/** Unchanged parts stay the same objects, so that nobody is told of them again. */
function keepingEqual(before: Tree, now: Tree): Tree {
  if (isDeepStrictEqual(before, now)) return before;
  if (typeof now !== 'object' || now === null) return now;
  return Object.fromEntries(
    Object.entries(now).map(([key, child]) => [key, keepingEqual(valueAt(before, [key]), child)]),
  );
}
