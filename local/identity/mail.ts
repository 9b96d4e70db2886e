import { randomUUID } from 'node:crypto';
import { Club, Person } from '../club';
import { Service } from '../service';
import { oneTapLink } from './one-tap-links';
import { page, text } from '../page';

/** The e-mails and text messages that the service would have sent, and the page where a forgotten password is replaced. */
export function mailPages({ app, club }: Service): void {
  app.get('/local/mail', (_, reply) => {
    const letters = club.mail.map(
      (letter) => `<article>
        <h2>${text(letter.subject)}</h2>
        <p>To ${text(letter.to)}</p>
        <p>${text(letter.text)}</p>
        ${letter.link ? `<p><a href="${text(letter.link)}">Open</a></p>` : ''}
      </article>`,
    );
    return reply.type('text/html').send(page('E-mails and text messages', letters.join('') || '<p>None yet.</p>'));
  });

  app.get<{ Querystring: { code: string; password?: string } }>('/local/new-password', ({ query }, reply) => {
    const person = club.resetCodes.get(query.code);
    if (!person) return reply.code(404).send('This link is not valid any more.');
    if (!query.password) {
      const form = `<form>
        <input type="hidden" name="code" value="${text(query.code)}" />
        <label>New password <input type="password" name="password" minlength="8" required autofocus /></label>
        <button>Save</button>
      </form>`;
      return reply.type('text/html').send(page(`New password for ${text(person.name)}`, form));
    }
    club.resetCodes.delete(query.code);
    person.password = query.password;
    return reply.redirect(`/login?email=${encodeURIComponent(person.email)}`);
  });
}

export function sendVerification(club: Club, person: Person): void {
  const activationCode = randomUUID();
  club.activationCodes.set(activationCode, person);
  club.mail.unshift({
    to: person.email,
    subject: 'Please verify your account',
    text: `Welcome, ${person.name}! Open this link to show that the address is yours.`,
    link: oneTapLink(club, person, 'verification', { activationCode }),
  });
}
