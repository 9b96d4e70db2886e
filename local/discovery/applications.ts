/*
 * Takes applications to join a team and lets its managers answer them. Both ways to apply, signed
 * in or not, pass `checkApplication` and end in `apply`, which files a record with state 0, that
 * is, waiting. A manager's answer moves it to 3 if the person is added and to 1 otherwise, and
 * adding also makes a member and sends an invitation. Answered records stay in the team's file.
 */
import type { PendingMembership, TeamApplication } from '../../src/app/discovery/team-application-repository';
import type { ApplicationResponse } from '../../src/app/team/members/membership-repository';
import type { Position } from '../../src/app/team/team';
import { Club, Person, TeamFile } from '../club';
import { findByEmail } from '../identity/accounts';
import { completionLink } from '../identity/mail';
import { newPerson } from '../identity/new-person';
import { refuse, requireFields } from '../refusal';
import { invite } from '../roster/accounts';
import { playerGroups } from '../roster/classes';
import { whole } from '../roster/memberships';
import { member } from '../roster/new-member';
import { Service, ownMemberships } from '../service';

/** People who want to join, and what the team's managers answer them. */
export function applicationRoutes(service: Service): void {
  const team = '/api/v1/teams/:team';
  service.visitor('GET', `${team}/player_groups`, () => playerGroups.map(({ name }) => ({ name })));

  service.signedIn('POST', `${team}/applications`, ({ person, body, ...call }) => {
    checkApplication(body);
    return apply(call.club, service.fileOf(call), person, body);
  });
  service.open('POST', `${team}/applications/anonymous`, ({ body, ...call }) => {
    const { name, email, has_accepted_user_agreement } = body as TeamApplication;
    // Each field holds its message if the check fails and `false` if it passes. A missing address
    // fails as well.
    requireFields({
      email: !email?.includes('@') && 'Please give your e-mail address.',
      has_accepted_user_agreement: !has_accepted_user_agreement && 'Please accept the user agreement.',
    });
    checkApplication(body);
    const file = service.fileOf(call);
    // An address that has an account is used as it is. `welcome` makes an account only after all
    // checks of the input, so a refused form leaves no person behind.
    return apply(call.club, file, findByEmail(call.club, email) ?? welcome(call.club, name, email), body);
  });

  service.manager('QUERY', '/api/v1/team/:team/pendingmemberships', ({ applications }) => applications);
  service.manager('PUT', `${team}/applications`, (call) => {
    const { club, applications, members } = call;
    const { id, name, jersey, response, ...answer } = call.body as ApplicationResponse;
    // Only a waiting application is found, so a second answer gets a 409 and can't add the person
    // twice.
    const application = applications.find((one) => one.id === id && one.state === 0);
    const person = club.people.find((one) => one.id === application?.user.id);
    if (!application || !person) throw refuse(409, 'This application has been answered.');
    // Set before the early return, because a declined application needs its new state too.
    application.state = response === 'add' ? 3 : 1;
    if (response !== 'add') return { status: true };
    // The name and jersey come from the manager's answer, not from the application. A position
    // left out becomes "Any Position".
    const added = member(club.nextId(), person, {
      status: answer.status,
      player_name: name,
      player_jersey_number: jersey ?? '',
      primary_position: answer.primaryPosition ?? 'Any Position',
      secondary_position: answer.secondaryPosition ?? 'Any Position',
    });
    members.push(added);
    invite(club, person, call.team);
    return whole(call, added);
  });
}

function checkApplication({ name, message }: TeamApplication): void {
  // A message of 150 characters passes and one of 151 doesn't; a missing one counts as empty. An
  // empty name is refused.
  requireFields({
    name: !name && 'Please give your name.',
    message: (message ?? '').length > 150 && 'The message has at most 150 characters.',
  });
}

/** An applicant without an account gets one, and the way to complete it. */
function welcome(club: Club, name: string, email: string): Person {
  const person = newPerson(club, name, email);
  // Put at the front, so the newest mail comes first.
  club.mail.unshift({
    to: email,
    subject: 'Please verify your account',
    text: `Thank you for applying, ${name}! Open this link to complete your account and to follow your application.`,
    link: completionLink(club, person, {}),
  });
  return person;
}

function apply(club: Club, file: TeamFile, person: Person, sent: TeamApplication): PendingMembership {
  const { name, message, position, player_group } = sent;
  // Only a waiting application stands in the way. Someone who was declined, or who withdrew, may
  // apply again.
  const isKnown = file.applications.some(({ state, user }) => state === 0 && user.id === person.id);
  if (isKnown) throw refuse(409, 'You have applied to this team already.');
  if (ownMemberships(file, person).length > 0) throw refuse(409, 'You are on this team already.');
  // The position arrives as the JSON text of an object, of which only the name is kept:
  // `{"name":"Goalie"}` gives "Goalie".
  const wanted = position ? (JSON.parse(position) as Position).name : 'Any Position';
  // The player group's name is translated to its status; a missing or unknown group gives 1.
  const application: PendingMembership = {
    id: club.nextId(),
    name,
    state: 0,
    status: playerGroups.find((group) => group.name === player_group)?.status ?? 1,
    message,
    position: wanted,
    user: { id: person.id, email: person.email },
    positions: [{ name: wanted, priority: 0 }],
  };
  file.applications.push(application);
  return application;
}
