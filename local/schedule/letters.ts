/*
 * Writes the club's letters and puts them at the front of its mail, where the newest stand first.
 * Plain messages go from tellTeam through tell to the accounts behind each membership. Invitations
 * go through inviteTo, which looks up the full person, records who was asked and builds a letter
 * with one button for each answer. The links in those buttons depend on whether the person has a
 * password yet.
 */
import type { Answer } from '../../src/app/attendance/attendance';
import { formatInZone } from '../../src/app/core/dates/dates';
import type { TeamEvent } from '../../src/app/team/events/event';
import { eventZone } from '../../src/app/team/events/event-dates';
import type { Membership } from '../../src/app/team/members/membership';
import { answerKey } from '../attendance/answers';
import type { Club, Person, TeamFile } from '../club';
import { completionLink } from '../identity/mail';
import { oneTapLink } from '../identity/one-tap-links';
import { isActive } from '../roster/classes';

type Team = TeamFile & { club: Club };

/**
 * Without a text, the letter says the team's name and the subject, as in "Hawks: New schedule.".
 * An empty text is not replaced, as a default stands in for undefined alone.
 */
export function tellTeam(call: Team, subject: string, text = `${call.team.name}: ${subject}.`): void {
  tell(call, call.members.filter(isActive), subject, text);
}

/**
 * Writes one letter per account: a membership shared by two people gives two, and one without
 * accounts gives none.
 */
export function tell({ club }: Team, members: Membership[], subject: string, text: string): void {
  for (const { email } of members.flatMap(({ users }) => users ?? [])) club.mail.unshift({ to: email, subject, text });
}

/** A link that answers for a member, for someone who is signed in. */
export function answerLink(
  { team }: Pick<Team, 'team'>,
  person: Person,
  event: TeamEvent,
  member: number,
  resp: Answer,
): string {
  return `/teams/${team.token}/events/${event.id}?m=${member}&u=${person.id}&resp=${resp}`;
}

/** The same link for someone who must still complete their account. */
function firstAnswerLink({ club, team }: Team, person: Person, event: TeamEvent, member: number, resp: Answer): string {
  const answer = { team_token: team.token, eventId: event.id, m: member, u: person.id, resp };
  const onwards = { dest: 'team.events.show', destParams: JSON.stringify(answer) };
  return completionLink(club, person, { team_token: team.token, ...onwards });
}

/** Asks all who share these places whether they will come. */
export function inviteTo(call: Team, event: TeamEvent, members: Membership[]): void {
  // A membership lists its users, but the links need the whole person, password included. An id
  // that is not among the club's people is passed over.
  const people = new Map(call.club.people.map((person) => [person.id, person]));
  for (const member of members) {
    const invited = (member.users ?? []).flatMap(({ id }) => people.get(id) ?? []);
    // Also runs for a member without accounts, who is then recorded with an empty list. Asking
    // again replaces the earlier names.
    noteInvited(call, event, member);
    call.club.mail.unshift(...invited.map((person) => invitation(call, event, member, person)));
  }
}

export function noteInvited({ invitedUsers }: TeamFile, event: TeamEvent, member: Membership): void {
  invitedUsers.set(answerKey(event, member), member.users?.map(({ name, email }) => name || email) ?? []);
}

function invitation(call: Team, event: TeamEvent, member: Membership, person: Person): Club['mail'][number] {
  const { club, team } = call;
  // Both functions take the same arguments, so one choice serves both buttons. Someone whose
  // password is null completes the account first and carries the answer along.
  const linkTo = person.password === null ? firstAnswerLink : answerLink;
  const when = formatInZone(event.start_time, eventZone(event, team), "EEEE, MMMM d 'at' h:mm a");
  return {
    to: person.email,
    subject: `Are you in for ${event.title}?`,
    text: `${team.name} would like to know whether ${member.player_name || 'you'} will be there on ${when}.`,
    buttons: {
      In: linkTo(call, person, event, member.id, 'in'),
      Out: linkTo(call, person, event, member.id, 'out'),
    },
    link: oneTapLink(club, person, 'team.events.show', { team_token: team.token, eventId: String(event.id) }),
  };
}
