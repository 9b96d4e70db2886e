/*
 * Serves an index page at `/local` with a link to each address in `places`. The links are built
 * once, when the route is registered, and a new page appears there once it is added to `places`.
 */
import { Service } from '../service';
import { page } from './page';

const places = {
  '/local/mail': 'The e-mails and text messages it would send',
  '/local/outside-client': "An application that asks for access to people's accounts",
  '/local/social-network': 'The social network, which can be kept from loading',
  '/phone/index.html': 'The client as a phone app',
};

/** Leads to all that stands around the service here: nothing else does. */
export function surroundings({ app }: Service): void {
  const links = Object.entries(places).map(([address, name]) => `<p><a href="${address}">${name}</a></p>`);
  app.get('/local', (_, reply) => reply.type('text/html').send(page('Around the local service', links.join(''))));
}
