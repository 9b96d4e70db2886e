/*
 * Builds team files from a few given details and defaults for the rest, and makes the two example
 * teams with it. The lists start empty, for other code to fill. The order of the teams matters,
 * since that code picks them by position.
 */
import type { Team, TeamProfile } from '../../src/app/team/team';
import { TeamFile } from '../club';

/** A team with nothing but its record: the other example files add people and events. */
export function teamFile(
  team: Partial<Team> & Pick<Team, 'id' | 'token' | 'name'>,
  profile: TeamProfile = {},
): TeamFile {
  // What is passed in comes last and wins: Riverside names its own city and time zone but keeps
  // the default country. The profile repeats the team's id, name and activity, so that both
  // records agree.
  return {
    team: {
      country: 'Canada',
      city: 'Toronto',
      province: 'Ontario',
      time_zone: 'America/Toronto',
      webcal: `webcal://127.0.0.1/teams/${team.token}/ical`,
      is_open: false,
      organization_id: null,
      banner_file_path: null,
      activity: 'Ice Hockey',
      min_players: 0,
      max_players: 0,
      ...team,
    },
    profile: { id: team.id, version: 1, team_name: team.name, activity: team.activity ?? 'Ice Hockey', ...profile },
    features: [],
    eventDefaults: {},
    subscriptions: [],
    positions: [],
    seasons: [],
    members: [],
    events: [],
  };
}

export const exampleTeams = (): TeamFile[] => [
  teamFile({ id: 1, token: 'harbour-herons', name: 'Harbour Herons' }, { lat: 43.65, lng: -79.38 }),
  teamFile(
    {
      id: 2,
      token: 'riverside-united',
      name: 'Riverside United Under-12 Community Football Academy',
      activity: 'Football ( Soccer )',
      city: 'Vancouver',
      province: 'British Columbia',
      time_zone: 'America/Vancouver',
    },
    { lat: 49.26, lng: -123.11 },
  ),
];
