import { Club } from '../club';
import { newPerson } from '../identity/new-person';
import { invite } from '../roster/accounts';
import { member } from '../roster/new-member';

/** Somebody who has been asked to join a team and still has to complete their account. */
export function addInvitations(club: Club): void {
  const [herons] = club.teams;
  const jordan = newPerson(club, 'Jordan Ellis', 'jordan@example.com');
  herons.members.push(member(104, jordan));
  invite(club, jordan, herons.team);
}
