import { randomUUID } from 'node:crypto';
import { encodeBase58 } from '../../src/app/core/encoding/base58';
import { Club, Person } from '../club';

/** The path of a link that signs the person in and opens a state of the client. */
export function oneTapLink(club: Club, person: Person, state: string, params: Record<string, string> = {}): string {
  const key = randomUUID();
  club.links.set(key, person);
  const payload = Object.entries({ dst: state, ...params }).map((pair) => pair.join('='));
  return `/vade/${key}?pl=${encodeBase58(Buffer.from(payload.join('&')))}`;
}
