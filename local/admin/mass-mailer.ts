/*
 * Plays the server behind the mass mailer's page: it offers the filter's choices, counts the
 * recipients, and sends e-mails or exports addresses as CSV. Counting, sending and exporting share
 * one matching function, so the same filter reaches the same people in each. Nothing leaves the
 * machine, as e-mails go to the club's mail list and exports to a map from which a route serves
 * them. Sending and exporting both end by recording a mailing and answer with the updated list.
 */
import type { Choice, Email, FilterLists, Mailing, RecipientFilter } from '../../src/app/admin/mailer/mailing';
import { countryName } from '../../src/app/team/team';
import { Club, Person } from '../club';
import { keepPicture } from '../pictures/pictures';
import { refuse } from '../refusal';
import { Service, ownTeams } from '../service';
import { screenPage, sendMarkup } from './site';

/** This machine counts as the development host, where addresses begin with the front controller. */
const CONTROLLER = 'dev';
const MAILER = `/${CONTROLLER}/admin/mailer`;

export function massMailer({ app, club }: Service): void {
  app.get('/local/admin/mailer', ({ hostname }, reply) => {
    const head = `<meta id="developmentHost" content="${encodeURIComponent(hostname)}" />
    <meta id="developmentFrontController" content="${CONTROLLER}" />`;
    return sendMarkup(reply, screenPage('Mass Mailer', 'mass-mailer', head));
  });

  app.get(`${MAILER}/dropdown`, async () => filterLists(club));
  app.get(`${MAILER}/getrecentemails`, async () => club.mailings);
  app.post<{ Body?: RecipientFilter }>(`${MAILER}/query`, async ({ body }) => [{ count: matching(club, body).length }]);
  // The body is a pair of e-mail and filter, spread into the arguments in that order. The export
  // below gets an array too, with just the filter.
  app.post<{ Body: [Email, RecipientFilter] }>(`${MAILER}/users/email`, async ({ body }) => send(club, ...body));
  app.post<{ Body: [RecipientFilter] }>(`${MAILER}/users/email/csv`, async ({ body }) => exportCSV(club, ...body));
  app.post(`${MAILER}/upload`, async (request) => {
    const address = await keepPicture({ club, body: request.body, request, params: {}, query: {} }, 'file');
    return new URL(address).pathname;
  });
  // The request's URL is itself the key of the export, so it has to equal the recorded address to
  // the letter. Anything else is answered as not found.
  app.get('/local/admin/exports/:name', ({ url }, reply) =>
    club.exports.has(url) ? reply.type('text/csv').send(club.exports.get(url)) : reply.callNotFound(),
  );
}

function filterLists({ teams, teamSources }: Club): FilterLists {
  // A choice has its name as its id, which is why the filter can be compared with activities and
  // country names directly. Sources keep their numeric ids.
  const choices = (names: string[]): Choice[] => [...new Set(names)].sort().map((name) => ({ id: name, name }));
  return {
    activities: choices(teams.map(({ team }) => team.activity)),
    countries: choices(teams.map(({ team }) => countryName(team.country))),
    team_scraper_source_organizations: teamSources.map(({ id, name }) => ({ id, name })),
  };
}

/** The people on the teams that match the filter. */
function matching(club: Club, filter: RecipientFilter = {}): Person[] {
  const { activity, country, team_scraper_source_organization: source } = filter;
  // Without a condition everybody matches, also people who are on no team.
  if (!activity && !country && !source) return club.people;
  const sourced = club.teamSources.find(({ id }) => id === source)?.teams;
  // One and the same team has to meet the conditions. Somebody on a hockey team in the United
  // States and a soccer team in Canada is not found by hockey and Canada. A source that doesn't
  // exist matches nobody.
  return club.people.filter((person) =>
    ownTeams({ club, person }).some(
      ({ team }) =>
        (!activity || team.activity === activity) &&
        (!country || countryName(team.country) === country) &&
        (!source || sourced?.includes(team.token)),
    ),
  );
}

function send(club: Club, email: Email, filter: RecipientFilter): Mailing[] {
  const { subject, content, content2, bannerImgPath, bodyImgPath } = email;
  // Checked before anything is stored, so a refused e-mail leaves neither mail nor a mailing
  // behind.
  if (!subject || !content) throw refuse(400, 'An e-mail needs a subject and a body.');
  // Tags are cut from the first part before the second is added: a paragraph 'Hi' and the text
  // 'Bye' become 'Hi Bye'.
  const text = `${content.replace(/<[^>]*>/g, '')} ${content2}`.trim();
  const buttons = { 'Banner picture': bannerImgPath, 'Body picture': bodyImgPath || '' };
  const people = matching(club, filter);
  club.mail.unshift(...people.map(({ email: to }) => ({ to, subject, text, buttons })));
  return record(club, { subject, count: people.length });
}

/**
 * In a cell, =1+1 becomes '=1+1 with a leading apostrophe, and quotation marks inside a value are
 * doubled, as CSV wants it.
 */
function exportCSV(club: Club, filter: RecipientFilter): Mailing[] {
  // Spreadsheet programs run a cell that begins like a formula.
  const cell = (value: string) => `"${value.replace(/^[=+@-]/, "'$&").replaceAll('"', '""')}"`;
  const rows = matching(club, filter).map(({ name, email }) => `${cell(name)},${cell(email)}`);
  // The fresh id keeps a later export from replacing this one, and the same string serves as link
  // and as key.
  const csv_url = `/local/admin/exports/users-${club.nextId()}.csv`;
  club.exports.set(csv_url, ['name,email', ...rows].join('\r\n'));
  return record(club, { subject: 'CSV export', count: rows.length, csv_url });
}

/**
 * Puts the mailing first, which keeps the list newest first, and returns the whole list rather
 * than the new entry.
 */
function record({ mailings }: Club, mailing: Omit<Mailing, 'created'>): Mailing[] {
  const created = new Date().toLocaleString('en-US', { dateStyle: 'medium', timeStyle: 'short' });
  mailings.unshift({ ...mailing, created });
  return mailings;
}
