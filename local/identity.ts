/*
 * Signs people in and tells them who they are. A password or a refresh token is exchanged for a
 * new session, which is kept in the club's list of sessions.
 */
import { randomUUID } from 'node:crypto';
import { Club, Person } from './club';
import { refuse } from './refusal';
import { Service } from './service';

export const oAuthClient = { id: 'local-web', secret: 'local-web-secret' };

/** How long access tokens live, in seconds. */
const LIFETIME = 3600;

export function identityRoutes(service: Service): void {
  service.open('POST', '/api/v1/identity/token', ({ club, body }) => {
    if (body.grant_type === 'refresh_token') {
      const used = club.sessions.find(({ refreshToken }) => refreshToken === body.refresh_token);
      if (!used) throw refuse(401, 'The refresh token is not valid.');
      // A refresh token works once: its session is removed before a new one is made, and the old
      // access token goes with it.
      club.sessions.splice(club.sessions.indexOf(used), 1);
      return newSession(club, used.person);
    }
    const person = club.people.find(({ email }) => email.toLowerCase() === String(body.username).toLowerCase());
    if (!person || person.password !== body.password) throw refuse(401, 'Wrong e-mail address or password.');
    return newSession(club, person);
  });

  service.signedIn('GET', '/api/v1/identity/self', ({ person }) => publicRecord(person));
}

/**
 * The stored expiry is a moment in milliseconds, while the client is told a duration in seconds,
 * hence the factor of 1000.
 */
export function newSession(club: Club, person: Person) {
  const session = {
    person,
    accessToken: randomUUID(),
    refreshToken: randomUUID(),
    expiresAt: Date.now() + LIFETIME * 1000,
  };
  club.sessions.push(session);
  return { access_token: session.accessToken, expires_in: LIFETIME, refresh_token: session.refreshToken };
}

/**
 * Copies the record without its password, and leaves the stored person as it was.
 */
export function publicRecord({ password, ...record }: Person) {
  return record;
}
