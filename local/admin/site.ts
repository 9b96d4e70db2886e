/*
 * Serves the built admin files under `FILES`, and turns markup into HTML replies and whole pages
 * that load their script and styles from there.
 */
import fastifyStatic from '@fastify/static';
import { FastifyReply } from 'fastify';
import { fileURLToPath } from 'node:url';
import { Service } from '../service';

export const FILES = '/local/admin/files';

export function builtFiles({ app }: Service): void {
  // Resolved from this module's own place, so the working directory of the process doesn't matter.
  const root = fileURLToPath(new URL('../../dist/admin/', import.meta.url));
  // Without `decorateReply: false`, a second registration of this plugin on the same server would
  // fail, as both would add `sendFile` to replies.
  app.register(fastifyStatic, { root, prefix: `${FILES}/`, decorateReply: false });
}

export const sendMarkup = (reply: FastifyReply, markup: string) => reply.type('text/html; charset=utf-8').send(markup);

/** A page with one of our screens. `name` is the name of its script and of its element. */
export const screenPage = (title: string, name: string, head: string): string => `<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <title>${title}</title>
    ${head}
    <link rel="stylesheet" href="${FILES}/styles.css" />
    <script type="module" src="${FILES}/${name}.js"></script>
  </head>
  <body>
    <main class="page stack">
      <h1>${title}</h1>
      <qz-${name}></qz-${name}>
    </main>
  </body>
</html>`;
