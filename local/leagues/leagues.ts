/*
 * Serves leagues to the people who administer them and takes in applications to become an
 * administrator. Requests about an existing league start from `ownLeagues`, which narrows the
 * club's leagues to those with the caller among their admins, and then pick one by token or by
 * number. What is found is the stored `LeagueFile` itself, so a change to it is a change to the
 * club's data. `ownLeague` and `leagueAmong` are exported so that other routes can find leagues in
 * the same way.
 */
import type { LeagueAdmin } from '../../src/app/leagues/admins/league-admin-repository';
import type { LeagueAdminApplication } from '../../src/app/leagues/application/application-repository';
import type { League } from '../../src/app/leagues/league';
import type { LeagueSchedule } from '../../src/app/leagues/schedules/league-schedule-repository';
import type { LeagueEvent } from '../../src/app/schedule/import/rows/event-rules';
import { refuse, requireFields } from '../refusal';
import { Service, SignedInCall } from '../service';

/**
 * The events lie beside the schedule's own fields here, and have to be taken off again where a
 * plain `LeagueSchedule` is the answer.
 */
export interface StoredSchedule extends LeagueSchedule {
  events: LeagueEvent<string>[];
}

export interface LeagueFile {
  league: League;
  place: { country: string; state: string; city: string };
  admins: LeagueAdmin[];
  schedules: StoredSchedule[];
}

export function leagueRoutes(service: Service): void {
  service.signedIn('GET', '/api/v1/identity/self/leagues', (call) => ownLeagues(call).map(({ league }) => league));
  service.signedIn('GET', '/api/v3/leagues/:token', (call) => {
    // This route compares the token as text, while the routes with `:league` compare a numeric id.
    const file = ownLeagues(call).find(({ league }) => league.token === call.params['token']);
    if (!file) throw noLeague();
    return file.league;
  });

  service.signedIn('GET', '/api/v1/leagues/:league/admins', (call) => ownLeague(call).admins);
  service.signedIn('DELETE', '/api/v1/leagues/:league/admins/:id', (call) => {
    const file = ownLeague(call);
    const admin = file.admins.find(({ id }) => id === Number(call.params['id']));
    // An id that no administrator has ends here too: `admin` is then undefined, and so is its
    // `user_id`, which differs from the caller's id.
    if (admin?.user_id !== call.person.id) throw refuse(409, 'Administrators can only remove themselves.');
    // Without this a league could lose its last administrator, and `ownLeagues` would then find it
    // for nobody.
    if (file.admins.length === 1) throw refuse(409, 'A league needs an administrator.');
    file.admins = file.admins.filter((other) => other !== admin);
  });

  service.signedIn('POST', '/api/v1/admin-applications', ({ club, body }) => {
    checkApplication(body);
    // The check above throws before anything is stored. The stored application is the body as
    // sent; the new id goes into the answer alone, where it comes last and so replaces an id in
    // the body.
    club.adminApplications.push(body);
    return { ...body, id: club.nextId() };
  });
}

/** The league that the path names as `:league`, for its administrators. */
export function ownLeague(call: SignedInCall): LeagueFile {
  return leagueAmong(ownLeagues(call), call);
}

/**
 * The caller decides which leagues may be found by the list it passes. A path part that is not a
 * number becomes NaN, which equals no id, and so ends in the 404.
 */
export function leagueAmong(files: LeagueFile[], { params }: SignedInCall): LeagueFile {
  const file = files.find(({ league }) => league.id === Number(params['league']));
  if (!file) throw noLeague();
  return file;
}

/**
 * Worked out anew for each request, so a person who has just left a league's admins no longer
 * finds it.
 */
const ownLeagues = ({ club, person }: SignedInCall) =>
  club.leagues.filter(({ admins }) => admins.some(({ user_id }) => user_id === person.id));

/**
 * The answer is the same for a league that does not exist and for one that the caller does not
 * administer.
 */
const noLeague = () => refuse(404, 'There is no such league.');

function checkApplication(sent: LeagueAdminApplication): void {
  const texts = ['league_name', 'league_country', 'league_state', 'league_city', 'phone_number'] as const;
  // Zero players is a valid count. A number sent as text, such as "12", is not, and NaN fails the
  // comparison.
  const isCount = typeof sent.number_of_players === 'number' && sent.number_of_players >= 0;
  // Every field gets either its message or false, so that one answer can name all the fields that
  // need attention.
  requireFields({
    ...Object.fromEntries(texts.map((field) => [field, !sent[field] && 'This must be filled in.'])),
    number_of_players: !isCount && 'Please say how many players there are.',
  });
}
