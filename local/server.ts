/*
 * Starts the service on this machine with the example club, adds the routes of all areas and
 * returns its address with a way to stop it.
 */
import { readFile } from 'node:fs/promises';
import { fileURLToPath } from 'node:url';
import { areas } from './areas';
import { clientRoutes } from './client-routes';
import { exampleClub } from './example-club';
import { Service } from './service';
import { surroundings } from './surroundings';

const builtClient = fileURLToPath(new URL('../dist/client/', import.meta.url));

export interface Running {
  address: string;
  service: Service;
  stop(): Promise<void>;
}

/** Starts the local service with the example club; it also serves the built client. Port 0 takes any free one. */
export async function startService({
  port = 0,
  clientFiles = builtClient,
  settings = {} as Record<string, string>,
} = {}): Promise<Running> {
  // Is filled in once the server listens. The settings are a function, so they read the final
  // address, with the port that was really taken.
  let address = '';
  const service = new Service(exampleClub(), {
    folder: clientFiles,
    html: () => readFile(`${clientFiles}/index.html`, 'utf8'),
    settings: () => ({ ...settingsAt(address), ...settings }),
  });
  // Has to happen before listen, since fastify takes no routes afterwards.
  for (const addRoutes of [...areas.flatMap(({ routes }) => routes), surroundings, clientRoutes]) addRoutes(service);

  address = await service.app.listen({ port, host: '127.0.0.1' });
  return { address, service, stop: () => service.app.close() };
}

/**
 * Later areas win over earlier ones; an area without settings adds nothing.
 */
const settingsAt = (address: string): Record<string, string> =>
  Object.assign(
    { baseURL: address, domainName: address, env: 'dev' },
    ...areas.map((area) => area.settings?.(address)),
  );
