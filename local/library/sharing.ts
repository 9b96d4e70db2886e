import { page, text } from '../page';
import { Service } from '../service';

export const TWEETS = '/local/tweets';

export function sharingPages({ app }: Service): void {
  // Shared addresses begin with the content's address, whose server leads on to the page.
  app.get('/content/vantreo/*', ({ url }, reply) => reply.redirect(url.slice('/content'.length)));

  app.get<{ Querystring: Record<string, string> }>(`${TWEETS}/intent/tweet`, ({ query }, reply) => {
    const tweet = text(`${query['text']} ${query['url']} via @${query['via']}`);
    return reply.type('text/html').send(page('This would be tweeted', `<article>${tweet}</article>`));
  });
}
