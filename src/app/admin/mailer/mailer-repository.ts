/*
 * Sends the mailer's requests and checks the answers whose shape matters. Sending and exporting
 * both answer with a list of mailings, as recentEmails() does, so a caller can show it without
 * asking again. An answer without usable lists or a usable count becomes a failure rather than an
 * empty result.
 */
import { DOCUMENT, Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { Failure } from '../../core/failures/failure';
import { Server } from '../../core/requests/server';
import { Email, FilterLists, Mailing, RecipientFilter } from './mailing';

@Injectable({ providedIn: 'root' })
export class MailerRepository {
  private readonly server = inject(Server);
  private readonly host = addressPrefix(inject(DOCUMENT));

  filterLists(): Observable<FilterLists> {
    return this.server.get(`${this.host}admin/mailer/dropdown`).record<FilterLists>().pipe(map(withLists));
  }

  recentEmails(): Observable<Mailing[]> {
    return this.server.get(`${this.host}admin/mailer/getrecentemails`).list();
  }

  count(filter: RecipientFilter | null): Observable<number> {
    return this.server.post(`${this.host}admin/mailer/query`, filter).list<Counted>().pipe(map(firstCount));
  }

  send(email: Email, filter: RecipientFilter): Observable<Mailing[]> {
    return this.server.post(`${this.host}admin/mailer/users/email`, [email, filter]).list();
  }

  exportCSV(filter: RecipientFilter): Observable<Mailing[]> {
    return this.server.post(`${this.host}admin/mailer/users/email/csv`, [filter]).list();
  }

  /** Gives the path at which the picture was stored. */
  upload(picture: File): Observable<string> {
    const form = new FormData();
    form.append('file', picture);
    return this.server.post(`${this.host}admin/mailer/upload`, form).text();
  }
}

/**
 * One of the two keys is enough, and its value may be null: an answer with activities and
 * "countries: null" passes.
 */
function withLists(answer: FilterLists): FilterLists {
  if (!('activities' in answer || 'countries' in answer)) throw new Failure('unsent');
  return answer;
}

type Counted = { count?: number | string } | null;

/**
 * Takes 12 from [{ count: '12' }]. An empty list or a null count fails: Number(null) would be 0,
 * which reads as "nobody matches".
 */
function firstCount(rows: Counted[]): number {
  const count = Number(rows[0]?.count ?? NaN);
  if (Number.isNaN(count)) throw new Failure('unsent');
  return count;
}

/**
 * Gives "/dev.php/" if the page names "dev.php" as its controller and is open on its development
 * host, and "/" otherwise.
 */
function addressPrefix(page: Document): string {
  const setting = (id: string) => page.getElementById(id)?.getAttribute('content');
  const controller = setting('developmentFrontController');
  return controller && page.location.hostname === setting('developmentHost') ? `/${controller}/` : '/';
}
