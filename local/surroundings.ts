import { areas } from './areas';
import { page } from './page';
import { Service } from './service';

/** A page with links to everything around the service that people may want to see. No other page links there. */
export function surroundings({ app }: Service): void {
  const links = areas
    .flatMap(({ links = {} }) => Object.entries(links))
    .map(([address, name]) => `<p><a href="${address}">${name}</a></p>`);
  app.get('/local', (_, reply) => reply.type('text/html').send(page('Around the local service', links.join(''))));
}
