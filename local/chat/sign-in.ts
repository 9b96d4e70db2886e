/*
 * Plays the part of the sign-in service for the chat library. A signed-in person fetches a custom
 * token, trades it for an id token and a refresh token, and later renews both with the latter.
 * Nothing is remembered between the requests: `bearerOf` reads the person's id from the token
 * itself.
 */
import { FastifyRequest } from 'fastify';
import { refuse } from '../refusal';
import { Service } from '../service';
import { LIFETIME, personOf, tokenFor } from './tokens';

export const API_KEY = 'local';

/** The service's token for the database, and the three requests by which the library signs in and stays so. */
export function chatSignInRoutes(service: Service): void {
  const { app, club } = service;
  service.signedIn('GET', '/api/v1/firebase/jwt', ({ person }) => ({
    token: tokenFor(club, 'custom', String(person.id)),
    url: `${app.listeningOrigin}?ns=chat`,
  }));

  // The kind must match too, so an id token can't be used for a renewal; that fails with
  // `INVALID_REFRESH_TOKEN`.
  function bearerOf({ query, body }: FastifyRequest, kind: keyof typeof LIFETIME, field: string): string {
    if ((query as Record<string, string>)['key'] !== API_KEY) throw refuse(400, 'API_KEY_INVALID');
    const uid = personOf(club, kind, (body as Record<string, unknown> | undefined)?.[field]);
    if (!uid) throw refuse(400, `INVALID_${kind.toUpperCase()}_TOKEN`);
    return uid;
  }

  // Fastify reads a double colon as a plain one; a single colon would start a parameter.
  const accounts = '/identitytoolkit.googleapis.com/v1/accounts::';
  const expiresIn = String(LIFETIME.id);
  app.post(`${accounts}signInWithCustomToken`, async (request) => {
    const uid = bearerOf(request, 'custom', 'token');
    return { idToken: tokenFor(club, 'id', uid), refreshToken: tokenFor(club, 'refresh', uid), expiresIn };
  });
  app.post(`${accounts}lookup`, async (request) => ({ users: [{ localId: bearerOf(request, 'id', 'idToken') }] }));
  // `register` gives the renewal a scope of its own, so the other routes keep their JSON parser.
  app.register(async (renewal) => {
    renewal.removeAllContentTypeParsers();
    // Turns the form into an object, in which `bearerOf` can look up its field as in a JSON body.
    renewal.addContentTypeParser('*', { parseAs: 'string' }, async (_: FastifyRequest, form: string) =>
      Object.fromEntries(new URLSearchParams(form)),
    );
    renewal.post('/securetoken.googleapis.com/v1/token', async (request) => {
      const uid = bearerOf(request, 'refresh', 'refresh_token');
      const [access_token, refresh_token] = [tokenFor(club, 'id', uid), tokenFor(club, 'refresh', uid)];
      return { access_token, refresh_token, expires_in: expiresIn };
    });
  });
}
