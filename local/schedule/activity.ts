/*
 * Keeps and lists what happened around an event: comments, answers and changes. New entries are
 * appended to the event's file, and answers also go into the team's answers map. Entries for
 * example answers and for the closing of answers are not stored but made up on each request and
 * joined to the stored ones.
 */
import type { Answer, Attendance } from '../../src/app/attendance/attendance';
import { wireTime } from '../../src/app/core/dates/dates';
import { HOUR } from '../../src/app/core/dates/durations';
import type { TeamEvent } from '../../src/app/team/events/event';
import { isPast } from '../../src/app/team/events/event-dates';
import type { EventActivity } from '../../src/app/team/events/event-details';
import type { Membership } from '../../src/app/team/members/membership';
import { answerKey, hasExampleAnswers, statusOf } from '../attendance/answers';
import type { TeamFile } from '../club';
import { playersOf } from '../roster/member-history';
import { Service, TeamCall, manages } from '../service';
import { eventFile, eventOf } from './event-file';

/** What people say of an event, and what managers see of all that happened around it. */
export function eventActivityRoutes(service: Service): void {
  const event = '/api/v1/teams/:team/events/:event';
  service.member('GET', `${event}/comments`, (call) => eventFile(call, eventOf(call)).comments);

  // Callers who do not manage the team get an empty list, before the event is even looked up.
  const log = (segment: string, entries: (file: TeamFile, event: TeamEvent) => EventActivity[]) =>
    service.member('GET', `${event}/${segment}`, (call) =>
      manages(call, call.person) ? entries(call, eventOf(call)) : [],
    );
  log('activityLog', activityOf);
  log('changelogs', changesOf);
}

export function noteActivity(file: TeamFile, event: TeamEvent, type: string, content: string, time = new Date()): void {
  eventFile(file, event).activity.push(entry(event, type, content, time));
}

/** Keeps what a member answered. */
export function keepAnswer(file: TeamFile, event: TeamEvent, member: Membership, status: Answer, time?: Date): void {
  const key = answerKey(event, member);
  // The spread keeps other fields of an earlier answer; for a first answer it adds nothing.
  file.answers.set(key, { ...file.answers.get(key), status });
  // answerOf supplies type and content as a pair. A time left undefined becomes the present moment
  // through the default in noteActivity.
  noteActivity(file, event, ...answerOf(member, status), time);
}

export function noteChange(call: TeamCall, event: TeamEvent): void {
  eventFile(call, event).changes.push(entry(event, 'default', `${call.person.name} changed the event`, new Date()));
}

export function activityOf(file: TeamFile, event: TeamEvent): EventActivity[] {
  // Members with a stored answer are left out, as keepAnswer has already noted it and they would
  // appear twice.
  const examples = hasExampleAnswers(file, event)
    ? playersOf(file).filter((member) => !file.answers.has(answerKey(event, member)))
    : [];
  return [
    ...examples.map((member) => {
      // The made-up time lies 2 to 61 hours before the start and stays the same between requests:
      // member 111 gives 111 % 60 + 2 = 53 hours.
      const answered = new Date(Date.parse(event.start_time) - ((member.id % 60) + 2) * HOUR);
      return entry(event, ...answerOf(member, statusOf(file, event, member)), answered);
    }),
    ...eventFile(file, event).activity,
  ];
}

export function changesOf(file: TeamFile, event: TeamEvent): EventActivity[] {
  // Made from the current start time, so it moves along if the event is rescheduled.
  const closing = entry(event, 'closed', 'Answers are closed', new Date(event.start_time));
  return [...eventFile(file, event).changes, ...(isPast(event.start_time) ? [closing] : [])];
}

/** The type and the text with which an answer is listed. */
const answerOf = ({ player_name }: Membership, status: Attendance['status']): [string, string] => [
  status === 'in' ? 'checkin' : 'checkout',
  `${player_name ?? 'A player'} is ${status}`,
];

function entry({ title }: TeamEvent, type: string, content: string, time: Date): EventActivity {
  // The title is copied, so a stored entry keeps the old one after the event is renamed.
  return { type, content, event_title: title, created_at: wireTime(time) };
}
