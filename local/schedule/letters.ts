import type { Answer } from '../../src/app/attendance/attendance';
import type { Membership } from '../../src/app/roster/membership';
import type { TeamEvent } from '../../src/app/schedule/event';
import type { Club, Person, TeamFile } from '../club';
import { oneTapLink } from '../identity/one-tap-links';

type Team = TeamFile & { club: Club };

export function tellTeam(call: Team, subject: string, text = `${call.team.name}: ${subject}.`): void {
  const members = call.members.filter(({ status }) => status !== 0 && status !== 3);
  tell(call, members, subject, text);
}

export function tell({ club }: Team, members: Membership[], subject: string, text: string): void {
  for (const { email } of members.flatMap(({ users }) => users ?? [])) club.mail.unshift({ to: email, subject, text });
}

/** A tap on it says for a member whether they will be there. */
export function answerLink(
  { club, team }: Team,
  person: Person,
  event: TeamEvent,
  member: number,
  resp: Answer,
): string {
  const answer = { team_token: team.token, eventId: String(event.id), m: String(member), u: String(person.id), resp };
  return oneTapLink(club, person, 'team.events.show', answer);
}

/** Asks whether they will come; the link opens the event. */
export function inviteTo({ club, team }: Team, { id, title }: TeamEvent, members: Membership[]): void {
  const invited = new Set(members.flatMap(({ users }) => (users ?? []).map((user) => user.id)));
  for (const person of club.people.filter((one) => invited.has(one.id))) {
    club.mail.unshift({
      to: person.email,
      subject: `Are you in for ${title}?`,
      text: `${team.name} would like to know whether you will be there.`,
      link: oneTapLink(club, person, 'team.events.show', { team_token: team.token, eventId: String(id) }),
    });
  }
}
