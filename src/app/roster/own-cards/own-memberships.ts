/*
 * Saves, rereads and deletes a membership through the repository, and brings the list in
 * TeamStore's membershipsRead into line with each answer. The methods return observables and leave
 * subscribing and showing failures to the caller. A save runs as a chain of reading, changing the
 * picture and writing, in which each step needs the version that the one before it returned. When
 * a save or a removal fails with an unclear outcome, the whole list is read again instead of being
 * patched.
 */
import { Injectable, inject } from '@angular/core';
import {
  MonoTypeOperatorFunction,
  Observable,
  catchError,
  finalize,
  of,
  retry,
  switchMap,
  tap,
  throwError,
} from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { ApplicationEvents } from '../../core/events/application-events';
import { Failure } from '../../core/failures/failure';
import { withRecord, withoutRecord } from '../../core/loading/list-changes';
import { HttpPendingRequestsService } from '../../core/pipeline/pending-requests';
import { LeaveQuestion } from '../../core/saving/leave-question';
import { ApplicationHistory } from '../../discovery/application/application-history';
import { Membership } from '../../team/members/membership';
import { MembershipRepository } from '../../team/members/membership-repository';
import { TeamStore } from '../../team/team-store';
import { CardPicture, PictureChange } from './card-picture';
import { MembershipDraft } from './membership-draft';

/** Changes the signed-in person's own places on the open team. */
@Injectable()
export class OwnMemberships {
  private readonly analytics = inject(Analytics);
  private readonly applications = inject(ApplicationHistory);
  private readonly events = inject(ApplicationEvents);
  private readonly repository = inject(MembershipRepository);
  private readonly team = inject(TeamStore);
  private readonly pending = inject(HttpPendingRequestsService);
  private readonly question = inject(LeaveQuestion);

  /**
   * Checked once, on creation: a reading that fails later isn't repeated from here.
   */
  constructor() {
    // The last reading may have failed together with a save.
    if (this.team.membershipsRead.failure()) this.team.refreshMemberships();
  }

  /**
   * Saves the edits over the record as it is stored now. The picture is saved first, since that changes the record's
   * version.
   */
  save({ id }: Membership, draft: MembershipDraft, picture: CardPicture): Observable<Membership> {
    const steps = this.repository.get(this.team.token, id).pipe(
      switchMap((stored) => {
        // Computed inside the chain, so a second attempt applies the draft to the newly read
        // record and not to the outdated one.
        const edited = draft.send(stored);
        // The version goes in last, over the one in the edits. If version 7 is stored and the
        // upload answers with 8, the save sends 8; if the picture is kept, it sends 7. Sending 7
        // after an upload would conflict with the person's own change.
        return this.changePicture(stored, picture.change(stored)).pipe(
          switchMap(({ version }) => this.repository.save(this.team.token, { ...edited, version })),
        );
      }),
      // If someone else has saved between the steps, this starts again once.
      retry({ count: 1, delay: (failure: Failure) => (failure.status === 409 ? of(0) : throwError(() => failure)) }),
      tap((saved) => {
        // Placed after the retry, so a save that needed two attempts is recorded once.
        this.record(AnalyticsEvents.userUpdatedMembership, saved);
        // Taking the old record out first avoids listing it twice. The saved one ends up last.
        this.team.membershipsRead.update((own) => [...withoutRecord(saved)(own), saved]);
      }),
      this.rereadingIfUnclear(),
    );
    // Both wrappers get the whole chain, so reading, picture, saving and a second attempt count as
    // one write.
    return this.question.during(this.pending.countedWrite(steps));
  }

  /**
   * Needs just the id, so an outdated membership will do. Unlike the other two methods it does
   * nothing more on failure than pass it on.
   */
  reread({ id }: Membership): Observable<Membership> {
    return this.repository
      .get(this.team.token, id)
      .pipe(tap((stored) => this.team.membershipsRead.update(withRecord(stored))));
  }

  remove(membership: Membership): Observable<void> {
    return this.repository.delete(this.team.token, membership.id).pipe(
      tap(() => {
        // The deletion returns no record, so what is recorded is the membership as the caller held
        // it.
        this.record(AnalyticsEvents.userRemovedMembership, membership);
        this.team.membershipsRead.update(withoutRecord(membership));
      }),
      this.rereadingIfUnclear(),
      // Also after a failure: the answer may have got lost, and this only makes others look again.
      finalize(() => {
        // Forgetting comes before announcing, so that listeners who look at once don't find the
        // old applications.
        this.applications.forget(this.team.token);
        this.events.announce('qz.team.membership.left', this.team.token);
      }),
    );
  }

  /**
   * The failure still reaches the caller, since tap only watches. Other kinds of failure leave the
   * list as it is.
   */
  private rereadingIfUnclear<T>(): MonoTypeOperatorFunction<T> {
    return tap({ error: ({ kind }: Failure) => kind === 'unclear' && this.team.refreshMemberships() });
  }

  /**
   * Gives the version to save with: the record's own if nothing changes, otherwise the one in the
   * answer to the picture request.
   */
  private changePicture({ id, version }: Membership, picture: PictureChange): Observable<{ version: number }> {
    if (picture === 'keep') return of({ version });
    const [request, avatar] =
      picture === 'remove'
        ? [this.repository.removeAvatar(this.team.token, id), 'Could Not Remove Image, Please Try Again']
        : [this.repository.uploadAvatar(this.team.token, id, picture), 'Invalid Image, Please Try Again'];
    // Whatever went wrong, the caller gets a refusal with a message under avatar. Its status is 0,
    // not 409, so a failed picture doesn't start the save again.
    return request.pipe(catchError(() => throwError(() => new Failure('refused', 0, undefined, { avatar }))));
  }

  /**
   * The keys are the property names that the analytics receive, some with spaces. Saving and
   * removing share them, so a renamed key changes both events.
   */
  private record(event: string, membership: Membership): void {
    this.analytics.record(event, {
      id: membership.id,
      dob: membership.dob_string,
      name: membership.player_name,
      avatar: membership.avatar_file_path,
      telephones: membership.telephones,
      'player group': membership.status_string,
      'jersey number': membership.player_jersey_number,
      'is team manager': membership.is_manager,
      'primary position': membership.primary_position,
      'secondary position': membership.secondary_position,
      'emergency contacts': membership.emergency_contacts,
      'team token': this.team.token,
    });
  }
}
