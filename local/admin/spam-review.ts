/*
 * Serves a page with the lists of suspects, and one POST route for each list that takes entries
 * off it. The page gets its data as JSON inside its head, and the routes answer with the list that
 * is left.
 */
import { oAuthClient } from '../identity/tokens';
import { refuse } from '../refusal';
import { Service } from '../service';
import { screenPage, sendMarkup } from './site';

/**
 * Sent to the page as data, and also the measure of which actions the POST routes accept.
 */
const LISTS = {
  teams: {
    columns: { name: 'Team', description: 'Description', owner: 'Made by' },
    actions: { approve: 'Not Spam', delete: 'Delete', ban: 'Ban Owner' },
  },
  events: {
    columns: { title: 'Event', team: 'Team', invited: 'Invited' },
    actions: { approve: 'Not Spam', delete: 'Delete' },
  },
};

/**
 * The real site is for staff only; here anyone who is signed in may use it. Any action takes a suspect off the list.
 */
export function spamReview(service: Service): void {
  // Held once for all requests. The routes replace the lists inside this object, so the page shows
  // the current ones as long as the object itself stays the same.
  const { suspects } = service.club;

  service.app.get('/local/admin/spam', (_, reply) => {
    const data = {
      teams: { ...LISTS.teams, entries: suspects.teams },
      events: { ...LISTS.events, entries: suspects.events },
    };
    // Escaping "<" keeps a text such as "</script>" in an entry from ending the element early.
    // JSON reads the escape back as "<".
    const head = `<link id="baseURL" href="" />
    <meta id="api_version" content="1.0.5" />
    <meta id="oAuthClientId" content="${oAuthClient.id}" />
    <meta id="oAuthClientSecret" content="${oAuthClient.secret}" />
    <script type="application/json" id="spam-review-data">${JSON.stringify(data).replaceAll('<', '\\u003c')}</script>`;
    return sendMarkup(reply, screenPage('Spam Review', 'spam-review', head));
  });

  for (const [list, path] of [
    ['teams', 'spamteam'],
    ['events', 'spamevent'],
  ] as const) {
    service.open('POST', `/admin/spam/dashboard/${path}`, ({ body, request }) => {
      if (request.headers.authorization) service.personOf(request);
      // "ban" passes for teams but not for events. `hasOwn` also turns down inherited names such
      // as "toString", and a missing body.
      if (!Object.hasOwn(LISTS[list].actions, body?.action)) throw refuse(400, 'There is no such action.');
      return (suspects[list] = suspects[list].filter(({ id }) => id !== body.id));
    });
  }
}
