/*
 * Fills the first team's games with sample reports and comments. It needs that team's events and
 * members to be in the club already, since it picks games by title and players from the roster.
 * Games that have ended get a score, a summary and stars, and the next one gets comments, all kept
 * in the event's file.
 */
import { wireTime } from '../../../src/app/core/dates/dates';
import { HOUR } from '../../../src/app/core/dates/durations';
import type { TeamEvent } from '../../../src/app/team/events/event';
import { isPast } from '../../../src/app/team/events/event-dates';
import { starTypes } from '../../../src/app/team/events/stars';
import { Club, TeamFile } from '../../club';
import { playersOf } from '../../roster/member-history';
import { eventFile } from '../event-file';

const hoursAgo = (hours: number) => new Date(Date.now() - hours * HOUR);

/** What gathers around events: comments on the next game, reports on the ones that were played. */
export function addEventLife(club: Club): void {
  const [herons] = club.teams as [TeamFile];
  // Practices and dinners have no " vs. " in their titles and stay without reports.
  const games = herons.events.filter(({ title }) => title.includes(' vs. '));
  games.filter(({ end_time }) => isPast(end_time)).forEach((game, index) => report(club, herons, game, index));

  // Takes the first match in stored order, so the games must have been added by date.
  const next = games.find(({ start_time }) => !isPast(start_time));
  if (!next) return;
  next.is_open_event = true;
  comment(herons, next, 'Avery Quinn', 'I have room for three in the car, from the east end.', hoursAgo(20));
  comment(herons, next, 'Theo Lindqvist', 'My skates are at the shop. A spare pair, anyone?', hoursAgo(3));
}

function comment(file: TeamFile, event: TeamEvent, name: string, value: string, time: Date): void {
  const member = file.members.find(({ player_name }) => player_name === name);
  eventFile(file, event).comments.push({
    value,
    created_at: wireTime(time),
    member: { player_name: name, avatar_file_path: member?.avatar_file_path },
  });
}

const summaries = [
  'Two late goals, and a long drive home. Thanks to everyone who stayed to pack up.',
  'Theo stopped everything in the last five minutes.',
  'We ran out of legs in the third period. More skating on Tuesday.',
];

function report(club: Club, file: TeamFile, game: TeamEvent, index: number): void {
  // Losses and wins take turns, by one goal each: index 0 gives 2 to 3, a loss, and index 1 gives
  // 3 to 2, a win.
  const [scored, won] = [2 + index, index % 2 === 1];
  const players = playersOf(file);
  Object.assign(eventFile(file, game), {
    score: { your_score: `${scored}`, their_score: `${won ? scored - 1 : scored + 1}`, outcome: won ? 'Win' : 'Loss' },
    summary: { summary: summaries[index % summaries.length] },
    stars: starTypes.map((star_type, place) => {
      // Index 0 takes players 3, 5 and 7, index 1 takes 4, 6 and 8. The remainder wraps around a
      // shorter roster, which must not be empty.
      const { id, player_name } = players[(3 + index + 2 * place) % players.length];
      return { id: club.nextId(), star_type, member_id: id, member_name: player_name };
    }),
  });
  game.was_post_event_summary_sent = true;
}
