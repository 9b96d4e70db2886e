/*
 * Keeps the accounts of a membership in step with the server. Additions and removals go through
 * the member's own queue, and the member's record is changed after the server has confirmed them.
 * The ids of accounts on their way out are held here from the moment of the call, so that the
 * check for a remaining account already counts them as gone.
 */
import { Injectable, inject, signal } from '@angular/core';
import { Observable, finalize, tap } from 'rxjs';
import { Analytics } from '../../../core/analytics/analytics';
import * as AnalyticsEvents from '../../../core/analytics/analytics-events';
import { withoutRecord } from '../../../core/loading/list-changes';
import { MembershipUser, isUnverified } from '../../../team/members/membership';
import { MembershipRepository } from '../../../team/members/membership-repository';
import { RosterMember } from '../../roster-member';

/** Adds and removes the accounts that share a membership, and updates the member's record. */
@Injectable()
export class MemberUsers {
  private readonly analytics = inject(Analytics);
  private readonly repository = inject(MembershipRepository);
  /**
   * Account ids, not whole records, of removals that wait or run.
   */
  private readonly leaving = signal<readonly number[]>([]);

  /** Whether another account would stay. Those that are being removed count as gone. */
  canRemove({ saver }: RosterMember): boolean {
    // With accounts 1, 2 and 3 and a removal of 2 running, two stay, so another may go. Once 3 is
    // leaving too, one stays and the answer is false. A record without accounts also gives false.
    const staying = saver.record().users?.filter(({ id }) => !this.leaving().includes(id)) ?? [];
    return staying.length > 1;
  }

  add(member: RosterMember, email: string): Observable<MembershipUser> {
    // Wrapped in a function so that calling add doesn't build the request ahead of its turn; the
    // queue gets to start it.
    const request = () =>
      this.requests(member)
        .save({ email }, member)
        .pipe(
          tap((added) => {
            // Filters by id before appending, so an account already listed is replaced instead of
            // doubled: 4 and 7 plus a new 7 gives 4 and 7.
            this.change(member, (users) => [...users.filter(({ id }) => id !== added.id), added]);
            this.record(AnalyticsEvents.managerAddedUser, member, added);
          }),
        );
    return member.saver.queue.run(request);
  }

  remove(member: RosterMember, user: MembershipUser): Observable<unknown> {
    // Marked before queueing, so a removal still waiting its turn counts. Callers must subscribe
    // to the result, since the mark is lifted when that stream ends.
    this.leaving.update((leaving) => [...leaving, user.id]);
    const request = () =>
      this.requests(member)
        .delete(user, member)
        .pipe(
          tap(() => {
            this.change(member, withoutRecord(user));
            this.record(AnalyticsEvents.managerRemovedUser, member, user);
          }),
        );
    // Also runs after an error, which makes the account count as staying again. On success the
    // record has already lost the account by then, so it is never counted back in.
    const end = finalize(() => this.leaving.update((leaving) => leaving.filter((id) => id !== user.id)));
    return member.saver.queue.run(request).pipe(end);
  }

  private requests({ team, id }: RosterMember) {
    return this.repository.users(team, id);
  }

  /**
   * Every change to the accounts should pass through here, because the unverified flag is worked
   * out from the new list and would otherwise go stale.
   */
  private change({ saver }: RosterMember, change: (users: MembershipUser[]) => MembershipUser[]): void {
    saver.amend((membership) => {
      const users = change(membership.users ?? []);
      return { ...membership, users, has_unverified_user: users.some(isUnverified) };
    });
  }

  private record(event: string, member: RosterMember, { email }: MembershipUser): void {
    this.analytics.record(event, { 'membership id': member.id, email, 'team token': member.team });
  }
}
