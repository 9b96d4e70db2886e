import type { EventDefaults, Team, TeamFeature } from '../../src/app/team/team';
import { TeamFeatures } from '../../src/app/team/features/team-features';
import { TeamFile } from '../club';
import { asTeamFields } from './event-defaults';

export const switchedOn = (...names: string[]): TeamFeature[] => names.map((name) => ({ name, value: true }));

/** A team as the service makes it: people and events come later. */
export function teamFile(
  team: Partial<Team> & Pick<Team, 'id' | 'token' | 'name'>,
  more: Partial<TeamFile> = {},
): TeamFile {
  const eventDefaults: EventDefaults = {
    invite_interval: 7,
    invite_unit: 'days',
    spare_interval: 3,
    spare_unit: 'days',
    reminder_interval: 24,
    reminder_unit: 'hours',
    manager_interval: 4,
    manager_unit: 'hours',
    min_players: 0,
    max_players: 0,
  };
  return {
    team: {
      country: '',
      city: '',
      province: '',
      time_zone: '',
      webcal: '',
      is_open: false,
      organization_id: null,
      banner_file_path: '',
      activity: '',
      ...asTeamFields(eventDefaults),
      ...team,
    },
    profile: {},
    features: switchedOn(TeamFeatures.EMAIL_TEAM, TeamFeatures.WEATHER),
    eventDefaults,
    subscriptions: [],
    positions: [{ id: team.id * 100, name: 'Any Position', min_players: null, max_players: null, is_default: true }],
    seasons: [],
    members: [],
    events: [],
    duties: [],
    dutySettings: new Map(),
    stats: { categories: [], entries: [], memberCategories: [], memberEntries: [] },
    emails: [],
    applications: [],
    answers: new Map(),
    eventFiles: new Map(),
    ...more,
  };
}
