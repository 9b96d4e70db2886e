import fastifyStatic from '@fastify/static';
import { phonePage } from '../../scripts/phone-package';
import { oAuthClient } from '../identity/tokens';
import { Service } from '../service';
import { cordovaScripts, nativeSide } from './scripts';

const preferences = { oauthclientid: oAuthClient.id, oauthclientsecret: oAuthClient.secret };

/** The phone app, to be tried out in a browser: the client and Cordova's scripts, over a stand-in of the native side. */
export function phoneApp({ app, client }: Service): void {
  const page = async () => phonePage(await client.html(), { ...client.settings(), env: 'android' });
  app.get('/phone/index.html', async (_, reply) => reply.type('text/html').send(await page()));
  app.get('/phone/cordova.js', (_, reply) =>
    reply.type('text/javascript').send(nativeSide(preferences) + cordovaScripts()),
  );
  const files = { index: false, decorateReply: false, preCompressed: true } as const;
  app.register(fastifyStatic, { ...files, prefix: '/phone/4.7.0/', root: `${client.folder}/content/4.7.0` });
  app.register(fastifyStatic, { ...files, prefix: '/phone/', root: client.folder });
}
