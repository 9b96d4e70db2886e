/*
 * Saves the team's details or deletes the whole team, with both buttons below the form. The
 * entered details are held by `TeamDetails`, which checks and sends them, and whose `failure` also
 * tells what went wrong with either task. After a save the store is refreshed; after a deletion
 * the other parts of the application are told, and the person is led away from the team. While one
 * task runs, a busy sign replaces both buttons, so the other can't be started from here.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { StateService, UIRouterGlobals } from '@uirouter/angular';
import { catchError, filter, switchMap, tap, throwError } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { ConfirmationModalService } from '../../core/dialogs/confirmation-modal-service';
import { ApplicationEvents } from '../../core/events/application-events';
import { Failure, refusal } from '../../core/failures/failure';
import { Busy } from '../../core/loading/busy';
import { FOR_GOOD } from '../../core/navigation/back-steps';
import { arrival } from '../../core/navigation/lead-on';
import { task } from '../../core/tasks/task';
import { ToastService } from '../../core/toasts/toast-service';
import { teamProperties } from '../analytics/team-properties';
import { TeamDetails, teamDetailsProviders } from '../details/team-details';
import { TeamDetailsConfigurationForm } from '../details/team-details-configuration-form';
import { TeamRepository } from '../team-repository';
import { TeamStore } from '../team-store';

/**
 * Shown in place of the server's own reason when a deletion is refused.
 */
const NOT_DELETED = 'Failed to delete team, please try again later.';

@Component({
  selector: 'qz-team-details-section',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, MatButton, TeamDetailsConfigurationForm],
  providers: teamDetailsProviders,
  host: { class: 'stack' },
  template: `
    <qz-team-details-configuration-form [isLocked]="update.running()" />
    <div class="actions">
      @if (update.running() || deletion.running()) {
        <qz-busy />
      } @else {
        <button matButton type="button" (click)="deleteTeam()">Delete Team</button>
        <button matButton="filled" type="button" (click)="updateTeam()">Save Team Settings</button>
      }
    </div>
  `,
})
export class TeamDetailsSection {
  private readonly store = inject(TeamStore);
  private readonly repository = inject(TeamRepository);
  private readonly confirmations = inject(ConfirmationModalService);
  private readonly toasts = inject(ToastService);
  private readonly analytics = inject(Analytics);
  private readonly events = inject(ApplicationEvents);
  private readonly states = inject(StateService);
  private readonly globals = inject(UIRouterGlobals);
  private readonly details = inject(TeamDetails);

  /**
   * The store is refreshed after a failure as well as after a success, because a failed request
   * doesn't prove that nothing was stored.
   */
  protected readonly update = task(
    'The team settings',
    'saved',
    () => this.details.save().pipe(tap({ next: () => this.tellUpdated(), error: () => this.store.refreshTeam() })),
    { tells: (failure) => this.details.failure.tell(failure, 'The team settings', 'saved') },
  );
  /**
   * A lost request keeps its own failure; any other becomes the refusal above. `catchError` comes
   * before `switchMap`, so it covers the request alone and not what follows a deletion that
   * worked. The task goes on running until `leaveDeletedTeam` is done, which keeps the buttons
   * away.
   */
  protected readonly deletion = task(
    'The team',
    'deleted',
    () =>
      this.repository.delete(this.store.token).pipe(
        catchError((failure: Failure) => throwError(() => (failure.isLost ? failure : refusal(NOT_DELETED)))),
        switchMap(() => this.leaveDeletedTeam()),
      ),
    { tells: (failure) => this.details.failure.tell(failure, 'The team', 'deleted') },
  );

  protected updateTeam(): void {
    if (this.details.isComplete()) this.update.run();
  }

  protected deleteTeam(): void {
    // `filter(Boolean)` lets only a yes through: without one, no deletion starts.
    this.confirmations
      .ask('Delete Team', 'Are you sure you want to delete this team?', 'Yes, Delete Team', 'Cancel')
      .pipe(filter(Boolean))
      .subscribe(() => this.deletion.run());
  }

  private tellUpdated(): void {
    this.toasts.toast('You have successfully updated your team!');
    this.analytics.record(AnalyticsEvents.edited, teamProperties(this.store));
    // The team's record repeats the sport, which is stored with the profile.
    this.store.refreshTeam();
  }

  /**
   * Runs once the server has deleted the team. Recording and announcing come first, while the
   * store and the page are still there.
   */
  private async leaveDeletedTeam(): Promise<void> {
    this.analytics.record(AnalyticsEvents.deleted, teamProperties(this.store));
    this.analytics.incrementUserProperty('Number of Teams', -1);
    this.events.announce('qz.team.deleted', this.store.token);
    // The parameters are looked at only after this, so that a navigation already on its way is
    // taken into account.
    await arrival(this.globals);
    // The person may be on another page of the deleted team by now: that doesn't work any more either.
    if (this.globals.params['team_token'] !== this.store.token) return;
    // UI-Router rejects this promise if the navigation is stopped or overtaken by another. Passing
    // that on would make the task report a failed deletion although the team is gone.
    await this.states.go('user.home', {}, FOR_GOOD).catch(() => undefined);
  }
}
