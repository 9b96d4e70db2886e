import { Club } from '../club';
import { newPerson } from '../identity/accounts';
import { oneTapLink } from '../identity/one-tap-links';
import { member } from './members';

/** Somebody who has been asked to join a team and still has to complete their account. */
export function addInvitations(club: Club): void {
  const [herons] = club.teams;
  const jordan = newPerson(club, 'Jordan Ellis', 'jordan@example.com');
  herons?.members.push(member(104, jordan));
  club.mail.unshift({
    to: jordan.email,
    subject: `Join ${herons?.team.name}`,
    text: 'Morgan Reyes has added you to the team. Complete your account to see its schedule and to say if you are in.',
    link: oneTapLink(club, jordan, 'register', { team_token: herons?.team.token ?? '' }),
  });
}
