/*
 * Creates a team from the details form and the banner chosen beside it. Pressing the button runs
 * `creation`, which saves the details first; the answer then leads to the announcements, the
 * upload of the waiting banner and the move to the team's home. The page provides its own records,
 * banner and details, so the child components work on the same new team. `isBusy` locks both
 * sections and the button from the first request until the move has ended.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import groups from 'icons/groups.svg';
import { tap } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { ApplicationEvents } from '../../core/events/application-events';
import { Failure } from '../../core/failures/failure';
import { Icon } from '../../core/icons/icon';
import { Busy } from '../../core/loading/busy';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { task } from '../../core/tasks/task';
import { ToastService } from '../../core/toasts/toast-service';
import { teamProperties } from '../analytics/team-properties';
import { TeamBanner } from '../banner/team-banner';
import { TeamBannerUpload } from '../banner/team-banner-upload';
import { TeamDetails, teamDetailsProviders } from '../details/team-details';
import { TeamDetailsConfigurationForm } from '../details/team-details-configuration-form';
import { Team } from '../team';
import { NewTeam, TeamRecords } from '../team-records';

/**
 * `useExisting` gives `TeamRecords` and `NewTeam` one shared instance. With a second instance the
 * banner would look for the token in other records than the page and never be sent.
 */
@Component({
  selector: 'qz-create-team-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, Icon, MatButton, TeamBannerUpload, TeamDetailsConfigurationForm],
  providers: [NewTeam, { provide: TeamRecords, useExisting: NewTeam }, TeamBanner, ...teamDetailsProviders],
  host: { class: 'page stack' },
  template: `
    <h1 class="with-icon"><mat-icon [svg]="icons.groups" />Create Team</h1>
    <section class="card" [inert]="isBusy()"><qz-team-banner-upload /></section>
    <section class="card"><qz-team-details-configuration-form [isLocked]="isBusy()" /></section>
    <div class="actions">
      @if (creation.running()) {
        <qz-busy label="Creating" />
      }
      <button matButton="filled" type="button" [disabled]="isBusy() || !details.isValid()" (click)="creation.run()">
        Create Team
      </button>
    </div>
  `,
})
export class CreateTeamPage {
  private readonly records = inject(NewTeam);
  private readonly banner = inject(TeamBanner);
  private readonly leadOn = injectLeadOn();
  private readonly analytics = inject(Analytics);
  private readonly events = inject(ApplicationEvents);
  private readonly toasts = inject(ToastService);
  protected readonly icons = { groups };
  protected readonly details = inject(TeamDetails);
  /**
   * Covers the time after `creation` has ended, while the next screen is still being opened.
   * Without it the button would come back to life in between.
   */
  private readonly isLeaving = signal(false);
  /** If the new team's home can't be opened, the button can be pressed again: that isn't another new team. */
  private isCreated = false;

  protected readonly creation = task(
    'The team',
    'created',
    () =>
      this.details.save().pipe(
        tap({
          next: (team) => this.finish(team),
          // With an 'unclear' failure the team may exist after all, so listeners are told without
          // a token. Other kinds of failure announce nothing.
          error: ({ kind }: Failure) => kind === 'unclear' && this.events.announce('qz.team.created', undefined),
        }),
      ),
    {
      done: ({ token }) => this.redirectToTeamHome(token),
      // The failure is told through the details' own failure state, so it appears with the form.
      tells: (failure) => this.details.failure.tell(failure, 'The team', 'created'),
    },
  );
  protected readonly isBusy = computed(() => this.creation.running() || this.isLeaving());

  /**
   * Runs after each successful save, but announces and counts the team only the first time. The
   * banner has its own subscription, so its failure brings a toast and neither fails the creation
   * nor holds up the move. On a second press a banner that was stored is not sent again, because
   * `TeamBanner` has cleared it; a refused one is.
   */
  private finish({ token }: Team): void {
    if (!this.isCreated) this.announce(token);
    this.isCreated = true;
    this.banner.save().subscribe({ error: (failure: unknown) => this.toasts.failure('The banner', 'saved', failure) });
  }

  private announce(token: string): void {
    this.analytics.incrementUserProperty('Number of Teams', 1);
    this.toasts.toast('You have successfully created your team!');
    this.events.announce('qz.team.created', token);
    this.analytics.record(AnalyticsEvents.created, teamProperties(this.records));
  }

  /**
   * `isLeaving` goes up before the move starts and comes down when its promise resolves, so the
   * button works again if the person is still on this page.
   */
  private redirectToTeamHome(team_token: string): void {
    this.isLeaving.set(true);
    void this.leadOn('team.dashboard', { team_token }, { reload: true }).then(() => this.isLeaving.set(false));
  }
}
