import { isPast } from '../../src/app/schedule/event-dates';
import { Club } from '../club';
import { playersOf } from '../roster/member-history';
import { keepAnswer } from '../schedule/activity';
import { answerLink } from '../schedule/letters';

const HOUR = 3_600_000;

/** Most players have answered for the events of the next two weeks. */
export function addAnswers(club: Club): void {
  const [herons] = club.teams;
  const invited = herons.events.filter(
    ({ start_time }) => !isPast(start_time) && Date.parse(start_time) < Date.now() + 14 * 24 * HOUR,
  );
  for (const event of invited) {
    event.is_attendance_sent = true;
    // The first three are the people to sign in as, who have yet to answer.
    for (const [index, member] of playersOf(herons).slice(3).entries()) {
      const status = (['in', 'in', 'out', 'in', undefined] as const)[(index + event.id) % 5];
      const time = new Date(Date.now() - (5 * index + 2) * HOUR);
      if (status) keepAnswer({ ...herons, club }, event, member, status, time);
    }
  }
}

/** The e-mails by which a player says with one tap whether they will come. */
export function inviteToNextEvent(club: Club): void {
  const [herons] = club.teams;
  const [, sam] = club.people;
  const next = herons.events.find(({ start_time }) => !isPast(start_time));
  if (!next) return;
  for (const resp of ['out', 'in'] as const) {
    club.mail.unshift({
      to: sam.email,
      subject: `${next.title}: I am ${resp}`,
      text: `${herons.team.name} would like to know whether you will be there.`,
      link: answerLink({ ...herons, club }, sam, next, 102, resp),
    });
  }
}
