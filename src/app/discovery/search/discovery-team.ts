/*
 * Turns the same filters into a test for teams and into words for a heading. Both read the ability
 * through wantedAbility, so "any" neither filters nor gets named.
 */
import { searchable } from '../../core/text/searchable';

/** A team that is open to new players. */
export interface DiscoveryTeam {
  token: string;
  name?: string | null;
  activity?: string | null;
  city?: string | null;
  lat: number;
  lng: number;
  gender?: string | null;
  ability?: string | null;
  description?: string | null;
}

/** An empty text lets every team pass. */
export interface TeamFilters {
  activity: string;
  name: string;
  ability: string;
  gender: string;
}

export function passing(filters: TeamFilters): (team: DiscoveryTeam) => boolean {
  // Prepared once, not for each team. An activity must match whole apart from case, a name in
  // part: "hock" misses "Ice Hockey", while "hawk" finds "Blackhawks".
  const [activity, name] = [filters.activity.toLowerCase(), searchable(filters.name)];
  const [gender, ability] = [filters.gender, wantedAbility(filters)];
  return (team) =>
    (!gender || team.gender === gender) &&
    (!ability || team.ability === ability) &&
    (!activity || team.activity?.toLowerCase() === activity) &&
    searchable(team.name ?? '').includes(name);
}

/** "2 Men's Competitive Ice Hockey teams named hawks" */
export function describeTeams(count: number, filters: TeamFilters): string {
  const { gender, activity, name } = filters;
  const words = [gender, wantedAbility(filters), activity, count === 1 ? 'team' : 'teams', name && `named ${name}`];
  // Empty words drop out, but the count stays outside the filter, which would remove a 0.
  return [count, ...words.filter(Boolean)].join(' ');
}

const wantedAbility = ({ ability }: TeamFilters) => (ability === 'any' ? '' : ability);
