/*
 * Serves the library's files under one address prefix: clips from a folder, and pictures and PDF
 * documents that are drawn anew for each request. The id in the address is looked up in the club's
 * catalogue, and the result goes to the drawing functions. The records build their links from the
 * same prefix and names, so a changed route needs a change there too.
 */
import fastifyStatic from '@fastify/static';
import { readdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { Service } from '../service';
import { Drill, drillOf, planOf } from './catalogue';
import { picture } from './drawing/picture';
import { sheets } from './drawing/sheets';

export const FILES = '/local/library';

const clipFolder = fileURLToPath(new URL('example/clips', import.meta.url));
/**
 * Read once when the module loads, so a clip added later counts only after a restart.
 */
const clips = readdirSync(clipFolder);

/** The other drills are sheets. The README in that folder says where the clips come from. */
export const hasClip = ({ src_id }: Drill): boolean => clips.includes(`${src_id}.mp4`);

interface Named {
  Params: { id: string };
}

/** Where the library's pictures, videos and documents would lie. */
export function libraryFiles({ app, club }: Service): void {
  app.register(fastifyStatic, { root: clipFolder, prefix: `${FILES}/clips/`, decorateReply: false });
  for (const [name, width, height] of [
    ['small', 800, 600],
    ['large', 1280, 720],
  ] as const) {
    app.get<Named>(`${FILES}/${name}/:id.svg`, ({ params }, reply) =>
      reply
        .type('image/svg+xml')
        .header('Cache-Control', 'max-age=600')
        .send(picture(drillOf(club, params.id), width, height)),
    );
  }
  app.get<Named>(`${FILES}/sheets/:id.pdf`, ({ params }, reply) =>
    reply.type('application/pdf').send(sheets('Vantreo Training', [drillOf(club, params.id)])),
  );
  app.get<Named>(`${FILES}/plans/:id.pdf`, ({ params }, reply) => {
    const { title, theme, time, setup, drills } = planOf(club, params.id);
    // Setup drills come before the main ones, as on the practice day.
    return reply.type('application/pdf').send(sheets(`${title}: ${theme} (${time})`, [...setup, ...drills]));
  });
}
