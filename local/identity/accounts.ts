/*
 * Handles registration, completing a profile, verifying an e-mail address and asking for a new
 * password. Registering and completing a profile share the same checks and the same last step,
 * which stores the account and decides where the client goes. Codes for activation and for new
 * passwords are kept in maps of the club that lead from a code to its person.
 */
import { randomUUID } from 'node:crypto';
import { Club, Person } from '../club';
import { refuse, requireFields } from '../refusal';
import { Call, Service } from '../service';
import { sendVerification } from './mail';
import { newPerson } from './new-person';
import { oneTapLink } from './one-tap-links';

export function accountRoutes(service: Service): void {
  service.open('POST', '/api/v3/identity/insecure/register', (call) => {
    const { club, body } = call;
    checkProfile(body);
    // Asks for an @ with something on both sides and no spaces: "a@b" passes, "a b@c" doesn't.
    requireFields({ email: !/^\S+@\S+$/.test(body.email) && 'Please enter a valid e-mail address.' });
    // Comes before the person is made, so a refused registration leaves no record behind.
    if (findByEmail(club, body.email)) throw refuse(409, 'Email is already in use.');
    const person = newPerson(club, body.name, body.email);
    return complete(call, person);
  });

  service.signedIn('POST', '/api/v1/identity/onboarding/profile', (call) => {
    checkProfile(call.body);
    return complete(call, call.person);
  });

  service.signedIn('POST', '/api/v1/identity/verify', ({ club, person, body }) => {
    // An unknown code gives undefined and somebody else's code gives another person, so one
    // comparison refuses both.
    if (club.activationCodes.get(body.activationCode) !== person)
      throw refuse(409, 'This activation code is not valid.');
    activate(person);
    return { activated_at: person.activated_at };
  });

  service.signedIn('POST', '/api/v1/identity/send-verification-email', ({ club, person }) => {
    if (person.is_activated) throw refuse(409, 'This account is verified already.');
    sendVerification(club, person);
  });

  service.open('POST', '/api/v1/identity/insecure/reset-password', ({ club, body }) => {
    const person = findByEmail(club, body.email);
    if (!person) throw refuse(409, 'There is no account with this e-mail address.');
    // The first eight characters of a UUID are the ones before its first hyphen, which makes a
    // code short enough to type.
    const code = randomUUID().slice(0, 8);
    club.resetCodes.set(code, person);
    club.mail.unshift({
      to: person.email,
      subject: 'Reset your password',
      text: `Somebody, hopefully you, has asked for a new password. The reset code is ${code}.`,
      link: oneTapLink(club, person, 'user.changePassword', { useCode: 'yes' }),
    });
  });
}

export function findByEmail({ people }: Club, email = ''): Person | undefined {
  return people.find((person) => person.email.toLowerCase() === email.toLowerCase());
}

function activate(person: Person): void {
  person.is_activated = true;
  person.activated_at = new Date().toISOString();
}

function checkProfile(body: Call['body']): void {
  requireFields({
    name: !body.name && 'Please enter your name.',
    password: !(body.password?.length >= 8) && 'The password is too short.',
    confirm_password: body.password !== body.confirm_password && 'The passwords do not match.',
    has_accepted_user_agreement: !body.has_accepted_user_agreement && 'Please accept the user agreement.',
  });
}

/** Stores a completed account, and tells the client where to go next. */
function complete({ club, request, body }: Call, person: Person) {
  // A form without subscriptions counts as one with none chosen, and clears what the person had
  // before.
  const { name, gender, password, subscriptions = [] } = body;
  Object.assign(person, { name, gender: gender ?? '', password, status: 1, has_accepted_user_agreement: true });
  person.subscriptions = subscriptions;
  // Has to come before the next line: someone who arrives with their own activation code is
  // activated here and is sent no verification e-mail.
  if (club.activationCodes.get(body.activation_code) === person) activate(person);
  if (!person.is_activated) sendVerification(club, person);
  // Someone completing their profile from the home screen stays there, so the answer has no
  // redirect. An initial signup gets one even with that destination.
  const isAtHome = !body.isInitialSignup && body.dest === 'user.home';
  if (isAtHome) return { is_activated: person.is_activated };
  const { dest, destParams, oAuthClientDetails } = body;
  // Details of an OAuth client take precedence. The destination is passed on only without them.
  const onwards: Record<string, string> = oAuthClientDetails ? { oAuthClientDetails } : { dest, destParams };
  const link = oneTapLink(club, person, 'registrationComplete', onwards);
  return { is_activated: person.is_activated, redirect: `${request.protocol}://${request.host}${link}` };
}
