/*
 * Offers league schedules for import in two steps: a list of schedule names arranged by country,
 * state, city and league, then the events of one schedule arranged by division and team. Both are
 * nested objects that are built anew for each request.
 */
import type {
  ByName,
  ImportableLeagueSchedule,
  ImportableLeagueScheduleList,
} from '../../src/app/schedule/import/league/importable-league-schedule-repository';
import { Service } from '../service';
import { LeagueFile, StoredSchedule, leagueAmong } from './leagues';
import { scheduleIn } from './schedules';

/** What leagues have uploaded, for the managers of all teams. */
export function importableScheduleRoutes(service: Service): void {
  service.signedIn('GET', '/api/v1/leagues/importable-schedules-list', ({ club }) => byPlace(club.leagues));
  service.signedIn('GET', '/api/v1/leagues/:league/importable-schedules/:schedule', (call) =>
    byTeam(scheduleIn(leagueAmong(call.club.leagues, call), call)),
  );
}

/** Without a prototype: a name may be anything, "constructor" too. */
const byName = <T>(): ByName<T> => Object.create(null);

function byPlace(files: LeagueFile[]): ImportableLeagueScheduleList {
  const countries: ImportableLeagueScheduleList = byName();
  for (const { league, place, schedules } of files) {
    // Each level is created when first needed, so leagues in the same city share one object.
    // Lakeshore ends up under Canada, Ontario, Toronto.
    const states = (countries[place.country] ??= byName());
    const cities = (states[place.state] ??= byName());
    const leagues = (cities[place.city] ??= byName());
    leagues[league.name] = {
      id: league.id,
      schedules: schedules.map(({ name, serialized_name }) => ({ name, serialized_name })),
    };
  }
  return countries;
}

function byTeam({ events }: StoredSchedule): ImportableLeagueSchedule {
  const divisions: ImportableLeagueSchedule = byName();
  for (const event of events) {
    // Events without a division are gathered under one shared key.
    const teams = (divisions[event.division ?? ''] ??= byName());
    // An event is listed under each of its teams. The set keeps a team that is named twice from
    // getting it twice, and empty places are skipped.
    for (const team of new Set([event.team_one, event.team_two, event.team_three])) {
      if (team) (teams[team] ??= []).push(event);
    }
  }
  return divisions;
}
