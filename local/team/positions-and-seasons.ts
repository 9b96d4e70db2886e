/*
 * Manages a team's positions and seasons, and tells other code whether a time lies in a season.
 * Members refer to a position by name, not by id, so renaming or removing one has to update the
 * members too. The default position can be neither changed nor removed.
 */
import { wireTime } from '../../src/app/core/dates/dates';
import { endOfDayIn } from '../../src/app/core/dates/wall-clock';
import type { Position, Season, Team } from '../../src/app/team/team';
import { TeamFile } from '../club';
import { recordRoutes } from '../record-routes';
import { refuse, requireFields } from '../refusal';
import { Service, TeamCall } from '../service';

const ANY = 'Any Position';

export function positionAndSeasonRoutes(service: Service): void {
  const positions = '/api/v1/teams/:team/positions';
  service.visitor('GET', positions, (call) => call.positions);
  recordRoutes<Position>(service, positions, (call) => call.positions, {
    // The new name is compared with the other positions only, so a position can keep its own. A
    // missing minimum counts as 0 against the maximum; 5 and 3 are refused.
    checked: (sent, call, stored) => {
      refuseDefault(stored);
      const [min_players, max_players] = [count(sent.min_players), count(sent.max_players)];
      requireFields({
        name:
          (!sent.name?.trim() && 'Please name the position.') ||
          (call.positions.some((one) => one !== stored && one.name === sent.name) && 'There is such a position.'),
        min_players: notACount(min_players),
        max_players:
          notACount(max_players) ||
          (max_players !== null && (min_players ?? 0) > max_players && 'The maximum is below the minimum.'),
      });
      // Must follow the checks, since it changes the members at once, and still needs the old name
      // from the stored position.
      if (stored) rename(call, stored.name, sent.name);
      return { ...sent, min_players, max_players, is_default: false };
    },
    // Members who had the position fall back to the default one.
    removing: (stored, call) => {
      refuseDefault(stored);
      rename(call, stored.name, ANY);
    },
  });

  const seasons = '/api/v1/teams/:team/seasons';
  service.member('GET', seasons, (call) => call.seasons);
  recordRoutes<Season>(service, seasons, (call) => call.seasons, {
    // Start and end may be equal. The negated comparison also refuses a missing end.
    checked: (sent) => {
      requireFields({
        name: !sent.name?.trim() && 'Please name the season.',
        start_date: !sent.start_date && 'Please say when the season starts.',
        end_date: !(sent.end_date >= sent.start_date) && 'The season must end after it starts.',
      });
      return sent;
    },
  });
}

/** Whether a time lies in the season that the address names: any time does when it names none. */
export function inSeason({ params, seasons, team }: TeamCall): (time: string) => boolean {
  // Without a season in the address every time passes; an unknown one is refused with 404.
  if (!params['season']) return () => true;
  const season = seasons.find(({ id }) => id === Number(params['season']));
  if (!season) throw refuse(404, 'There is no such season.');
  return liesIn(season, team);
}

/** A season holds all of its last day. */
export function liesIn(season: Season, team: Team): (time: string) => boolean {
  // Worked out once, in the team's time zone, and then used for each time that is tested.
  const end = wireTime(endOfDayIn(team.time_zone, season.end_date));
  return (time) => time >= season.start_date && time <= end;
}

/** Numbers typed in a table's row come as text, and an emptied field as an empty text. */
const count = (sent: unknown) => (sent === '' || sent === null || sent === undefined ? null : Number(sent));

/**
 * No number at all is fine, and so is 0; -1, 2.5 and text that isn't a number are refused.
 */
const notACount = (players: number | null) =>
  players !== null && !(Number.isInteger(players) && players >= 0) && 'Please give a whole number of players.';

/**
 * A new position has nothing stored yet and passes.
 */
function refuseDefault(position?: Position): void {
  if (position?.is_default) throw refuse(409, `"${position.name}" belongs to every team.`);
}

/** Members know their positions by name. */
function rename({ members }: TeamFile, from: string, to: string): void {
  for (const member of members) {
    if (member.primary_position === from) member.primary_position = to;
    if (member.secondary_position === from) member.secondary_position = to;
  }
}
