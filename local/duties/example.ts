/*
 * Gives the club's first team three duties, settings for two of them, and a history of who brought
 * what. The history is worked out from past games, the players and their answers, so these have to
 * exist beforehand. The duties must also be in place before the past turns are added, because each
 * game goes through that list.
 */
import { wireTime } from '../../src/app/core/dates/dates';
import { isPast } from '../../src/app/team/events/event-dates';
import { TeamFeatures } from '../../src/app/team/features/team-features';
import { statusOf } from '../attendance/answers';
import { Club, TeamFile } from '../club';
import { playersOf } from '../roster/member-history';
import { switchedOn } from '../team/new-team';
import { BROUGHT, FORGOT, assign } from './assignments';
import { shown } from './duties';

/** One item for volunteers, one that the service hands out, and one that managers do. */
export function addDuties(club: Club): void {
  const [herons] = club.teams;
  const created_at = wireTime(new Date());
  const playerSelection = { is_enabled: true, max_selections: 2, created_at };
  herons.features.push(
    ...switchedOn(
      TeamFeatures.TEAM_REFRESHMENTS_AND_GEAR_AUTO_ASSIGNMENT,
      TeamFeatures.TEAM_REFRESHMENTS_AND_GEAR_PLAYER_SELECTION,
    ),
  );
  herons.duties.push(
    { id: 1, name: 'Oranges', description: 'Two dozen, cut in quarters.', ...shown(playerSelection) },
    { id: 2, name: 'Jerseys', description: 'Washed, and back in the blue bag.', ...shown() },
    { id: 3, name: 'Pucks and cones', description: 'From the locker by the rink’s office.', ...shown() },
  );
  // Duty 1 gets the same selection from which its record was made, so the two agree. For duty 2,
  // assignments fall due 2 * 7 * 24 = 336 hours before an event, and assignedUntil keeps events
  // that have already begun out of it.
  herons.dutySettings.set(1, { playerSelection }).set(2, {
    assignedUntil: Date.now(),
    autoAssignment: {
      is_enabled: true,
      max_assignments: 1,
      assignment_interval: 2,
      assignment_interval_units: 'weeks',
      player_groups: [{ name: 'Full-Time' }],
      created_at,
    },
  });
  // The spread copies the file but shares its arrays, so assignments pushed to the copy also
  // appear in the team's own list.
  addPastTurns({ ...herons, club });
}

/** Most of what was assigned for the games that were played has been brought. */
function addPastTurns(file: TeamFile & { club: Club }): void {
  const games = file.events.filter(({ title, end_time }) => title.includes(' vs. ') && isPast(end_time));
  for (const [round, game] of games.entries()) {
    // The first three are the people to sign in as.
    const present = playersOf(file).filter((member, index) => index > 2 && statusOf(file, game, member) === 'in');
    for (const [index, duty] of file.duties.entries()) {
      // Moves on by two players a game and one a duty. With five present, game 0 takes players 0,
      // 1 and 2, and game 1 takes 2, 3 and 4. Somebody must be present, as a remainder by zero
      // picks no member.
      const member = present[(2 * round + index) % present.length];
      // In game 0 the sums are 0, 1 and 2, so everything was brought. In game 1 the third duty
      // reaches 3 and counts as forgotten.
      assign(file, game, member, duty).status = (round + index) % 4 === 3 ? FORGOT : BROUGHT;
    }
  }
}
