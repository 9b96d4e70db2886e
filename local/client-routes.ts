import fastifyStatic from '@fastify/static';
import { startPage } from '../scripts/start-page';
import { oAuthClient } from './identity/tokens';
import { Service } from './service';

/** Gives out the built client, as a web server would. */
export function clientRoutes({ app, client }: Service): void {
  const credentials = { oAuthClientId: oAuthClient.id, oAuthClientSecret: oAuthClient.secret };
  const page = async () => startPage(await client.html(), { ...credentials, ...client.settings() });
  app.register(fastifyStatic, { root: client.folder, index: false, preCompressed: true });
  app.get('/', async (_, reply) => reply.type('text/html').send(await page()));
  app.setNotFoundHandler(async (request, reply) => {
    // Every address that isn't a file is one of the client's own.
    const isPage =
      request.method === 'GET' &&
      !/^\/(api|content|static|local|phone)\/|\.(css|ico|js|map|png|svg|txt|woff2)$/.test(request.url.split('?')[0]);
    return isPage
      ? reply.type('text/html').send(await page())
      : reply.code(404).send({ error: { message: 'Not found' } });
  });
}
