import type { ActivityLogEntry } from '../../src/app/chat/activity-log-repository';
import { wireTime } from '../../src/app/core/dates/dates';
import { requireFields } from '../refusal';
import { answersOf, playersOf } from '../roster/member-history';
import { tellTeam } from '../schedule/changes';
import { Service, TeamCall, manages } from '../service';

const HOUR = 3_600_000;

/** What managers write to their team, and what the service tells them of it. */
export function messageRoutes(service: Service): void {
  const team = '/api/v1/teams/:team';
  service.manager('POST', `${team}/email`, (call) => {
    const { subject, body } = call.body as Record<string, string>;
    requireFields({ subject: !subject && 'Please give a subject.', body: !body && 'Please write a message.' });
    const email = { subject, body, name: call.person.name, created_at: wireTime(new Date()) };
    call.emails.unshift(email);
    tellTeam(call, subject, body);
    return email;
  });
  service.member('GET', `${team}/recentTeamEmailActivityLogEntries`, ({ emails }) => emails.slice(0, 10));

  const log = (segment: string, entries: (call: TeamCall) => ActivityLogEntry[]) =>
    service.member('GET', `${team}/${segment}`, (call) =>
      manages(call, call.person) ? newest(entries(call), call.query['limit']) : [],
    );
  log('activityLog', ({ emails }) =>
    emails.map(({ name, subject, created_at }) => ({ type: 'mail', content: `${name} wrote: ${subject}`, created_at })),
  );
  log('recentEventsActivityLog', (call) =>
    playersOf(call).flatMap((member) =>
      answersOf(call, member).map(({ event: { title, date }, is_attending }) => ({
        type: is_attending ? 'checkin' : 'checkout',
        content: `${member.player_name} is ${is_attending ? 'in' : 'out'}`,
        event_title: title,
        created_at: wireTime(new Date(Date.parse(date) - ((member.id % 60) + 2) * HOUR)),
      })),
    ),
  );
  log('changeLog', ({ events }) =>
    events.map(({ title, start_time }) => ({
      type: 'closed',
      content: 'Answers are closed',
      event_title: title,
      created_at: start_time,
    })),
  );
}

function newest(entries: ActivityLogEntry[], limit = '10'): ActivityLogEntry[] {
  const now = wireTime(new Date());
  return entries
    .filter(({ created_at }) => created_at <= now)
    .sort((a, b) => b.created_at.localeCompare(a.created_at))
    .slice(0, Number(limit));
}
