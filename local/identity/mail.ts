import { randomUUID } from 'node:crypto';
import { Club, Person } from '../club';
import { page, text } from '../page';
import { Service } from '../service';
import { oneTapLink } from './one-tap-links';

/** The e-mails and text messages that the service would have sent. */
export function mailPages({ app, club }: Service): void {
  app.get('/local/mail', (_, reply) => {
    const letters = club.mail.map(
      (letter) => `<section>
        <article>
          <h2>${text(letter.subject)}</h2>
          <p>To ${text(letter.to)}</p>
          <p>${text(letter.text)}</p>
          <p>${links({ ...letter.buttons, Open: letter.link })}</p>
        </article>
        ${footerFor(club, letter.to)}
      </section>`,
    );
    return reply.type('text/html').send(page('E-mails and text messages', letters.join('') || '<p>None yet.</p>'));
  });
}

/** Every e-mail to someone with an account ends so. Whoever has no password yet is signed in by the link. */
function footerFor(club: Club, address: string): string {
  const person = club.people.find(({ email }) => email === address);
  if (!person) return '';
  const link =
    person.password === null
      ? oneTapLink(club, person, 'user.notifications', { mailstop: 'yes' })
      : '/identity/notifications/settings/?mailstop=yes';
  return `<footer>${links({ Unsubscribe: link })}</footer>`;
}

function links(byName: Record<string, string | undefined>): string {
  return Object.entries(byName)
    .flatMap(([name, address]) => (address ? `<a href="${text(address)}">${text(name)}</a>` : []))
    .join(' · ');
}

/** A code that proves that the person has read this mail. */
function newActivationCode(club: Club, person: Person): string {
  const code = randomUUID();
  club.activationCodes.set(code, person);
  return code;
}

/** A link to the form with which someone completes their account. After that it leads to `dest`, if given. */
export const completionLink = (club: Club, person: Person, params: Record<string, string> = {}): string =>
  oneTapLink(club, person, 'register', { ...params, activationCode: newActivationCode(club, person) });

export function sendVerification(club: Club, person: Person): void {
  club.mail.unshift({
    to: person.email,
    subject: 'Please verify your account',
    text: `Welcome, ${person.name || person.email}! Open this link to show that the address is yours.`,
    link:
      person.password === null
        ? completionLink(club, person)
        : oneTapLink(club, person, 'verification', { activationCode: newActivationCode(club, person) }),
  });
}
