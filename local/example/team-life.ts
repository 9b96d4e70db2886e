/*
 * Fills the first team with duties, a letter, an application to join, and statistics of its past
 * games. The statistics are derived from the team's events and members, so those must exist before
 * this runs. Teams' results and players' results go to separate lists, but both refer to a game by
 * its id, title and start.
 */
import { wireTime } from '../../src/app/core/dates/dates';
import { isPast } from '../../src/app/schedule/event-dates';
import type { MembershipStatCategory } from '../../src/app/stats/membership-stat-repository';
import type { StatCategory } from '../../src/app/stats/team-stat-repository';
import { Club, TeamFile } from '../club';
import { newPerson } from '../identity/new-person';

/** What a season brings with it: who carries what, results, letters, and someone who would like to join. */
export function addTeamLife(club: Club): void {
  const [herons] = club.teams as [TeamFile];
  herons.duties.push(
    { id: 1, name: 'Oranges', description: 'Two dozen, cut in quarters.' },
    { id: 2, name: 'Jerseys', description: 'Washed, and back in the blue bag.' },
    { id: 3, name: 'Pucks and cones', description: '' },
  );
  herons.emails.push({
    subject: 'Ice time on Saturday',
    body: 'The rink opens half an hour late. Please come ready to skate.',
    name: 'Morgan Reyes',
    created_at: wireTime(new Date(Date.now() - 3 * 86_400_000)),
  });
  // The newcomer needs an account first, because the application refers to its id and e-mail
  // address.
  const newcomer = newPerson(club, 'Jules Okafor', 'jules@example.com');
  herons.applications.push({
    id: club.nextId(),
    name: newcomer.name,
    state: 0,
    status: 1,
    user: { id: newcomer.id, email: newcomer.email },
    positions: [{ name: 'Left Wing', priority: 0 }],
  });
  addResults(club, herons);
}

/**
 * Figures follow from a game's place among the past games, so the same events give the same
 * results on each run.
 */
function addResults(club: Club, { events, members, stats }: TeamFile): void {
  const category = (name: string, abbreviation: string, type: 0 | 1 = 0): StatCategory => ({
    id: club.nextId(),
    name,
    abbreviation,
    type,
    list_order: 1,
  });
  // The game reports look up "Wins" and "Goals For" by these exact names, so renaming them here
  // means renaming them there.
  const [won, scored, shots] = [category('Wins', 'W'), category('Goals For', 'GF'), category('Shots', 'S', 1)];
  const goals: MembershipStatCategory = { ...category('Goals', 'G'), positions: [] };
  const assists: MembershipStatCategory = { ...category('Assists', 'A'), positions: [] };
  // Stores copies numbered 1, 2 and 3, as the helper gives each category the order 1. Entries
  // below refer to a category by id and name, which the copies keep.
  stats.categories.push(...[won, scored, shots].map((one, index) => ({ ...one, list_order: index + 1 })));
  stats.memberCategories.push(goals, { ...assists, list_order: 2 });

  const games = events.filter(({ title, end_time }) => title.includes(' vs. ') && isPast(end_time));
  for (const [index, { id, title, start_time }] of games.entries()) {
    // Holds the game's id before the loop over results reuses the name id for a category.
    const at = { date: start_time, event_id: id, event_title: title };
    // Game 0 is a loss with 2 goals and 21 shots, game 1 a win with 3 goals and 24 shots, and wins
    // go on alternating.
    const results: [StatCategory, number][] = [
      [won, index % 2],
      [scored, 2 + index],
      [shots, 21 + 3 * index],
    ];
    for (const [{ id, name }, value] of results) {
      stats.entries.push({ id: club.nextId(), category: { id, name }, value: String(value), ...at });
    }
    // The group of four moves on by one member a game: members 0 to 3 in game 0, 1 to 4 in game 1.
    // Near the end of the list it shrinks, and past the end nobody gets an entry.
    for (const member of members.slice(index, index + 4)) {
      const player = { membership_id: member.id, membership_name: member.player_name };
      stats.memberEntries.push({ id: club.nextId(), ...player, category: goals, value: '1', ...at });
      stats.memberEntries.push({ id: club.nextId(), ...player, category: assists, value: String(index), ...at });
    }
  }
}
