/*
 * Lets managers write to their team and read logs of emails, events and changes. A sent message
 * goes into the team's emails and on to its players; the logs are made from the stored data on
 * each request.
 */
import type { ActivityLogEntry } from '../../src/app/chat/activity-log-repository';
import { wireTime } from '../../src/app/core/dates/dates';
import { requireFields } from '../refusal';
import { playersOf } from '../roster/member-history';
import { activityOf, changesOf } from '../schedule/activity';
import { tell } from '../schedule/letters';
import { Service, TeamCall, manages } from '../service';

/** What managers write to their team, and what the service tells them of it. */
export function messageRoutes(service: Service): void {
  const team = '/api/v1/teams/:team';
  service.manager('POST', `${team}/email`, (call) => {
    const { subject, body } = call.body as Record<string, string>;
    // Comes before the message is stored and told, so a refused one does neither.
    requireFields({ subject: !subject && 'Please give a subject.', body: !body && 'Please write a message.' });
    const email = { subject, body, name: call.person.name, created_at: wireTime(new Date()) };
    // New emails go to the front, which is why the first ten below are the latest.
    call.emails.unshift(email);
    tell(call, playersOf(call), subject, body);
    return email;
  });
  service.member('GET', `${team}/recentTeamEmailActivityLogEntries`, ({ emails }) => emails.slice(0, 10));

  // Members who are not managers get an empty log instead of a refusal.
  const log = (segment: string, entries: (call: TeamCall) => ActivityLogEntry[]) =>
    service.member('GET', `${team}/${segment}`, (call) =>
      manages(call, call.person) ? newest(entries(call), call.query['limit']) : [],
    );
  log('activityLog', ({ emails }) =>
    emails.map(({ name, subject, created_at }) => ({ type: 'mail', content: `${name} wrote: ${subject}`, created_at })),
  );
  log('recentEventsActivityLog', (call) => call.events.flatMap((event) => activityOf(call, event)));
  log('changeLog', (call) => call.events.flatMap((event) => changesOf(call, event)));
}

/**
 * Leaves out entries dated later than now. Times are compared as text, so they must have the
 * format of wireTime.
 */
function newest(entries: ActivityLogEntry[], limit = '10'): ActivityLogEntry[] {
  const now = wireTime(new Date());
  return entries
    .filter(({ created_at }) => created_at <= now)
    .sort((a, b) => b.created_at.localeCompare(a.created_at))
    .slice(0, Number(limit));
}
