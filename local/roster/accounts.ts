import { UserStatuses } from '../../src/app/identity/user';
import type { MembershipUser } from '../../src/app/team/members/membership';
import type { Team } from '../../src/app/team/team';
import { Club, Person } from '../club';
import { completionLink } from '../identity/mail';
import { oneTapLink } from '../identity/one-tap-links';
import { refuseFields } from '../refusal';

/** The part of a person's account that managers see. */
export function accountOf(person: Person): MembershipUser {
  const { id, email, name, telephone, is_activated, status, dob_string, avatar_file_path, emergency_contacts } = person;
  const should_receive_sms_notifications = person.user_notification_settings?.should_receive_sms ?? false;
  return {
    id,
    email,
    name,
    telephone,
    // Undefined for people who were invited and haven't come yet.
    is_activated: status === UserStatuses.NEW ? null : is_activated,
    status,
    dob_string,
    avatar_file_path,
    emergency_contacts: emergency_contacts?.length ? emergency_contacts : null,
    should_receive_sms_notifications,
  };
}

export function checkedEmail(sent: unknown): string {
  const email = String(sent ?? '').trim();
  if (!/^\S+@\S+\.\S+$/.test(email)) throw refuseFields({ email: 'This is not an e-mail address.' });
  return email;
}

/** Invites a person to a team. Without an account, they are led to the form that completes it. */
export function invite(club: Club, person: Person, { name, token }: Team): void {
  const isNew = person.password === null;
  club.mail.unshift({
    to: person.email,
    subject: `Join ${name}`,
    text: 'You have been added to the team. Open this link to see its schedule and to say if you are in.',
    link: isNew
      ? completionLink(club, person, { team_token: token })
      : oneTapLink(club, person, 'team.dashboard', { team_token: token }),
  });
}
