/*
 * Serves the network's script and a page that switches it off and on, and turns the access tokens
 * which that script hands out into people of the club. The switch is a variable that both routes
 * share.
 */
import { readFileSync } from 'node:fs';
import { Club, Person } from '../club';
import { page } from '../page';
import { refuse } from '../refusal';
import { Service } from '../service';
import { findByEmail } from './accounts';
import { newPerson } from './new-person';

const sdk = readFileSync(new URL('social-network-sdk.js', import.meta.url));

/** Stands in for the social network: its script, and a page where that can be kept from loading. */
export function socialNetwork({ app }: Service): void {
  let isBlocked = false;
  app.get('/local/social-network.js', (_, reply) =>
    isBlocked ? reply.code(404).send() : reply.type('text/javascript').send(sdk),
  );
  app.get<{ Querystring: { blocked?: string } }>('/local/social-network', ({ query }, reply) => {
    // Every visit sets the switch: opening the page without `blocked=yes` lets the script load
    // again.
    isBlocked = query.blocked === 'yes';
    const other = isBlocked ? '<a href="?">Let it load</a>' : '<a href="?blocked=yes">Keep it from loading</a>';
    const state = `<p>Its script ${isBlocked ? 'does not load, as with a blocker' : 'loads'}. ${other}</p>`;
    return reply.type('text/html').send(page('The social network', state));
  });
}

/** The network's access tokens hold its members' names and addresses here. */
export function personOfSocialNetwork(club: Club, accessToken = ''): Person {
  const [, name, email] = /^member of the network: (.+) <(.+)>$/.exec(accessToken) ?? [];
  if (!name || !email) throw refuse(401, 'The social network does not know this person.');
  const known = findByEmail(club, email);
  // Someone unknown gets an account that is already activated; a known person's activation stays
  // as it was.
  const person = known ?? Object.assign(newPerson(club, name, email), { is_activated: true });
  person.is_facebook_connected = true;
  return person;
}
