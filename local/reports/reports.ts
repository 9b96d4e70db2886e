import { FastifyInstance } from 'fastify';
import { Service } from '../service';

/** What the client told the analytics and the crash-report service. */
export interface Reported {
  event?: string;
  properties?: Record<string, unknown>;
  $set?: Record<string, unknown>;
  $set_once?: Record<string, unknown>;
  page?: Record<string, string>;
  crash?: unknown;
}

const idOf = ({ properties }: Reported) => properties?.['$insert_id'];

/** Stands in for the analytics and the crash-report service, and keeps what the client tells them. */
export function reportRoutes({ app, club }: Service): void {
  app.register(async (outside: FastifyInstance) => {
    outside.removeAllContentTypeParsers();
    outside.addContentTypeParser('*', { parseAs: 'string' }, (_request, body, done) => done(null, body));

    outside.post('/local/analytics/:kind/', ({ body }) => {
      const said = new URLSearchParams(String(body)).get('data') ?? '[]';
      const news = [JSON.parse(said)].flat() as Reported[];
      // The next page sends again what a page sent as it closed.
      const known = new Set(club.reported.map(idOf));
      club.reported.push(...news.filter((one) => !one.event || !known.has(idOf(one))));
      return 1;
    });
    outside.post('/local/pages', ({ body }) => {
      club.reported.push({ page: Object.fromEntries(new URLSearchParams(String(body))) });
      return {};
    });
    outside.post('/local/api/:project/envelope/', ({ body }) => {
      const crash = String(body).split('\n')[2];
      club.reported.push({ crash: JSON.parse(crash) });
      return {};
    });
  });
}
