import fastifyStatic from '@fastify/static';
import { FastifyInstance } from 'fastify';
import { readFile } from 'node:fs/promises';
import { oAuthClient } from '../identity/tokens';

/** The phone app, to be tried out in a browser: the same client over stand-ins for what a phone gives it. */
export async function phoneApp(app: FastifyInstance, clientFiles: string, page: () => Promise<string>): Promise<void> {
  const read = (file: string) => readFile(new URL(file, import.meta.url), 'utf8');
  app.get('/phone/index.html', async (_, reply) => reply.type('text/html').send(await page()));
  app.get('/phone/cordova.js', async (_, reply) => {
    const parts = [await read('../identity/social-network-sdk.js'), await read('plugins.js')];
    return reply
      .type('text/javascript')
      .send([`window.oAuthClient = ${JSON.stringify(oAuthClient)};`, ...parts].join('\n'));
  });
  const files = { index: false, decorateReply: false, preCompressed: true } as const;
  await app.register(fastifyStatic, { ...files, prefix: '/phone/4.7.0/', root: `${clientFiles}/content/4.7.0` });
  await app.register(fastifyStatic, { ...files, prefix: '/phone/', root: clientFiles });
}
