/*
 * Shows one application of the current person and lets them withdraw it after a confirmation. The
 * button opens a dialog, a confirmed dialog starts the withdrawal task, and the task deletes the
 * application through the profile service's list. Success is announced to the rest of the app,
 * shown as a toast and recorded for analytics, in that order. Failure is passed to the parent
 * through an output, since the card doesn't change its own input. Either way the remembered
 * application for that team is forgotten.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { finalize, tap } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { injectOpenDialog } from '../../core/dialogs/dialog';
import { ApplicationEvents } from '../../core/events/application-events';
import { injectSettings } from '../../core/settings/settings';
import { task } from '../../core/tasks/task';
import { ToastService } from '../../core/toasts/toast-service';
import { ApplicationHistory } from '../../discovery/application/application-history';
import { OwnPendingMembership, UserProfileService } from '../../identity/user-profile-service';
import { CancelPendingMembershipModal } from './cancel-pending-membership-modal';

/**
 * Labels the withdrawal task. A team called Rovers gives "Your application to Rovers"; without a
 * team or a name it reads "Your application to the team".
 */
const nameOf = ({ team }: OwnPendingMembership) => `Your application to ${team?.name ?? 'the team'}`;

/** A team that the person has applied to, until its managers answer or the person withdraws. */
@Component({
  selector: 'qz-pending-membership-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton],
  host: { class: 'card flush', role: 'group', '[attr.aria-label]': 'pendingMembership().team?.name' },
  template: `
    @let team = pendingMembership().team;
    <header>
      <h3>{{ team?.name }}</h3>
    </header>
    <img [src]="team?.banner_file_path || defaultTeamBanner" alt="" loading="lazy" />
    <div class="row">
      <button matButton type="button" [disabled]="cancelling.running()" (click)="confirmCancel()">
        Cancel Request
      </button>
    </div>
  `,
  styleUrl: '../../team/card/team-card.scss',
  styles: `
    :host header {
      padding-inline-end: 16px;
    }

    :host img {
      height: 125px;
    }
  `,
})
export class PendingMembershipCard {
  readonly pendingMembership = input.required<OwnPendingMembership>();
  /** The withdrawal failed. The team's managers may have answered meanwhile. */
  readonly refused = output();

  private readonly analytics = inject(Analytics);
  private readonly applications = inject(UserProfileService).pendingMemberships;
  private readonly events = inject(ApplicationEvents);
  private readonly history = inject(ApplicationHistory);
  private readonly openDialog = injectOpenDialog();
  private readonly toasts = inject(ToastService);

  protected readonly defaultTeamBanner = injectSettings().defaultTeamBanner;
  /**
   * The operators differ on purpose: the tap runs when the deletion emits a result, so a failure
   * announces nothing, while finalize runs on completion, error and unsubscription alike. On
   * success the announcement therefore comes before the history is cleared. The application is
   * passed in as an argument, so each step works on the one that was confirmed.
   */
  protected readonly cancelling = task(
    nameOf,
    'withdrawn',
    (application: OwnPendingMembership) =>
      this.applications.delete(application).pipe(
        tap(() => this.tellOfWithdrawal(application)),
        // Also without an answer: if the application is still there, the service refuses another one.
        finalize(() => this.history.forget(application.team?.token)),
      ),
    {
      // The card can't tell why the withdrawal failed, so the parent has to decide what to show or
      // load next.
      failed: () => this.refused.emit(),
    },
  );

  protected confirmCancel(): void {
    // Read once before the dialog opens, so the answer applies to the application that the person
    // was asked about, even if the input changes meanwhile.
    const data = this.pendingMembership();
    // A dialog closed without a result yields undefined, which the check below treats as a
    // refusal. Waiting for beforeClosed starts the withdrawal without waiting for the closing
    // animation.
    this.openDialog(CancelPendingMembershipModal, { data, closedBy: ['leaving'], size: 'full-screen-when-narrow' })
      .beforeClosed()
      .subscribe((isConfirmed) => isConfirmed && this.cancelling.run(data));
  }

  /**
   * Called from the success path alone. Listeners receive the whole application, whereas analytics
   * gets just the team's token, which is undefined when the application carries no team.
   */
  private tellOfWithdrawal(application: OwnPendingMembership): void {
    this.events.announce('qz.team.pendingMembership.cancelled', application);
    this.toasts.toast('Successfully cancelled your pending membership.');
    this.analytics.record(AnalyticsEvents.userCancelledAPendingMembership, { 'team token': application.team?.token });
  }
}
