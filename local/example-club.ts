import { Club, emptyClub } from './club';
import { addEventLife } from './example/event-life';
import { addEvents } from './example/events';
import { addInvitations, inviteToNextEvent } from './example/invitations';
import { addLeaguesAndFees } from './example/leagues-and-fees';
import { addPersonWithManyTeams } from './example/many-teams';
import { addMembers } from './example/members';
import { examplePeople } from './example/people';
import { addTeamLife } from './example/team-life';
import { exampleTeams } from './example/teams';

/** A believable club, so that every screen has something to show. Nothing that changes in it shows in another one. */
export function exampleClub(): Club {
  const club = { ...emptyClub(), people: examplePeople(), teams: exampleTeams() };
  addMembers(club);
  addPersonWithManyTeams(club);
  addLeaguesAndFees(club);
  addInvitations(club);
  addEvents(club);
  addTeamLife(club);
  addEventLife(club);
  inviteToNextEvent(club);
  const { nextId, ...records } = club;
  return { ...structuredClone(records), nextId };
}
