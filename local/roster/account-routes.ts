/*
 * Lets managers list, add and remove the accounts that share a membership, and lets verification
 * mails be sent again. Adding reuses the account with that address or creates one, links it to the
 * member and then sends an invitation. Through these routes, a membership can't lose its last
 * account.
 */
import { findByEmail } from '../identity/accounts';
import { sendVerification } from '../identity/mail';
import { newPerson } from '../identity/new-person';
import { refuse, refuseFields } from '../refusal';
import { Service } from '../service';
import { accountOf, checkedEmail, invite } from './accounts';
import { memberOf, memberToChange } from './memberships';

export function accountRoutes(service: Service): void {
  const users = '/api/v1/team/:team/memberships/:member/users';

  service.manager('GET', users, (call) => memberOf(call).users);
  service.manager('POST', users, (call) => {
    const member = memberOf(call);
    const email = checkedEmail(call.body.email);
    const person = findByEmail(call.club, email) ?? newPerson(call.club, '', email);
    // Checked before anything is linked or mailed, so a repeated request sends no second
    // invitation.
    if (member.users?.some(({ id }) => id === person.id)) {
      throw refuseFields({ email: 'This account already shares the membership.' });
    }
    member.users = [...(member.users ?? []), accountOf(person)];
    invite(call.club, person, call.team);
    return accountOf(person);
  });
  service.manager('DELETE', `${users}/:user`, (call) => {
    const member = memberOf(call);
    const others = member.users?.filter(({ id }) => id !== Number(call.params['user'])) ?? [];
    // Also refuses when the membership has no accounts at all. An unknown user id passes if others
    // remain, and changes nothing.
    if (others.length === 0) throw refuse(409, 'A membership keeps at least one account.');
    member.users = others;
  });

  for (const path of ['verify_email', 'verify_email/:user']) {
    service.member('GET', `/api/v1/team/:team/memberships/:member/${path}`, (call) => {
      const wanted = memberToChange(call).users?.map(({ id }) => id) ?? [];
      // Without a user in the path, all accounts of the membership are meant; a user who isn't
      // among them gives an empty list.
      const ids = call.params['user'] ? wanted.filter((id) => id === Number(call.params['user'])) : wanted;
      // People who are already activated get no mail.
      const people = call.club.people.filter(({ id, is_activated }) => ids.includes(id) && !is_activated);
      for (const person of people) sendVerification(call.club, person);
    });
  }
}
