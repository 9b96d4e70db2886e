/*
 * Issues tokens for a password, a refresh token, a one-tap link or a social network account. Each
 * route first checks the calling application, then finds the person, then has newSession store and
 * return a fresh pair of tokens. The sessions lie in club.sessions; renewing removes the old one
 * before the new one is added.
 */
import { randomUUID } from 'node:crypto';
import { Club, Person } from '../club';
import { refuse } from '../refusal';
import { Call, Service } from '../service';
import { findByEmail } from './accounts';
import { personOfSocialNetwork } from './social-network';

/** A session's tokens. Times are in milliseconds. */
export interface Session {
  person: Person;
  accessToken: string;
  refreshToken: string;
  expiresAt: number;
  /** After this time, the refresh token is refused too. */
  endsAt: number;
}

export const oAuthClient = { id: 'local-web', secret: 'local-web-secret' };

/** How long an access token lives, and how long it can be renewed, in seconds. */
const LIFETIME = 3600;
/**
 * 30 days, or 2,592,000 seconds. Each renewal starts them afresh, as newSession counts from the
 * present.
 */
const RENEWABLE = 30 * 24 * 3600;

export function tokenRoutes(service: Service): void {
  const exchange = (path: string, whose: (call: Call) => Person) =>
    service.open('POST', `/api/v1/identity/token${path}`, (call) => {
      // The application is checked before `whose` runs, because that can use up a refresh token or
      // add a person to the club.
      checkClient(call);
      return newSession(call.club, whose(call));
    });

  exchange('', ({ club, body }) =>
    body.grant_type === 'refresh_token' ? renewed(club, body.refresh_token) : withPassword(club, body),
  );
  exchange('/vade', ({ club, body }) => {
    const person = club.links.get(body.sntr);
    if (!person) throw refuse(401, 'This link is not valid.');
    return person;
  });
  exchange('/facebook', ({ club, body }) => personOfSocialNetwork(club, body.access_token));
}

function checkClient({ request }: Call): void {
  const expected = Buffer.from(`${oAuthClient.id}:${oAuthClient.secret}`).toString('base64');
  // HTTP Basic authentication: the header must hold the Base64 form of `id:secret`.
  if (request.headers.authorization !== `Basic ${expected}`) throw refuse(401, 'This application is not known.');
}

function withPassword(club: Club, { username, password }: { username?: string; password?: string }): Person {
  const person = findByEmail(club, username);
  // Invited members have no password yet.
  if (!person?.password || person.password !== password) throw refuse(401, 'Wrong e-mail address or password.');
  return person;
}

/** Each refresh token serves once: the session goes on with a new one. */
function renewed({ sessions }: Club, refreshToken: string): Person {
  const used = sessions.find((session) => session.refreshToken === refreshToken);
  if (!used || used.endsAt <= Date.now()) throw refuse(401, 'The refresh token is not valid.');
  // The array is changed in place, since club.sessions must stay the one that newSession adds to.
  sessions.splice(sessions.indexOf(used), 1);
  return used.person;
}

export function newSession({ sessions }: Club, person: Person) {
  const [accessToken, refreshToken] = [randomUUID(), randomUUID()];
  // The constants are in seconds and the stored times in milliseconds: 3600 becomes 3,600,000 from
  // now, while the answer's `expires_in` stays 3600.
  const [expiresAt, endsAt] = [LIFETIME, RENEWABLE].map((seconds) => Date.now() + seconds * 1000) as [number, number];
  sessions.push({ person, accessToken, refreshToken, expiresAt, endsAt });
  return { access_token: accessToken, expires_in: LIFETIME, refresh_token: refreshToken, token_type: 'bearer' };
}
