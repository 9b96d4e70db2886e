/*
 * Makes the file of a new team from usual values, the given record and any ready parts.
 */
import type { EventDefaults, Team, TeamFeature } from '../../src/app/team/team';
import { Club, TeamFile } from '../club';
import { asTeamFields } from './event-defaults';

export const switchedOn = (...names: string[]): TeamFeature[] => names.map((name) => ({ name, value: true }));

/**
 * Shared by all new teams, so copy it before changing anything.
 */
export const usualEventDefaults: EventDefaults = {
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

/** A team as the service makes it: people and events come later. */
export function teamFile(
  club: Club,
  team: Partial<Team> & Pick<Team, 'id' | 'token' | 'name'>,
  more: Partial<TeamFile> = {},
): TeamFile {
  // The given record is spread last and wins over these values.
  const file = club.emptyFile({
    country: '',
    city: '',
    province: '',
    time_zone: '',
    webcal: '',
    is_open: false,
    organization_id: null,
    banner_file_path: '',
    activity: '',
    ...asTeamFields(usualEventDefaults),
    ...team,
  });
  // A part in more replaces the whole part, so a given list isn't joined to the default one.
  return { ...file, ...more };
}
