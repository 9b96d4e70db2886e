import { areas } from './areas';
import { page } from './page';
import { Service } from './service';

/** Leads to all that stands around the service here: nothing else does. */
export function surroundings({ app }: Service): void {
  const links = areas
    .flatMap(({ links = {} }) => Object.entries(links))
    .map(([address, name]) => `<p><a href="${address}">${name}</a></p>`);
  app.get('/local', (_, reply) => reply.type('text/html').send(page('Around the local service', links.join(''))));
}
