/*
 * Answers reads about teams: the list of the signed-in person's teams, and the single parts of one
 * team's file. Apart from the list, the routes hand out what the file holds without changing it.
 */
import { TeamFile } from './club';
import { Service, manages, ownMemberships } from './service';

export function teamRoutes(service: Service): void {
  // A team is listed once one of the person's memberships in it has a status other than 0.
  service.signedIn('GET', '/api/v1/identity/self/teams', ({ club, person }) =>
    club.teams
      .filter((file) => ownMemberships(file, person).some(({ status }) => status !== 0))
      .map((file) => ({ ...listItem(file), is_manager: manages(file, person) })),
  );
  service.member('GET', '/api/v1/teams/:team', ({ team }) => team);
  service.member('GET', '/api/v1/teams/:team/discovery/profile', ({ profile }) => profile);
  service.member('GET', '/api/v1/teams/:team/features', ({ features }) => features);
  service.member('GET', '/api/v1/teams/:team/positions', ({ positions }) => positions);
  service.member('GET', '/api/v1/teams/:team/seasons', ({ seasons }) => seasons);
  service.member('GET', '/api/v1/teams/:team/refreshments_and_gear', () => []);
  service.member('GET', '/api/v1/teams/:team/memberships/self', (call) => ownMemberships(call, call.person));
}

/**
 * The list gets chosen fields only, with the ability taken from the profile.
 */
function listItem({ team, profile }: TeamFile) {
  const { id, token, name, banner_file_path, organization_id, activity } = team;
  return { id, token, name, banner_file_path, organization_id, activity, ability: profile.ability };
}
