/*
 * Lets managers open or close an event for answers, invite its players and write to groups of
 * them, and shows members when the event's own mail is due. A route first checks what was sent and
 * looks up the stored event. It then changes that event or puts letters into the club's mail, and
 * notes the deed in the activity last, so a refusal leaves no trace there. Who still has to answer
 * is worked out afresh from the roster and the answers on every request.
 */
import { sub } from 'date-fns/sub';
import { formatInZone } from '../../src/app/core/dates/dates';
import type { TeamEvent } from '../../src/app/team/events/event';
import { eventZone, isPast } from '../../src/app/team/events/event-dates';
import type { EventNotification } from '../../src/app/team/events/event-details';
import type { Membership } from '../../src/app/team/members/membership';
import { statusOf } from '../attendance/answers';
import type { TeamFile } from '../club';
import { refuse, requireFields } from '../refusal';
import { isFullTime, isSpare } from '../roster/classes';
import { playersOf } from '../roster/member-history';
import { memberOf } from '../roster/memberships';
import { Service, TeamCall, manages } from '../service';
import { noteActivity } from './activity';
import { eventOf } from './event-file';
import { inviteTo, tell } from './letters';

/** What goes out to the players of an event. */
export function invitationRoutes(service: Service): void {
  const event = '/api/v1/teams/:team/events/:event';

  service.manager('POST', `${event}/rsvp`, (call) => {
    const { open } = call.body;
    // The body must hold the words themselves: a JSON true is no string, so it is refused as well.
    if (!['true', 'false'].includes(open)) throw refuse(400, 'Say "true" or "false".');
    const stored = eventOf(call);
    // Registration from outside the team reads this field too: once it is false, reasonAgainst
    // turns newcomers away.
    stored.is_open = open === 'true';
    const deed = stored.is_open ? 'opened' : 'closed';
    noteActivity(call, stored, deed, `${call.person.name} ${deed} the event for answers`);
  });
  service.manager('POST', `${event}/invitations/force`, (call) => {
    const stored = upcoming(call);
    // Players who said "in" or "out" get no second letter. With nobody left to ask, no mail goes
    // out, but the event is still marked and the deed noted.
    inviteTo(call, stored, unanswered(call, stored));
    stored.is_attendance_sent = true;
    noteActivity(call, stored, 'mail', `${call.person.name} invited everyone who had not answered`);
  });
  service.signedIn('GET', '/api/v1/events/:event/membership/:member/nudge', ({ person, ...call }) => {
    // The path names no team, so the team is found through the event's number, and the check for
    // managers that service.manager would make is done by hand below.
    const file = call.club.teams.find(({ events }) => events.some(({ id }) => id === Number(call.params['event'])));
    if (!file) throw refuse(404, 'There is no such event.');
    if (!manages(file, person)) throw refuse(403, 'Only managers of the team may do this.');
    // Lays the team's file over the call, so that the helpers find members, events and answers as
    // they do in a team's own route. The spread copies references, so changes still reach the
    // club's records.
    const there = { ...call, ...file, person };
    const member = memberOf(there);
    const stored = upcoming(there);
    inviteTo(there, stored, [member]);
    noteActivity(there, stored, 'mail', `${person.name} invited ${member.player_name ?? 'a player'}`);
  });
  service.member('GET', `${event}/notifications`, (call) => notifications(call, eventOf(call)));

  // Builds one route for each group. Players who have not answered are written to as well: of
  // three spares with "in", "out" and no response, two get the letter. If all of them are out, the
  // request ends with 409 before any mail.
  const message = (segment: string, whom: string, isMeant: (member: Membership) => boolean) =>
    service.manager('POST', `${event}/${segment}`, (call) => {
      const { subject, message } = call.body as Record<string, string>;
      // Each entry is false when the field is filled in, and otherwise the text to show beside it.
      requireFields({ subject: !subject && 'Subject is required', message: !message && 'Message is required' });
      const stored = eventOf(call);
      const members = playersOf(call).filter((one) => isMeant(one) && statusOf(call, stored, one) !== 'out');
      if (members.length === 0) throw refuse(409, 'There is nobody to write to.');
      tell(call, members, subject, message);
      noteActivity(call, stored, 'mail', `${call.person.name} wrote to ${whom}: ${subject}`);
    });
  message('messageAllAttendees', 'all players', () => true);
  message('messageFullTimeAttendees', 'the full-time players', isFullTime);
  message('messageSpareAttendees', 'the spares', isSpare);
}

const unanswered = (file: TeamFile, event: TeamEvent) =>
  playersOf(file).filter((member) => statusOf(file, event, member) === 'no response');

function upcoming(call: Pick<TeamCall, 'events' | 'params'>): TeamEvent {
  const event = eventOf(call);
  // Goes by the end, so people can still be invited while the event is under way.
  if (isPast(event.end_time)) throw refuse(409, 'This event is over.');
  return event;
}

/** What the service sends by itself, and when. */
function notifications(file: TeamFile, event: TeamEvent): EventNotification[] {
  // Each row holds a title, a number and its unit. Where spares are switched off, the number
  // becomes false and the row drops out below.
  const plan = [
    ['Invitations', event.notification_interval, event.notification_unit],
    ['Invitations of spares', event.spare_enabled && event.spare_rsvp_interval, event.spare_rsvp_unit],
    ['Reminders', event.reminder_interval, event.reminder_units],
    ['Report to managers', event.manager_report_interval, event.manager_report_unit],
  ] as const;
  return [
    ...plan.flatMap(([title, interval, unit]) => {
      // An interval of 0 counts as none, as does a number without a unit.
      if (!interval || !unit) return [];
      // Counts back from the start: 2 with the unit "days" gives the same hour two days earlier.
      // Whether it reads "sent" or "planned for" then depends on the clock alone, not on the mail.
      const time = sub(new Date(event.start_time), { [unit]: interval });
      const when = formatInZone(time, eventZone(event, file.team), "EEE, MMM d 'at' h:mm a z");
      return { title: `${title}:`, description: `${+time < Date.now() ? 'sent' : 'planned for'} ${when}` };
    }),
    `Still to answer: ${unanswered(file, event).length}`,
  ];
}
