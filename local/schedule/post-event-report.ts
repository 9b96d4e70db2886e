/*
 * Keeps the score, summary and stars of an event that is over, and mails them to the team when a
 * manager asks. Members read each part; managers write it. Every change passes through noteReport,
 * which refuses it until the event has ended and otherwise notes it in the activity. The parts lie
 * together in the event's file, from which reportText builds the letter.
 */
import type { TeamEvent } from '../../src/app/team/events/event';
import { isPast } from '../../src/app/team/events/event-dates';
import type { EventScore } from '../../src/app/team/events/event-details';
import { starNames } from '../../src/app/team/events/stars';
import { recordRoutes } from '../record-routes';
import { refuse, requireFields } from '../refusal';
import { Service, TeamCall } from '../service';
import { noteActivity } from './activity';
import { EventFile, eventFile, eventOf } from './event-file';
import { tellTeam } from './letters';

/** How an event ended: its score, its three stars and what is to tell of it. */
export function postEventReportRoutes(service: Service): void {
  const event = '/api/v1/teams/:team/events/:event';
  const reportOf = (call: TeamCall) => eventFile(call, eventOf(call));

  service.member('GET', `${event}/score`, (call) => reportOf(call).score ?? missing('score'));
  service.manager('POST', `${event}/score`, (call) => {
    // The flag saving is taken off here, so that it is not stored with the score.
    const { saving, ...score } = call.body as EventScore & { saving?: boolean };
    requireFields({ outcome: !['Win', 'Tie', 'Loss'].includes(score.outcome) && 'Please say how it ended.' });
    // Must come before the score is stored, as it throws while the event is still running.
    noteReport(call, `entered the score: ${score.your_score || '–'} to ${score.their_score || '–'}`);
    return (reportOf(call).score = score);
  });

  service.member('GET', `${event}/summary`, (call) => reportOf(call).summary ?? missing('summary'));
  service.manager('POST', `${event}/summary`, (call) => {
    noteReport(call, 'wrote a summary');
    return (reportOf(call).summary = call.body);
  });

  service.member('GET', `${event}/stars`, (call) => reportOf(call).stars);
  recordRoutes<EventFile['stars'][number]>(service, `${event}/stars`, (call) => reportOf(call).stars, {
    checked: (sent, call, stored) => {
      const member = call.members.find(({ id }) => id === Number(sent.member_id));
      requireFields({
        star_type: !(sent.star_type in starNames) && 'There is no such star.',
        member_id: !member && 'Please choose a player.',
      });
      // Each kind of star is given once per event. The stored star itself is left out of the
      // comparison, so that changing its player does not clash with its own type.
      const isGiven = reportOf(call).stars.some((star) => star !== stored && star.star_type === sent.star_type);
      if (isGiven) throw refuse(409, 'Someone else has given this star in the meantime.');
      noteReport(call, `made ${member?.player_name ?? ''} the ${starNames[sent.star_type]}`);
      // The name is stored with the star, so the report needs no lookup later. It replaces any
      // name that the client sent.
      return { ...sent, member_name: member?.player_name ?? '' };
    },
  });

  service.manager('POST', `${event}/posteventsummary`, (call) => {
    // Checks the end of the event before any letter is written, and gives back the event for the
    // title and the mark below.
    const stored = noteReport(call, 'sent the report');
    tellTeam(call, `How it went: ${stored.title}`, reportText(reportOf(call)));
    stored.was_post_event_summary_sent = true;
  });
}

/**
 * Throws from within an expression, so that it can stand after "??". As it never returns, the
 * routes keep the type of the part they read.
 */
const missing = (what: string): never => {
  throw refuse(404, `There is no ${what} yet.`);
};

/** Adds the report to the event's activity, unless the event is not over yet. */
function noteReport(call: TeamCall, deed: string): TeamEvent {
  const event = eventOf(call);
  if (!isPast(event.end_time)) throw refuse(409, 'This event is not over yet.');
  noteActivity(call, event, 'gamereport', `${call.person.name} ${deed}`);
  return event;
}

/**
 * Leaves out what is not there: a score of 4 to 2 without stars or summary gives the one line
 * "Win, 4 to 2", and an empty report gives an empty text.
 */
function reportText({ score, stars, summary }: EventFile): string {
  return [
    score && `${score.outcome}, ${score.your_score} to ${score.their_score}`,
    ...stars.map(({ star_type, member_name }) => `${starNames[star_type]}: ${member_name}`),
    summary?.summary,
  ]
    .filter(Boolean)
    .join('\n');
}
