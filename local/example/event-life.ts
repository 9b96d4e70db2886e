/*
 * Adds answers, comments and game reports to the events of the club's first team. Games are told
 * from other events by " vs. " in their title. Past ones get a report, events of the next two
 * weeks get answers, and the first game still to come gets two comments. Events, members and the
 * team's statistics must be there first, since the reports take their scores from the statistics.
 */
import { wireTime } from '../../src/app/core/dates/dates';
import type { TeamEvent } from '../../src/app/schedule/event';
import { isPast } from '../../src/app/schedule/event-dates';
import { Club, TeamFile } from '../club';
import { playersOf } from '../roster/member-history';
import { keepAnswer } from '../schedule/activity';
import { eventFile } from '../schedule/event-file';

const HOUR = 3_600_000;

const hoursAgo = (hours: number) => new Date(Date.now() - hours * HOUR);

/** What gathers around events: answers and comments for the next ones, reports on the games that were played. */
export function addEventLife(club: Club): void {
  const [herons] = club.teams as [TeamFile];
  const games = herons.events.filter(({ title }) => title.includes(' vs. '));
  // The index counts past games alone, from 0, and it picks the summary and the stars of each
  // report.
  games.filter(({ end_time }) => isPast(end_time)).forEach((game, index) => report(club, herons, game, index));

  const invited = herons.events.filter(
    ({ start_time }) => !isPast(start_time) && Date.parse(start_time) < Date.now() + 14 * 24 * HOUR,
  );
  for (const event of invited) {
    event.is_attendance_sent = true;
    // The first three are the people to sign in as, who have yet to answer.
    for (const [index, member] of playersOf(herons).slice(3).entries()) {
      // The pattern repeats every five players and is shifted by the event's id, so that events
      // differ. For event 7 the first player gets entry 2, "out", the second "in", and the third
      // undefined, which leaves them without an answer.
      const status = (['in', 'in', 'out', 'in', undefined] as const)[(index + event.id) % 5];
      // Answer times are spread out: the first player answered 2 hours ago, the second 7, the
      // third 12.
      if (status) keepAnswer({ ...herons, club }, event, member, status, hoursAgo(5 * index + 2));
    }
  }

  // Takes the first match in the order of the team's list, so that list has to be sorted by start
  // for this to be the next game.
  const next = games.find(({ start_time }) => !isPast(start_time));
  if (!next) return;
  next.is_open_event = true;
  comment(herons, next, 'Avery Quinn', 'I have room for three in the car, from the east end.', hoursAgo(20));
  comment(herons, next, 'Theo Lindqvist', 'My skates are at the shop. A spare pair, anyone?', hoursAgo(3));
}

/**
 * The name is looked up for the picture alone. If no member has it, the comment is still added,
 * without a picture.
 */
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

/** Agrees with the team's statistics. */
function report(club: Club, file: TeamFile, game: TeamEvent, index: number): void {
  // Statistics keep their values as text, hence the conversion. A game without an entry of that
  // name gives NaN, so the category names here must match those under which the results were
  // stored.
  const figure = (name: string) =>
    Number(file.stats.entries.find(({ event_id, category }) => event_id === game.id && category.name === name)?.value);
  const [scored, won] = [figure('Goals For'), figure('Wins')];
  const players = playersOf(file);
  // Just one goal separates the teams, on the side that the "Wins" figure demands: 3 goals and a
  // win give 3 to 2, 2 goals and a loss give 2 to 3.
  Object.assign(eventFile(file, game), {
    score: { your_score: `${scored}`, their_score: `${won ? scored - 1 : scored + 1}`, outcome: won ? 'Win' : 'Loss' },
    summary: { summary: summaries[index % summaries.length] },
    stars: (['first.star', 'second.star', 'third.star'] as const).map((star_type, place) => {
      // Starts after the first three players and takes every second one, wrapping at the end. With
      // eight players, game 0 honours players 3, 5 and 7, and game 1 honours 4, 6 and 0.
      const { id, player_name } = players[(3 + index + 2 * place) % players.length];
      return { id: club.nextId(), star_type, member_id: id, member_name: player_name };
    }),
  });
  game.was_post_event_summary_sent = true;
}
