import fastifyStatic from '@fastify/static';
import { readFile } from 'node:fs/promises';
import { phonePage } from '../../scripts/phone-package';
import { oAuthClient } from '../identity/tokens';
import { Service } from '../service';

/** The phone app, to be tried out in a browser: the same client over stand-ins for what a phone gives it. */
export function phoneApp({ app, client }: Service): void {
  const page = async () => phonePage(await client.html(), client.settings());
  const read = (file: string) => readFile(new URL(file, import.meta.url), 'utf8');
  app.get('/phone/index.html', async (_, reply) => reply.type('text/html').send(await page()));
  app.get('/phone/cordova.js', async (_, reply) => {
    const parts = [await read('../identity/social-network-sdk.js'), await read('plugins.js')];
    return reply
      .type('text/javascript')
      .send([`window.oAuthClient = ${JSON.stringify(oAuthClient)};`, ...parts].join('\n'));
  });
  const files = { index: false, decorateReply: false, preCompressed: true } as const;
  app.register(fastifyStatic, { ...files, prefix: '/phone/4.7.0/', root: `${client.folder}/content/4.7.0` });
  app.register(fastifyStatic, { ...files, prefix: '/phone/', root: client.folder });
}
