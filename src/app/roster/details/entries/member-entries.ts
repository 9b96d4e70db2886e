/*
 * Sends changes of a member's entries to the server and, after each success, brings the member's
 * record up to date and records an analytics event. The kind supplies the requests, the list's
 * name and the event names, so the same code serves both lists. Nothing is queued here; callers
 * run these methods through the member's queue or saver. Each method does its work on
 * subscription, and an error leaves the record as it was.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, map, tap } from 'rxjs';
import { Analytics } from '../../../core/analytics/analytics';
import { withoutRecord } from '../../../core/loading/list-changes';
import { Draft } from '../../../core/requests/record-list';
import { MembershipRepository } from '../../../team/members/membership-repository';
import { Entry, EntryKind } from '../../entry-kinds';
import { RosterMember } from '../../roster-member';

/** Saves members' telephones and emergency contacts, and updates the member's record. */
@Injectable({ providedIn: 'root' })
export class MemberEntries {
  private readonly analytics = inject(Analytics);
  private readonly repository = inject(MembershipRepository);

  add(member: RosterMember, kind: EntryKind, draft: Draft<Entry>): Observable<Entry> {
    return kind
      .requests(this.repository, member)
      .save(draft, member)
      .pipe(
        tap((added) => {
          // An id that is already listed leaves the list untouched, so a record refreshed in the
          // meantime doesn't show the entry twice: 3 and 5 plus 5 stays 3 and 5.
          this.change(member, kind, (entries) =>
            entries.some(({ id }) => id === added.id) ? entries : [...entries, added],
          );
          this.record('added', member, kind, added);
        }),
      );
  }

  save(member: RosterMember, kind: EntryKind, entry: Entry, opened: Entry): Observable<Entry> {
    // Emptied fields aren't sent.
    const fields = Object.entries(entry).map(([field, value]) => [field, value === '' ? undefined : value]);
    // Undefined values are dropped when the object is turned into JSON. Just the exact empty
    // string is replaced, so a text of spaces is kept.
    const filled = Object.fromEntries(fields) as Entry;
    // The service has no request for these lists alone.
    const newest = this.repository
      .get(member.team, member.id)
      .pipe(map((stored) => stored[kind.list]?.find(({ id }) => id === entry.id) as Entry | undefined));
    // Gets three states to work with: the entry as opened, as edited, and a stream of the one now
    // stored. That stream yields undefined if the entry has been deleted elsewhere.
    return kind
      .requests(this.repository, member)
      .saveEdits({ opened, edited: filled }, newest)
      .pipe(
        tap((stored) => {
          // Replaces the entry in its place, so the order stays. If its id is no longer listed,
          // nothing is added.
          this.change(member, kind, (entries) => entries.map((one) => (one.id === stored.id ? stored : one)));
          this.record('updated', member, kind, filled);
        }),
      );
  }

  remove(member: RosterMember, kind: EntryKind, entry: Entry): Observable<unknown> {
    return kind
      .requests(this.repository, member)
      .delete(entry, member)
      .pipe(
        tap(() => {
          this.change(member, kind, withoutRecord(entry));
          this.record('removed', member, kind, entry);
        }),
      );
  }

  /**
   * Copies the record and swaps one list, leaving the other alone. A missing list is treated as
   * empty, so the callbacks needn't check for it.
   */
  private change({ saver }: RosterMember, { list }: EntryKind, change: (entries: Entry[]) => Entry[]): void {
    saver.amend((membership) => ({ ...membership, [list]: change(membership[list] ?? []) }));
  }

  /**
   * The team token and membership id are written after the kind's own properties and so win over
   * any of the same name.
   */
  private record(what: keyof EntryKind['events'], member: RosterMember, kind: EntryKind, entry: Entry): void {
    this.analytics.record(kind.events[what], {
      ...kind.properties(member, entry),
      'team token': member.team,
      'membership id': member.id,
    });
  }
}
