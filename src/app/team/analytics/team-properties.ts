/*
 * Flattens the team and profile that `TeamRecords` holds at the time of the call into one set of
 * analytics properties; a missing youth age group or post code goes out as an empty string.
 */
import { Properties } from '../../core/analytics/analytics';
import { countryName } from '../team';
import { TeamRecords } from '../team-records';

/** What analytics learns of a team that someone created, edited or deleted. */
export function teamProperties(records: TeamRecords): Properties {
  const team = records.team();
  const profile = records.profile();
  return {
    isDiscoverable: team.is_open,
    'team token': team.token,
    name: team.name,
    country: countryName(team.country),
    city: team.city,
    activity: profile.activity,
    ability: profile.ability,
    ageGroup: profile.age_group,
    youthAgeGroup: profile.youth_age_group || '',
    gender: profile.gender,
    postCode: profile.post_code || '',
  };
}
