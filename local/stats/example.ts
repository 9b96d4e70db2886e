import type { MembershipStatCategory } from '../../src/app/stats/membership-stat-repository';
import type { StatCategory } from '../../src/app/stats/team-stat-repository';
import { Club } from '../club';
import { eventFile } from '../schedule/event-file';

/** The figures of the games that were played; they agree with their scores. */
export function addResults(club: Club): void {
  const [herons] = club.teams;
  const { events, members, stats } = herons;
  const category = (name: string, abbreviation: string, type: 0 | 1 = 0): StatCategory => ({
    id: club.nextId(),
    name,
    abbreviation,
    type,
    list_order: 1,
  });
  const [won, scored, shots] = [category('Wins', 'W'), category('Goals For', 'GF'), category('Shots', 'S', 1)];
  const goals: MembershipStatCategory = { ...category('Goals', 'G'), positions: [] };
  const assists: MembershipStatCategory = { ...category('Assists', 'A'), positions: [] };
  stats.categories.push(...[won, scored, shots].map((one, index) => ({ ...one, list_order: index + 1 })));
  stats.memberCategories.push(goals, { ...assists, list_order: 2 });

  const games = events.filter((event) => eventFile(herons, event).score);
  for (const [index, game] of games.entries()) {
    const { score } = eventFile(herons, game);
    const at = { date: game.start_time, event_id: game.id, event_title: game.title };
    const results: [StatCategory, number][] = [
      [won, score?.outcome === 'Win' ? 1 : 0],
      [scored, Number(score?.your_score)],
      [shots, 21 + 3 * index],
    ];
    for (const [{ id, name }, value] of results) {
      stats.entries.push({ id: club.nextId(), category: { id, name }, value: String(value), ...at });
    }
    for (const member of members.slice(index, index + 4)) {
      const player = { membership_id: member.id, membership_name: member.player_name ?? '' };
      stats.memberEntries.push({ id: club.nextId(), ...player, category: goals, value: '1', ...at });
      stats.memberEntries.push({ id: club.nextId(), ...player, category: assists, value: String(index), ...at });
    }
  }
}
