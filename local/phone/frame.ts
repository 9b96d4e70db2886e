import { readFile } from 'node:fs/promises';
import { text } from '../page';
import { Service } from '../service';
import { exampleNotes } from './notes';

/** The phone app in a frame, beside the switches for what happens to a phone. */
export function phoneFrame({ app, club }: Service): void {
  app.get('/local/phone', async (_, reply) => {
    const buttons = exampleNotes(club.teams[0]).map(
      (note) => `<button value="${text(JSON.stringify(note))}">${note.additionalData.type}</button>`,
    );
    const page = await readFile(new URL('frame.html', import.meta.url), 'utf8');
    return reply.type('text/html').send(page.replace('<!-- notes -->', () => buttons.join('')));
  });
}
