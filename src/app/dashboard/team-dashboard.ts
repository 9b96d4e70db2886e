/*
 * Lays out the team's home with its name, the two event tabs, promoted content and the activity
 * log. The tabs open on the second one, the next event, and preserveContent keeps the other in
 * place once it has been visited. Members are read here and passed down, so that both tabs share
 * one request. Promoted content and activity are deferred: if the code for the first can't be
 * loaded it is simply left out, while for the second a notice appears.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatTabsModule } from '@angular/material/tabs';
import home from 'icons/home.svg';
import { ActivityLog } from '../chat/feed/activity-log';
import { Icon } from '../core/icons/icon';
import { PartFailed } from '../core/loading/part-failed';
import { readList } from '../core/loading/read';
import { PromotedContent } from '../promotions/sponsors/promoted-content';
import { TeamManagerButtons } from '../schedule/team-manager-buttons';
import { MembershipRepository } from '../team/members/membership-repository';
import { TeamStore } from '../team/team-store';
import { TeamDashboardNextEvent } from './tabs/next-event';
import { TeamDashboardPreviousEvent } from './tabs/previous-event';

/** The team's home: what comes next, what was last, and what goes on. */
@Component({
  selector: 'qz-team-dashboard',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ActivityLog,
    Icon,
    MatTabsModule,
    PartFailed,
    PromotedContent,
    TeamDashboardNextEvent,
    TeamDashboardPreviousEvent,
    TeamManagerButtons,
  ],
  host: { class: 'page stack' },
  template: `
    <header class="heading">
      <h1 class="with-icon"><mat-icon [svg]="icons.home" />{{ store.team().name }}</h1>
      <qz-team-manager-buttons />
    </header>
    <div class="columns">
      <div class="stack">
        <mat-tab-group class="card flush" preserveContent animationDuration="0" [selectedIndex]="1">
          <mat-tab label="Previous Event">
            <ng-template matTabContent>
              <qz-team-dashboard-previous-event [activeTeamMemberships]="members.value()" />
            </ng-template>
          </mat-tab>
          <mat-tab label="Next Event">
            <qz-team-dashboard-next-event [activeTeamMemberships]="members.value()" />
          </mat-tab>
        </mat-tab-group>
        @defer (on immediate) {
          <qz-promoted-content [teams]="[store.team()]" />
        } @error {}
      </div>
      @defer (on immediate) {
        <qz-activity-log />
      } @error {
        <qz-part-failed what="The activity" />
      }
    </div>
  `,
  styles: `
    .heading {
      flex-wrap: nowrap;
    }

    .columns {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      align-items: start;
      gap: 16px;

      @media (min-width: 960px) {
        grid-template-columns: minmax(0, 1fr) 340px;
      }
    }

    qz-team-dashboard-previous-event,
    qz-team-dashboard-next-event {
      padding: 16px;

      @media (min-width: 960px) {
        padding: 24px;
      }
    }
  `,
})
export class TeamDashboard {
  /**
   * Used by the members' read below, which passes it the team's token.
   */
  private readonly repository = inject(MembershipRepository);

  protected readonly icons = { home };
  /**
   * The heading and the promoted content call team() in the template, so they follow the store
   * when the team changes. The token for the members' request comes from here as well.
   */
  protected readonly store = inject(TeamStore);
  /** Needed only for the members' pictures: without them, the tabs show letters. */
  protected readonly members = readList(() => this.repository.active(this.store.token));
}
