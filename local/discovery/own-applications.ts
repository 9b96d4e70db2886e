/*
 * Lets people see and withdraw their own applications across all teams. Each request searches
 * every team's file through `ownApplications`, which leaves out withdrawn records, so withdrawing
 * twice gives a 404.
 */
import { refuse } from '../refusal';
import { Service, SignedInCall } from '../service';

/**
 * The record stays in the team's file with this state; it is not removed.
 */
const WITHDRAWN = 4;

/** People's own applications to join teams, until a manager has answered them. */
export function ownApplicationRoutes(service: Service): void {
  const address = '/api/v1/identity/self/pendingmemberships';
  // The list shows waiting applications only, while the address of a single one also gives an
  // answered one.
  service.signedIn('GET', address, (call) => ownApplications(call).filter(({ state }) => state === 0));
  service.signedIn('GET', `${address}/:id`, ownApplication);
  service.signedIn('DELETE', `${address}/:id`, (call) => {
    const { id, state, team } = ownApplication(call);
    if (state !== 0) throw refuse(409, 'This application has been answered.');
    // `ownApplication` returns a copy with the team added, so the change must be made to the
    // record in the team's file.
    const { applications } = service.fileOf({ params: { team: team.token } });
    Object.assign(applications.find((one) => one.id === id) ?? {}, { state: WITHDRAWN });
  });
}

function ownApplications({ club, person }: SignedInCall) {
  return club.teams.flatMap(({ applications, team: { token, name, banner_file_path } }) =>
    applications
      .filter(({ user, state }) => user.id === person.id && state !== WITHDRAWN)
      .map((application) => ({ ...application, team: { token, name, banner_file_path } })),
  );
}

function ownApplication(call: SignedInCall) {
  const found = ownApplications(call).find(({ id }) => id === Number(call.params['id']));
  if (!found) throw refuse(404, 'There is no such application.');
  return found;
}
