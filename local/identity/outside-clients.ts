/*
 * Plays both sides of a request for access: the page of an outside application, and the service's
 * routes that examine and answer it. The page links to the authorization form with the
 * application's id, its own address, a state and a scope. The GET route checks these and returns
 * what the form shows; the POST route checks them again and returns the address to go back to.
 * That is the page once more, which reads the outcome from its query.
 */
import { randomUUID } from 'node:crypto';
import { page, text } from '../page';
import { refuse } from '../refusal';
import { Call, Service } from '../service';

const client = {
  id: 'Rink Calendar',
  /** A PNG in Base64. */
  image:
    'iVBORw0KGgoAAAANSUhEUgAAACAAAAAgCAMAAABEpIrGAAAACVBMVEUAAAAeWqD///+FyWJWAAAAAXRSTlMAQObYZgAAAHJJREFUeNrVk9sOgC' +
    'AMQyn//9FKQFxnofroElhCTxZ2K+WD4bRa271SJyAYZABaDwCkHgEonQCI+N0SkeWIcILtvR9ONuoY10VwgPuTFIJ0TFcfgPZ/A0yam0LZUr9t' +
    '1qbddmD8yPmh9WPvF8evnl/elR1diQOREA+aLQAAAABJRU5ErkJggg==',
};

/** Other applications that ask for access to a person's account. There is one to try. */
export function outsideClientRoutes(service: Service): void {
  const ownPage = ({ request }: Pick<Call, 'request'>) => `${request.protocol}://${request.host}/local/outside-client`;

  // Both routes call this, because the POST brings its values anew in the body.
  function check(call: Call, asked: Record<string, string>): void {
    if (asked.client_id !== client.id) throw refuse(409, 'This application is not known.');
    if (asked.redirect_uri !== ownPage(call)) throw refuse(409, 'The redirect address is not that of the application.');
    if (asked.response_type !== 'code') throw refuse(409, 'The response type is not supported.');
    if (asked.scope !== 'user') throw refuse(409, 'The scope is not supported.');
  }

  service.open('GET', '/api/v1/identity/insecure/authorize', (call) => {
    check(call, call.query);
    return { client_id: client.id, redirect_uri: call.query.redirect_uri, display_image: client.image };
  });

  service.signedIn('POST', '/api/v1/identity/authorize', (call) => {
    check(call, call.body);
    const { allow, redirect_uri, state } = call.body;
    // The state goes back unchanged beside the outcome: with `rink-7`, consent gives
    // `code=…&state=rink-7` and refusal gives `error=access_denied&state=rink-7`.
    const answer = new URLSearchParams({ ...(allow ? { code: randomUUID() } : { error: 'access_denied' }), state });
    return { redirect: `${redirect_uri}?${answer}` };
  });

  service.app.get<{ Querystring: Record<string, string> }>('/local/outside-client', (request, reply) => {
    const ask = new URLSearchParams({
      client_id: client.id,
      redirect_uri: ownPage({ request }),
      response_type: 'code',
      state: 'rink-7',
      scope: 'user',
    });
    const link = `<p><a href="/oauth/authorize?${text(String(ask))}">Connect to Vantreo Zave</a></p>`;
    return reply.type('text/html').send(page(client.id, `<p>${outcomeOf(request.query)}</p>${link}`));
  });
}

function outcomeOf({ code, error }: Record<string, string>): string {
  if (code) return 'Access was granted.';
  return error ? `Access was refused: ${text(error)}.` : 'No access yet.';
}
