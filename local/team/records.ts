/*
 * Answers the requests that list, create, read, change and delete a club's teams, and those for a
 * team's discovery profile. Routes are registered by who may call them, and handlers work directly
 * on the records held in the club, so the next request sees a change. Forms go through checked or
 * checkProfile before anything is stored. A team gets its id and token when it is created, and
 * updates leave both alone.
 */
import type { Team, TeamProfile } from '../../src/app/team/team';
import { Club, TeamFile } from '../club';
import { freeKey } from '../free-key';
import { refuse, requireFields } from '../refusal';
import { member } from '../roster/new-member';
import { Service, manages, ownMemberships, ownTeams } from '../service';
import { teamFile } from './new-team';

export function teamRecordRoutes(service: Service): void {
  service.signedIn('GET', '/api/v1/identity/self/teams', (call) =>
    ownTeams(call).map((file) => ({ ...listItem(file), is_manager: manages(file, call.person) })),
  );

  service.signedIn('POST', '/api/v1/teams/', ({ club, person, body }) => {
    // The id and token come after the spread, so they win over any that the form sends. The form
    // is checked before an id is drawn or a token made from the name.
    const file = teamFile(club, { ...checked(body), id: club.nextId(), token: freeToken(club, body.name) });
    // Whoever creates a team becomes its first member, as a manager.
    file.members.push(member(club.nextId(), person, { type: 'Managership' }));
    club.teams.push(file);
    return file.team;
  });
  // Only members see the address of the team's calendar feed.
  service.visitor('GET', '/api/v1/teams/:team', ({ request, ...file }) => {
    // Without the header nobody is looked up, and the caller counts as a visitor.
    const isMember = request.headers.authorization && ownMemberships(file, service.personOf(request)).length > 0;
    return isMember ? file.team : { ...file.team, webcal: undefined };
  });
  service.member('GET', '/api/v1/team/:team/details', ({ team }) => team);
  service.member('GET', '/api/v1/team/:team/player_max', ({ team: { max_players } }) => ({ max_players }));
  service.member('GET', '/api/v1/team/:team/player_min', ({ team: { min_players } }) => ({ min_players }));
  service.member('GET', '/api/v1/team/:team/positions', ({ positions }) => positions);
  service.member('GET', '/api/v1/teams/:team/scraper_source_organizations', () => []);
  service.manager('POST', '/api/v1/teams/:team', ({ team, body }) => {
    // Takes id and token out of the form, so that an update can't change what other records and
    // addresses refer to.
    const { id, token, ...changes } = checked(body);
    // Changes the stored object in place. Fields that the form leaves out keep their values.
    return Object.assign(team, changes);
  });
  service.manager('DELETE', '/api/v1/teams/:team', ({ club, team }) => {
    club.teams = club.teams.filter((file) => file.team !== team);
  });

  service.member('GET', '/api/v1/teams/:team/discovery/profile', ({ profile }) => {
    // A team has a profile object from the start, but the object has no id until the first save.
    if (!profile.id) throw refuse(404, 'The team has no profile yet.');
    return profile;
  });
  service.manager('POST', '/api/v1/teams/:team/discovery/profile', ({ club, team, profile, body }) => {
    checkProfile(body);
    // The activity is kept on the team too, because listItem reads it from there.
    team.activity = body.activity;
    // The defaults apply only before the first save, which draws an id and stores version 1. The
    // second save keeps that id and stores version 2. Both follow the body below, so the form
    // can't set them.
    const { id = club.nextId(), version = 0 } = profile;
    return Object.assign(profile, body, { id, version: version + 1 });
  });
}

function listItem({ team, profile }: TeamFile) {
  const { id, token, name, country, banner_file_path, organization_id, activity } = team;
  const { ability, youth_age_group } = profile;
  return {
    id,
    token,
    name,
    country,
    banner_file_path,
    organization_id,
    activity,
    team_type: 'Sports Team',
    ability,
    youth_age_group,
  };
}

/** Forms send the whole record of a chosen country; the service keeps only its name. */
function checked(team: Team): Team {
  const country = typeof team.country === 'object' ? team.country.name : team.country;
  // Each field holds either its message or something falsy when it is in order. An empty calendar
  // address passes; a filled one needs a webcal, http or https scheme and a dot further on.
  requireFields({
    name: !team.name?.trim() && 'Please give your team a name.',
    country: !country && 'Please choose a country.',
    city: !team.city && 'Please choose a city.',
    time_zone: !team.time_zone && 'Please choose a time zone.',
    webcal:
      team.webcal &&
      !/^(webcal|https?):\/\/\S+\.\S+/.test(team.webcal) &&
      'This is not the address of a calendar feed.',
  });
  return { ...team, country };
}

/**
 * The youth age group is asked for only when the age group is "Youth".
 */
function checkProfile({ activity, ability, age_group, gender, youth_age_group }: TeamProfile): void {
  requireFields({
    activity: !activity && 'Please tell your activity.',
    ability: !ability && 'Please choose an ability.',
    gender: !gender && 'Please choose a gender.',
    age_group: !age_group && 'Please choose an age group.',
    youth_age_group: age_group === 'Youth' && !youth_age_group && 'Please choose a youth age group.',
  });
}

/**
 * Tokens of deleted teams don't count as taken, since those teams have left the list.
 */
const freeToken = ({ teams }: Club, name: string) =>
  freeKey(
    name,
    'team',
    teams.map(({ team }) => team.token),
  );
