import { isPast } from '../../src/app/schedule/event-dates';
import { Club } from '../club';
import { newPerson } from '../identity/new-person';
import { invite } from '../roster/accounts';
import { member } from '../roster/new-member';
import { answerLink } from '../schedule/letters';

/** Somebody who has been asked to join a team and still has to complete their account. */
export function addInvitations(club: Club): void {
  const [herons] = club.teams;
  const jordan = newPerson(club, 'Jordan Ellis', 'jordan@example.com');
  herons.members.push(member(104, jordan));
  invite(club, jordan, herons.team);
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
