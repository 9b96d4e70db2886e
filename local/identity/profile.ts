/*
 * Lets the signed-in person read and change their own account: main fields, telephone, picture,
 * emergency contacts, notifications, password and phones. The handlers change the person object in
 * the club directly, and several answer with publicRecord. Changing the e-mail address or
 * telephone number withdraws its verification and sends a new code through club.mail. That code
 * waits in activationCodes or telephoneCodes until it is used or replaced.
 */
import { randomInt } from 'node:crypto';
import type { EmergencyContact } from '../../src/app/identity/user';
import { birthdayProblem } from '../../src/app/roster/own-cards/birthday-problem';
import { Club, Person } from '../club';
import { keepPicture } from '../pictures/pictures';
import { ownListRoutes } from '../record-routes';
import { refuse, requireFields } from '../refusal';
import { missingInContact } from '../roster/member-parts';
import { Service, SignedInCall } from '../service';
import { findByEmail } from './accounts';
import { sendVerification } from './mail';

/**
 * save copies these fields and no others from the request, so a body cannot set `status` or
 * `is_activated`.
 */
const EDITABLE = ['name', 'email', 'telephone', 'gender', 'dob_string'] as const;
const self = '/api/v1/identity/self';

/** What people see and change of their own account. */
export function profileRoutes(service: Service): void {
  service.signedIn('GET', self, ({ person }) => publicRecord(person));
  service.signedIn('POST', '/api/v3/identity/self', save);

  service.signedIn('POST', `${self}/telephone/sendVerification`, ({ club, person }) => {
    if (!person.telephone) throw refuse(409, 'Please add your telephone number first.');
    sendTelephoneCode(club, person);
    return publicRecord(person);
  });
  service.signedIn('POST', `${self}/telephone/verify`, ({ club, person, body }) => {
    // The first test matters when no code is waiting: a request without a code would otherwise
    // compare undefined with undefined and pass.
    const isRight = body.verification_code && club.telephoneCodes.get(person) === body.verification_code;
    requireFields({ verification_code: !isRight && 'This is not the code that was sent.' });
    club.telephoneCodes.delete(person);
    person.has_verified_telephone = true;
    return publicRecord(person);
  });

  service.signedIn('POST', `${self}/avatar`, async (call) => {
    // The path is set once the picture has been kept; if that fails, the earlier picture stays.
    call.person.avatar_file_path = await keepPicture(call, 'avatar');
  });
  service.signedIn('DELETE', `${self}/avatar`, ({ person }) => {
    person.avatar_file_path = '';
  });

  ownListRoutes<EmergencyContact>(service, `${self}/emergency-contacts`, ({ person }) => person.emergency_contacts, {
    checked: (contact) => {
      requireFields(missingInContact(contact));
      // Naming the four fields drops anything else that was sent with the contact.
      const { id, name, telephone, relationship } = contact;
      return { id, name, telephone, relationship };
    },
  });

  service.signedIn('GET', `${self}/notification-settings`, ({ person }) => person.user_notification_settings);
  service.signedIn('POST', `${self}/notification-settings`, ({ person, body }) => {
    // A partial body is enough: `{ should_receive_sms: true }` switches that one and keeps the
    // others. The check below covers the merged result before it is stored.
    const stored = { ...person.user_notification_settings, ...body };
    if (Object.values(stored).some((isOn) => typeof isOn !== 'boolean')) throw refuse(400, 'Settings are on or off.');
    return (person.user_notification_settings = stored);
  });

  service.signedIn('POST', '/api/v1/identity/password/change', changePassword);

  const devices = `${self}/notifications/device_tokens`;
  service.signedIn('POST', devices, ({ club, person, body: { device_token, type } }) => {
    if (!device_token || !type) throw refuse(400, 'The device or its type is missing.');
    // A phone belongs to the person who signed in on it last.
    club.devices = club.devices.filter((one) => one.device_token !== device_token);
    club.devices.push({ person, device_token, type });
  });
  service.signedIn('DELETE', devices, ({ club, person, query }) => {
    // Both must match, so signing out cannot remove a phone that has since passed to someone else.
    club.devices = club.devices.filter((one) => one.person !== person || one.device_token !== query['device_token']);
  });
}

/**
 * The contacts and subscriptions have routes of their own. Any field added to Person appears in
 * these answers unless it is taken out here as well.
 */
function publicRecord({ password, emergency_contacts, subscriptions, ...record }: Person) {
  return record;
}

/** A new address or number must be verified, and not by a code that was sent to the old one. */
function save({ club, person, body }: SignedInCall) {
  // The old values are read before the loop below overwrites them; the comparisons after it depend
  // on that.
  const { email, telephone } = person;
  const holder = findByEmail(club, body.email);
  requireFields({
    name: !body.name && 'Please enter your name.',
    email: !/^\S+@\S+$/.test(body.email)
      ? 'Please enter a valid e-mail address.'
      : holder && holder !== person && 'Email is already in use.',
    dob_string: body.dob_string && birthdayProblem(body.dob_string),
  });
  // A field that is missing or null keeps its value, while an empty string replaces it. So a
  // telephone can be cleared, and then no code is sent.
  for (const field of EDITABLE) person[field] = body[field] ?? person[field];
  if (person.email !== email) {
    Object.assign(person, { is_activated: false, activated_at: null });
    // This must come before sendVerification, which adds a new code for the same person that the
    // loop would delete too.
    for (const [code, owner] of club.activationCodes) if (owner === person) club.activationCodes.delete(code);
    sendVerification(club, person);
  }
  if (person.telephone !== telephone) {
    person.has_verified_telephone = false;
    club.telephoneCodes.delete(person);
    if (person.telephone) sendTelephoneCode(club, person);
  }
  return publicRecord(person);
}

function sendTelephoneCode(club: Club, person: Person): void {
  // The upper bound is exclusive, so codes run from 100000 to 999999: six digits, with no leading
  // zero to lose.
  const code = String(randomInt(100_000, 1_000_000));
  // Setting the code replaces the one before, so an older message no longer verifies the number.
  club.telephoneCodes.set(person, code);
  club.mail.unshift({
    to: person.telephone ?? '',
    subject: 'Verify your telephone',
    text: `Your verification code is ${code}.`,
  });
}

/**
 * Takes either the current password or a reset code as proof. If a code is sent, the current
 * password is not asked for, but the code must belong to the person who is signed in.
 */
function changePassword({ club, person, body }: SignedInCall): void {
  const { current, resetCode, new: password, confirm } = body;
  const hasCode = resetCode !== undefined;
  requireFields({
    current: !hasCode && current !== person.password && 'This is not your current password.',
    resetCode: hasCode && club.resetCodes.get(resetCode) !== person && 'This reset code is not valid.',
    new: !(password?.length >= 8) && 'The password is too short.',
    confirm: password !== confirm && 'The passwords do not match.',
  });
  // Those who were invited may come this way, too.
  Object.assign(person, { password, status: 1 });
  // Deleting the code after the change makes it serve once. Without a code this does nothing.
  club.resetCodes.delete(resetCode);
}
