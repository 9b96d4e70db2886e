import { createHmac } from 'node:crypto';
import { Club } from '../club';

/** The service gives out a custom token; the sign-in trades it for an id token, which a refresh token renews. */
type Kind = 'custom' | 'id' | 'refresh';

/** In seconds. */
export const LIFETIME: Record<Kind, number> = { custom: 3600, id: 3600, refresh: 30 * 86_400 };

/** A JSON web token: the library reads its times. */
export function tokenFor(club: Club, kind: Kind, uid: string): string {
  const iat = Math.floor(Date.now() / 1000);
  const content = [
    { alg: 'HS256', typ: 'JWT' },
    { kind, sub: uid, iat, exp: iat + LIFETIME[kind] },
  ]
    .map((part) => Buffer.from(JSON.stringify(part)).toString('base64url'))
    .join('.');
  return `${content}.${signature(club, content)}`;
}

/** The id of the token's person; undefined if the token is invalid or of another kind. */
export function personOf(club: Club, kind: Kind, token: unknown): string | undefined {
  const [header, claims, signed] = String(token).split('.');
  if (signed !== signature(club, `${header}.${claims}`)) return undefined;
  const { sub, exp, ...more } = JSON.parse(Buffer.from(claims, 'base64url').toString());
  return more.kind === kind && exp * 1000 > Date.now() ? sub : undefined;
}

const signature = ({ chatSecret }: Club, content: string) =>
  createHmac('sha256', chatSecret).update(content).digest('base64url');
