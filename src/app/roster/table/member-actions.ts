/*
 * Runs each change to a member through one path: ask for confirmation, run the request, then show
 * a toast and announce the event for the team. The public methods differ only in their texts,
 * their event and their request. Requests go through the member's saver, which also tells whether
 * something is still being saved.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, switchMap, tap } from 'rxjs';
import { ConfirmationModalService } from '../../core/dialogs/confirmation-modal-service';
import { ApplicationEvents } from '../../core/events/application-events';
import { ToastService } from '../../core/toasts/toast-service';
import { MembershipRepository } from '../../team/members/membership-repository';
import { MembershipStatusValues } from '../../team/members/membership-statuses';
import { TeamStore } from '../../team/team-store';
import { RosterMember } from '../roster-member';
import { RosterStore } from '../roster-store';

interface Action {
  title: string;
  question: string;
  /** What the toasts say that was done. */
  done: string;
  /**
   * Completes the event name, so 'removed' is announced as qz.team.membership.removed.
   */
  event: 'activated' | 'deactivated' | 'removed';
  /**
   * A function, so that nothing is sent before the question is answered.
   */
  run: () => Observable<unknown>;
}

/** Activates, deactivates and removes members, after a question. */
@Injectable()
export class MemberActions {
  private readonly confirmations = inject(ConfirmationModalService);
  private readonly events = inject(ApplicationEvents);
  private readonly repository = inject(MembershipRepository);
  private readonly roster = inject(RosterStore);
  private readonly team = inject(TeamStore);
  private readonly toasts = inject(ToastService);

  deactivate(member: RosterMember): void {
    this.ask(member, {
      title: 'Deactivate Player',
      question: 'Are you sure you to deactivate this player?',
      done: 'deactivated',
      event: 'deactivated',
      // The details close after the save has succeeded; if it fails, they stay as they were.
      run: () =>
        member.saver
          .change({ status: MembershipStatusValues.INACTIVE })
          .pipe(tap(() => member.showsDetails.set(false))),
    });
  }

  activate(member: RosterMember): void {
    this.ask(member, {
      title: 'Activate Player',
      question: 'Are you sure you to activate this player?',
      done: 'activated',
      event: 'activated',
      // The class held before deactivation isn't remembered, so whoever is activated starts as
      // FULLTIME.
      run: () => member.saver.change({ status: MembershipStatusValues.FULLTIME }),
    });
  }

  remove(member: RosterMember): void {
    // Handed over as a function, so the saver starts the deletion. The member leaves the roster
    // after it succeeds, so a failure keeps the row.
    const request = () => this.repository.delete(this.team.token, member.id);
    this.ask(member, {
      title: 'Remove Player',
      question: 'Are you sure you to permanently remove this player?',
      done: 'permanently removed',
      event: 'removed',
      run: () => member.saver.run(request).pipe(tap(() => this.roster.drop(member))),
    });
  }

  /**
   * While the member is being saved, a click is ignored without a question or a toast.
   */
  private ask(member: RosterMember, { title, question, done, event, run }: Action): void {
    if (member.saver.saving()) return;
    this.confirmations
      .openConfirmation(title, question, `Yes, ${title}`, 'Cancel')
      .pipe(switchMap(run))
      .subscribe({
        next: () => {
          this.toasts.toast(`You have ${done} ${member.name()}.`);
          this.events.announce(`qz.team.membership.${event}`, this.team.token);
        },
        // The same wording of what was done serves the failure notice, here with the member's
        // name.
        error: (failure: unknown) => this.toasts.failure(member.name(), done, failure),
      });
  }
}
