/*
 * Fills the first team of the club with example statistics. addResults turns each scored game into
 * team entries and into goals, assists and saves for the players who were there; addManyStats then
 * pads the member entries up to a wanted number. Both write into the team's shared stats lists.
 * addResults reads its categories back by position, so those lists must be empty when it starts.
 */
import type { MembershipStatCategory } from '../../src/app/stats/membership-stat-repository';
import type { StatCategory } from '../../src/app/stats/team-stat-repository';
import { statusOf } from '../attendance/answers';
import { Club } from '../club';
import { playersOf } from '../roster/member-history';
import { eventFile } from '../schedule/event-file';

type Listed = [name: string, abbreviation: string, type?: 0 | 1, positions?: string[]];

/**
 * The order follows the place in the arguments, from 1, and a type that is left out becomes 0.
 */
function categories(club: Club, ...listed: Listed[]): MembershipStatCategory[] {
  return listed.map(([name, abbreviation, type = 0, positions], index) => {
    return { id: club.nextId(), name, abbreviation, type, list_order: index + 1, positions };
  });
}

/** The figures of the games that were played; they agree with their scores and with who was there. */
export function addResults(club: Club): void {
  const [herons] = club.teams;
  const { events, stats } = herons;
  stats.categories.push(
    ...categories(
      club,
      ['Wins', 'W'],
      ['Losses', 'L'],
      ['Goals For', 'GF'],
      ['Goals Against', 'GA'],
      ['Shots', 'S', 1],
    ),
  );
  stats.memberCategories.push(
    ...categories(club, ['Goals', 'G', 0, []], ['Assists', 'A', 0, []], ['Save Percentage', 'SV%', 1, ['Goalie']]),
  );
  const [goals, assists, saves] = stats.memberCategories;

  // Rounds count only games with a score, from 0, and they vary the figures: shots are 21, 25, 29
  // and so on.
  for (const [round, game] of events.filter((event) => eventFile(herons, event).score).entries()) {
    const { score } = eventFile(herons, game);
    const present = playersOf(herons).filter((member) => statusOf(herons, game, member) === 'in');
    const goalie = present.find(({ primary_position }) => primary_position === 'Goalie');
    const skaters = present.filter(({ primary_position }) => primary_position !== 'Goalie');
    const [scored, conceded, shots] = [Number(score?.your_score), Number(score?.their_score), 21 + 4 * round];
    const entry = <C extends StatCategory>(category: C, value: number | string) => {
      return { id: club.nextId(), category, value: String(value), date: game.start_time, event_id: game.id };
    };
    // Same order as the categories pushed above, because the index picks the category. A 3–2 win
    // in round 0 gives 1, 0, 3, 2, 21.
    const results = [Number(scored > conceded), Number(scored < conceded), scored, conceded, shots];
    stats.entries.push(...results.map((value, index) => entry(stats.categories[index], value)));
    // The assist goes to a skater further down the list than the scorer, so nobody assists their
    // own goal. A game needs at least scored + round + 1 skaters present, or the lookup of an id
    // throws.
    for (let goal = 0; goal < scored; goal++) {
      stats.memberEntries.push(
        { ...entry(goals, 1), membership_id: skaters[goal].id },
        { ...entry(assists, 1), membership_id: skaters[goal + round + 1].id },
      );
    }
    if (!goalie) continue;
    // Two conceded in round 0 gives 1 - 2 / 31, stored as 0.935.
    const saved = (1 - conceded / (shots + 10)).toFixed(3);
    stats.memberEntries.push({ ...entry(saves, saved), membership_id: goalie.id, position_name: 'Goalie' });
  }
}

/** For measuring: a season's worth of statistics for each player, in each of eight categories. */
export function addManyStats(club: Club, count: number): void {
  const [herons] = club.teams;
  const { events, stats } = herons;
  const more = ['Shots', 'Hits', 'Blocks', 'Faceoffs', 'Penalties'].map((name): Listed => [name, name, 0, []]);
  stats.memberCategories.push(...categories(club, ...more));
  const [players, all] = [playersOf(herons), stats.memberCategories];
  // The count is a total that includes entries already there. The index runs through players
  // first, then categories, then rounds: with 10 players and 8 categories, index 93 is player 3,
  // category 1, round 1.
  for (let index = stats.memberEntries.length; index < count; index++) {
    const round = Math.floor(index / (players.length * all.length));
    // Odd rounds belong to an event; even ones have none and take a date three days per round
    // after 1 January 2024, so round 2 falls on 7 January.
    const event = round % 2 ? events[round % events.length] : undefined;
    stats.memberEntries.push({
      id: club.nextId(),
      membership_id: players[index % players.length].id,
      category: all[Math.floor(index / players.length) % all.length],
      value: String((index * 7) % 12),
      date: event?.start_time ?? new Date(Date.UTC(2024, 0, 1 + 3 * round, 17)).toISOString(),
      event_id: event?.id,
    });
  }
}
