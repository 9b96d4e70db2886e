import fastifyStatic from '@fastify/static';
import { readFile } from 'node:fs/promises';
import { fileURLToPath } from 'node:url';
import { phonePage } from '../scripts/phone-package';
import { startPage } from '../scripts/start-page';
import { attendanceRoutes } from './attendances';
import { dutyRoutes } from './duties';
import { exampleClub } from './example-club';
import { addCrowd } from './example/members';
import { identityRoutes } from './identity/routes';
import { oAuthClient } from './identity/tokens';
import { leagueRoutes } from './leagues';
import { paymentRoutes } from './payments';
import { pictureRoutes } from './pictures';
import { mapsServiceRoutes } from './places/maps-service';
import { phoneApp } from './phone/app';
import { reportRoutes } from './reports';
import { rosterRoutes } from './roster/routes';
import { scheduleRoutes } from './schedule/routes';
import { Service } from './service';
import { statRoutes } from './stats';
import { teamRoutes } from './team/routes';

const client = fileURLToPath(new URL('../dist/client/', import.meta.url));

const areas: ((service: Service) => void)[] = [
  // One a line, by name.
  attendanceRoutes,
  dutyRoutes,
  identityRoutes,
  leagueRoutes,
  mapsServiceRoutes,
  paymentRoutes,
  pictureRoutes,
  reportRoutes,
  rosterRoutes,
  scheduleRoutes,
  statRoutes,
  teamRoutes,
];

export interface Running {
  address: string;
  service: Service;
  stop(): Promise<void>;
}

/**
 * Starts the local service with the example club; it also serves the built client. Port 0 takes any free one.
 * The club's first team can be given more members, to see how the client bears it.
 */
export async function startService({
  port = 0,
  clientFiles = client,
  settings = {} as Record<string, string>,
  members = 0,
} = {}): Promise<Running> {
  const service = new Service(exampleClub());
  addCrowd(service.club, members);
  for (const addRoutes of areas) addRoutes(service);

  let address = '';
  const html = () => readFile(`${clientFiles}/index.html`, 'utf8');
  const deployment = () => ({
    baseURL: address,
    domainName: address,
    mapsURL: address,
    facebookSDKURL: `${address}/local/social-network.js`,
    facebookAppId: 'local',
    env: 'dev',
    mixpanel_tracker: 'local',
    productAnalyticsURL: `${address}/local/analytics`,
    webAnalyticsURL: `${address}/local/pages`,
    webAnalyticsProperty: 'local',
    crashReportsURL: address.replace('//', '//local@') + '/local/1',
    ...settings,
  });
  const page = async () =>
    startPage(await html(), { oAuthClientId: oAuthClient.id, oAuthClientSecret: oAuthClient.secret, ...deployment() });
  await phoneApp(service.app, clientFiles, async () => phonePage(await html(), deployment()));
  await service.app.register(fastifyStatic, { root: clientFiles, index: false, preCompressed: true });
  service.app.get('/', async (_, reply) => reply.type('text/html').send(await page()));
  service.app.setNotFoundHandler(async (request, reply) => {
    // Every address that isn't a file is one of the client's own.
    const isPage =
      request.method === 'GET' &&
      !/^\/(api|content|static|local|phone)\/|\.(css|ico|js|map|png|svg|txt|woff2)$/.test(request.url.split('?')[0]);
    return isPage
      ? reply.type('text/html').send(await page())
      : reply.code(404).send({ error: { message: 'Not found' } });
  });

  address = await service.app.listen({ port, host: '127.0.0.1' });
  return { address, service, stop: () => service.app.close() };
}
