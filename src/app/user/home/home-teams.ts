/*
 * Shows either the person's teams or their pending applications, with a button to change between
 * the two. The teams come from the injected UserTeams, while the applications are read by this
 * component itself. Someone who is known to have no team gets a welcome on top and sees pending
 * applications first, until they choose otherwise. A cancelled application is taken out in place,
 * and a refusal reported by a card makes both lists load again.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { listenTo } from '../../core/events/application-events';
import { injectIsWide } from '../../core/layout/wide';
import { withoutRecord } from '../../core/loading/list-changes';
import { LoadFailed } from '../../core/loading/load-failed';
import { Loading } from '../../core/loading/loading';
import { readList } from '../../core/loading/read';
import { injectSettings } from '../../core/settings/settings';
import { UserProfileService } from '../../identity/user-profile-service';
import { TrainoraCard } from '../../library/home/trainora-card';
import { PendingMembershipCard } from '../../roster/applications/pending-membership-card';
import { UserTeams } from '../../team/user-teams';
import { HomeWelcome } from './home-welcome';
import { TeamCards } from './team-cards';

/** The person's teams. They can switch to the teams that they have asked to join. */
@Component({
  selector: 'qz-home-teams',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [HomeWelcome, LoadFailed, Loading, MatButton, PendingMembershipCard, TeamCards, TrainoraCard],
  host: { class: 'stack' },
  template: `
    @if (isNewcomer()) {
      <qz-home-welcome />
      @if (isMobile && !isWide()) {
        <section>
          <h2 class="section-heading">Explore Vantreo Training</h2>
          <qz-trainora-card />
        </section>
      }
    }
    <section>
      @let showsPending = showingPendingMemberships();
      <div class="section-heading">
        <h2>{{ showsPending ? 'Your Pending Teams' : 'Your Teams' }}</h2>
        @if (pending.value().length > 0) {
          <button matButton type="button" (click)="wantsPending.set(!showsPending)">
            {{ showsPending ? 'View Teams' : 'View Pending' }}
          </button>
        }
      </div>
      @if (showsPending) {
        <div class="cards two">
          @for (application of pending.value(); track application.id) {
            <qz-pending-membership-card [pendingMembership]="application" (refused)="reread()" />
          }
        </div>
      } @else {
        <qz-loading [of]="teams" what="Your teams" />
        @if (pending.failure()) {
          <qz-load-failed what="Your pending teams" (again)="pending.reload()" />
        }
        @if (teams.isKnown() || teams.failure()) {
          <qz-team-cards [teams]="teams.value()" />
        }
      }
    </section>
  `,
})
export class HomeTeams {
  private readonly applications = inject(UserProfileService).pendingMemberships;

  protected readonly isMobile = injectSettings().isMobile;
  protected readonly isWide = injectIsWide();
  protected readonly teams = inject(UserTeams).list;
  protected readonly pending = readList(() => this.applications.all());
  /**
   * Needs a list that is known. While it loads or after a failed first read, an empty value proves
   * nothing, and the welcome would greet people who have teams.
   */
  protected readonly isNewcomer = computed(() => this.teams.isKnown() && this.teams.value().length === 0);
  /**
   * Undefined until the button is pressed. From then on the person's choice wins over the default.
   */
  protected readonly wantsPending = signal<boolean | undefined>(undefined);
  /**
   * With two applications and no teams, the undefined choice falls through to isNewcomer, so the
   * pending ones show. Pressing the button stores false, which ?? keeps where || would overrule
   * it. Without applications the result is false whatever was chosen, because the button to get
   * back to the teams is gone then too.
   */
  protected readonly showingPendingMemberships = computed(
    () => this.pending.value().length > 0 && (this.wantsPending() ?? this.isNewcomer()),
  );

  constructor() {
    // Drops the one record without a new request, so the other cards stay as they are.
    listenTo('qz.team.pendingMembership.cancelled', (withdrawn) => this.pending.update(withoutRecord(withdrawn)));
  }

  /**
   * Reads both lists because the view depends on both: the applications decide whether there is a
   * button, the teams whether the person is a newcomer.
   */
  protected reread(): void {
    this.pending.reload();
    this.teams.reload();
  }
}
