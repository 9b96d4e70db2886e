import { HOUR } from '../../src/app/core/dates/durations';
import { isPast } from '../../src/app/team/events/event-dates';
import { Club } from '../club';
import { isFullTime } from '../roster/classes';
import { playersOf } from '../roster/member-history';
import { keepAnswer } from '../schedule/activity';
import { inOrder } from '../schedule/events';
import { inviteTo, noteInvited } from '../schedule/letters';

/** Most players have answered for the events of the next two weeks. */
export function addAnswers(club: Club): void {
  for (const file of club.teams) file.hasExampleAnswers = true;
  const [herons] = club.teams;
  const invited = herons.events.filter(
    ({ start_time }) => !isPast(start_time) && Date.parse(start_time) < Date.now() + 14 * 24 * HOUR,
  );
  for (const event of invited) {
    event.is_attendance_sent = true;
    for (const member of playersOf(herons)) if (isFullTime(member)) noteInvited(herons, event, member);
    // The first three are the people to sign in as, who have yet to answer.
    for (const [index, member] of playersOf(herons).slice(3).entries()) {
      const status = (['in', 'in', 'out', 'in', undefined] as const)[(index + event.id) % 5];
      const time = new Date(Date.now() - (5 * index + 2) * HOUR);
      if (status) keepAnswer(herons, event, member, status, time);
    }
  }
}

export function addPastInvitations({ teams: [herons] }: Club): void {
  for (const event of herons.events.filter(({ end_time }) => isPast(end_time))) {
    event.is_attendance_sent = true;
    for (const member of playersOf(herons)) noteInvited(herons, event, member);
  }
}

/** The e-mail by which a player says with one tap whether they will come. */
export function inviteToNextEvent(club: Club): void {
  const [herons] = club.teams;
  const sam = herons.members.filter(({ id }) => id === 102);
  const next = inOrder(herons.events).find(({ start_time }) => !isPast(start_time));
  if (next) inviteTo({ ...herons, club }, next, sam);
}
