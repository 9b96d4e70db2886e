/*
 * Turns names and email addresses into add requests for the open team, and spreads the outcome as
 * toasts, analytics records and application events. A single addition hands its failure on to the
 * caller, while a bulk addition turns each failure into an entry of the list it emits and so still
 * completes. Both fill in the same starting values and record each new member in the same way. The
 * bulk path announces its events once, after the last outcome.
 */
import { Injectable, inject } from '@angular/core';
import {
  Observable,
  asyncScheduler,
  catchError,
  finalize,
  from,
  map,
  mergeAll,
  of,
  subscribeOn,
  tap,
  toArray,
} from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { ApplicationEvents } from '../../core/events/application-events';
import { Failure } from '../../core/failures/failure';
import { LeaveQuestion } from '../../core/saving/leave-question';
import { ToastService } from '../../core/toasts/toast-service';
import { UserStatuses } from '../../identity/user';
import { ANY_POSITION, Membership } from '../../team/members/membership';
import { MembershipRepository, NewMembership } from '../../team/members/membership-repository';
import { MembershipStatusValues } from '../../team/members/membership-statuses';
import { TeamStore } from '../../team/team-store';
import { Invitee } from './find-addresses';

/** What every new member starts with. */
const NEWCOMER = {
  primary_position: ANY_POSITION,
  secondary_position: ANY_POSITION,
  status: MembershipStatusValues.FULLTIME,
  status_string: 'Full-time',
};

/** How long the same toast isn't repeated, in milliseconds: with hundreds of answers it would flicker. */
const TOAST_REST = 4000;

/** How many requests run at once. More would queue in the browser, and seem to get no answer. */
const AT_ONCE = 50;

/** Adds people to the open team and tells how it went. The service sends the invitations. */
@Injectable()
export class PlayerAdditions {
  private readonly analytics = inject(Analytics);
  private readonly events = inject(ApplicationEvents);
  private readonly repository = inject(MembershipRepository);
  /**
   * Fixed at creation, so an answer that comes late is still announced for the team it was sent
   * to.
   */
  private readonly team = inject(TeamStore).token;
  private readonly toasts = inject(ToastService);
  private readonly question = inject(LeaveQuestion);

  addMember(member: NewMembership): Observable<Membership> {
    // The member is spread last, so its own fields replace the starting values, and what it leaves
    // out, such as the secondary position, keeps them. The finalize step runs after success,
    // failure and unsubscribing alike.
    return this.repository.add(this.team, { ...NEWCOMER, ...member }).pipe(
      tap({
        next: (membership) => {
          this.toasts.toast('You successfully added the player to the team!');
          this.record(membership, { 'bulk added': false });
          this.events.announce('qz.team.membership.added', { team: this.team, membership });
        },
        // The player may have been stored although no answer said so, and there is no membership
        // to announce. The event for bulk additions is used instead, as it has the list read
        // again. The error still reaches the subscriber.
        error: ({ kind }: Failure) =>
          kind === 'unclear' && this.events.announce('qz.team.membership.bulkAdded', this.team),
      }),
      finalize(() => this.events.announce('updateMemberships', this.team)),
    );
  }

  /** Adds many people at once. Emits the addresses that failed, with a note if that person may be on the team now. */
  addBulkMembers(invitees: Invitee[]): Observable<string[]> {
    // An empty list would otherwise run through to finishBulk and announce changes that never took
    // place.
    if (invitees.length === 0) return of([]);
    // Each call gets its own pair of toasts, so success and refusal rest separately and a new bulk
    // addition starts afresh.
    const toastAdded = this.restingToast('You successfully added the players to the team!');
    const toastRefused = this.restingToast('There was a problem adding the players to the team.');
    // Each save emits one array: empty when the person was added, or with one entry when it
    // failed. The error is caught inside the save, since one that reached mergeAll would end the
    // whole run. It is caught last, so that the refusal toast sees it first.
    const saves = invitees.map(({ email, name }) =>
      this.repository.add(this.team, { ...NEWCOMER, player_name: name, user: { email } }).pipe(
        // Starts each request by itself, so that the page stays usable.
        subscribeOn(asyncScheduler),
        tap((membership) => this.record(membership, { 'bulk added': true })),
        tap({ next: toastAdded, error: toastRefused }),
        map(() => []),
        catchError(({ kind }: Failure) => of([kind === 'unclear' ? `${email} (may have been added)` : email])),
      ),
    );
    const additions = from(saves).pipe(
      mergeAll(AT_ONCE),
      toArray(),
      map((outcomes) => outcomes.flat()),
      tap((failed) => this.finishBulk(invitees.length - failed.length)),
    );
    return this.question.during(additions);
  }

  /**
   * Takes the number of confirmed additions. The events are announced even when it is 0, because
   * an unclear failure may have changed the list of members.
   */
  private finishBulk(added: number): void {
    if (added > 0) {
      const properties = { 'team token': this.team, 'number of memberships added': added };
      this.analytics.record(AnalyticsEvents.managerBulkAdd, properties);
    }
    this.events.announce('updateMemberships', this.team);
    this.events.announce('qz.team.membership.bulkAdded', this.team);
  }

  /**
   * Returns a function that remembers when it last showed its toast. The start value of -Infinity
   * lets the first call through. Time counts from the last toast shown and not from the last call:
   * of calls at 0, 3 and 5 seconds, those at 0 and 5 show it.
   */
  private restingToast(text: string): () => void {
    let shownAt = -Infinity;
    return () => {
      if (performance.now() - shownAt < TOAST_REST) return;
      shownAt = performance.now();
      this.toasts.toast(text);
    };
  }

  private record(membership: Membership, way: { 'bulk added': boolean }): void {
    // A single user with the status NEW makes the member unverified. A membership without a list
    // of users counts as verified.
    this.analytics.record(AnalyticsEvents.managerSingleAdd, {
      id: membership.id,
      name: membership.player_name,
      verified: !membership.users?.some(({ status }) => status === UserStatuses.NEW),
      'new user': membership.is_new_user,
      ...way,
      'team token': this.team,
      'player group': membership.status_string,
      'jersey number': membership.player_jersey_number,
      'primary position': membership.primary_position,
      'secondary position': membership.secondary_position,
    });
  }
}
