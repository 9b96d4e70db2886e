/*
 * Registers a page built from the club's data, and beside it the small endpoints that answer with
 * markup or JSON. The handlers work on one shared `club` object, so an activated person or a
 * widget's stored choice is still there for later requests.
 */
import { page, text } from '../page';
import { Service } from '../service';
import { ADDRESS, accountsPane, sampleMarkup, teamsPane } from './sample-markup';
import { sendMarkup } from './site';

/** A page that uses all the shared scripts, with the answers that they need from the site. */
export function samplePage({ app, club }: Service): void {
  app.get(ADDRESS, (_, reply) => sendMarkup(reply, page('Page Scripts', sampleMarkup(club))));
  app.get(`${ADDRESS}/teams`, (_, reply) => sendMarkup(reply, teamsPane(club)));
  app.get(`${ADDRESS}/accounts`, (_, reply) => sendMarkup(reply, accountsPane(club)));

  app.get<{ Querystring: { event_id?: string } }>(`${ADDRESS}/notification`, ({ query }, reply) =>
    sendMarkup(reply, `<p>The invitations to event <b>${text(query.event_id ?? '')}</b> go out tomorrow.</p>`),
  );

  app.get<{ Params: { id: string } }>(`${ADDRESS}/verify/:id`, async ({ params }) => {
    // The id in the path is text and must become a number to match. An unknown id changes nobody
    // and gives `status: false`.
    const person = club.people.find(({ id }) => id === Number(params.id));
    if (person) Object.assign(person, { is_activated: true, activated_at: new Date().toISOString() });
    return { status: person !== undefined };
  });

  // A nested plugin has its own scope in Fastify, so this form parser holds for the widget route
  // and not for the rest of `app`.
  app.register(async (forms) => {
    forms.addContentTypeParser('application/x-www-form-urlencoded', { parseAs: 'string' }, (_, body, done) =>
      done(null, new URLSearchParams(String(body))),
    );
    forms.post<{ Params: { widget: string }; Body: URLSearchParams }>(
      `${ADDRESS}/widgets/:widget`,
      async ({ params, body }) => {
        if (body.has('texts')) return { status: false, message: 'Text messages need a telephone number.' };
        // Only the field names are kept, not their values: "a=1&b=0" stores ["a", "b"]. This
        // replaces what the widget had before.
        club.switchedOn.set(params.widget, [...body.keys()]);
        return { status: true };
      },
    );
  });
}
