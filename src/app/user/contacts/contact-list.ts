/*
 * Holds the contacts that a form edits and sends the changes when `save` is called. Until then,
 * additions and removals change just the list here. Failures are put on the drafts they belong to,
 * so one refusal doesn't stop the other requests, and `outcome` then makes the first of them the
 * failure of the whole. A stored draft is replaced by a fresh one, while a failed one stays in the
 * list for another try.
 */
import { Injectable, inject } from '@angular/core';
import {
  Observable,
  catchError,
  concat,
  defer,
  finalize,
  forkJoin,
  map,
  of,
  switchMap,
  tap,
  throwError,
  toArray,
} from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { Failure } from '../../core/failures/failure';
import { readList } from '../../core/loading/read';
import { same } from '../../core/saving/differences';
import { LeaveQuestion } from '../../core/saving/leave-question';
import { EmergencyContact } from '../../identity/user';
import { UserProfileService } from '../../identity/user-profile-service';
import { ContactDraft } from './contact-draft';

/** The service has always been sent this with these records. */
const FLAG = { isDirty: true };

/** A person's emergency contacts with the changes that wait for "Save". */
@Injectable()
export class ContactList {
  private readonly records = inject(UserProfileService).emergencyContacts;
  private readonly analytics = inject(Analytics);
  private readonly question = inject(LeaveQuestion);
  private deletions: (() => Observable<unknown>)[] = [];
  /** An addition got no clear answer, so the service may have a contact that isn't in this list. */
  private isOutdated = false;

  readonly contacts = readList(() =>
    this.records.all().pipe(map((all) => all.map((stored) => new ContactDraft(stored)))),
  );

  add(contact: ContactDraft): void {
    this.contacts.update((all) => [...all, contact]);
  }

  remove(contact: ContactDraft): void {
    this.contacts.update((all) => all.filter((one) => one !== contact));
    const { stored } = contact;
    // Only a stored contact needs a request; a new one just leaves the list.
    if (stored) this.deletions.push(() => this.delete(contact, stored.id));
  }

  dropChanges(): void {
    this.deletions = [];
    this.reread();
  }

  /** Sends all deletions, then all other changes. When all have ended, it fails with the first failure. */
  save(): Observable<unknown> {
    for (const contact of this.contacts.value()) contact.failure.set(null);
    const changed = () => this.contacts.value().filter(({ isDirty }) => isDirty);
    // `concat` and `defer` build each step when the one before has ended, so that it sees the list
    // as that step left it. `splice` empties the queue: a failed deletion is sent again only if
    // the contact is removed again.
    const steps = concat(
      forkJoin(this.deletions.splice(0).map((deletion) => deletion())),
      defer(() => forkJoin(changed().map((contact) => this.store(contact)))),
      defer(() => this.outcome()),
    );
    return this.question.during(steps.pipe(toArray()));
  }

  private reread(): void {
    this.isOutdated = false;
    this.contacts.reload();
  }

  private delete(contact: ContactDraft, id: number): Observable<unknown> {
    // Back in the list, at its end, since `outcome` looks for failures only there.
    const deletion = this.records.delete({ id }).pipe(tap({ error: () => this.add(contact) }));
    return this.attempt(deletion, contact, AnalyticsEvents.userDeletedEmergencyContact);
  }

  private store(contact: ContactDraft): Observable<unknown> {
    const { stored: opened, typed } = contact;
    // Typed values go over the opened record, which keeps the fields that the form doesn't have.
    const request = opened
      ? this.records.saveEdits({ opened, edited: { ...opened, ...typed }, always: FLAG })
      : this.create(typed);
    const saving = request.pipe(
      map((stored) => new ContactDraft(stored)),
      tap((saved) => this.contacts.update((all) => all.map((one) => (one === contact ? saved : one)))),
    );
    return this.attempt(saving, contact, AnalyticsEvents.userUpdatedEmergencyContact);
  }

  /** Adds a contact, unless an earlier attempt without an answer has stored it. */
  private create(typed: ContactDraft['typed']): Observable<EmergencyContact> {
    const creation = this.records.save({ ...typed, ...FLAG }, { reload: () => (this.isOutdated = true) });
    if (!this.isOutdated) return creation;
    // A contact that the list shows already can't be the one whose answer was lost, even if its
    // values are the same.
    const shown = new Set(this.contacts.value().map(({ stored }) => stored?.id));
    // Laying the typed values over a record changes nothing if it has them already, so its id and
    // other fields don't matter.
    return this.records.all().pipe(
      map((all) => all.find((one) => !shown.has(one.id) && same({ ...one, ...typed }, one))),
      switchMap((late) => (late ? of(late) : creation)),
    );
  }

  private attempt(request: Observable<unknown>, contact: ContactDraft, event: string): Observable<unknown> {
    // A caught failure becomes a normal value, as `forkJoin` would otherwise give up the other
    // requests.
    return request.pipe(
      catchError((failure: Failure) => of(contact.failure.set(failure))),
      finalize(() => this.analytics.record(event, contact.typed)),
    );
  }

  private outcome(): Observable<unknown> {
    const failures = this.contacts.value().map(({ failure }) => failure());
    const failure = failures.find(Boolean);
    // No reading again in this case: it would replace the drafts that wait for another try.
    if (failure) return throwError(() => failure);
    // Someone may have changed or removed that contact in the form since.
    if (this.isOutdated) this.reread();
    return of(undefined);
  }
}
