/*
 * Lists the person's memberships from the team's store as cards that can each be edited on their
 * own. `OwnMemberships` is provided here, so the cards share one instance that lives as long as
 * this view. If the list is known but reading it failed, the cards stay and a message with a
 * button to retry appears above them.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import group from 'icons/group.svg';
import { Icon } from '../../core/icons/icon';
import { FailureList } from '../../core/telling/failure-list';
import { isInactive } from '../../team/members/membership-statuses';
import { TeamStore } from '../../team/team-store';
import { OwnMembershipCard } from './own-membership-card';
import { OwnMemberships } from './own-memberships';

/** The top of the players page: the signed-in person's own places on the team. */
@Component({
  selector: 'qz-memberships-view',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FailureList, Icon, MatButton, OwnMembershipCard],
  providers: [OwnMemberships],
  host: { class: 'stack' },
  template: `
    <h1 class="with-icon"><mat-icon [svg]="icons.group" />Players</h1>
    @if (team.membershipsRead.isKnown() && team.membershipsRead.failure(); as failure) {
      <div>
        <qz-failure-list [failure]="failure" withStatus />
        <button matButton (click)="team.refreshMemberships()">Try again</button>
      </div>
    }
    @for (membership of shown(); track membership.id) {
      <qz-own-membership-card [membership]="membership" />
    }
  `,
})
export class MembershipsView {
  protected readonly icons = { group };
  protected readonly team = inject(TeamStore);
  /**
   * Managers also see inactive memberships. Cards are tracked by id, so a reread record reaches
   * the existing card and doesn't cost it its draft.
   */
  protected readonly shown = computed(() =>
    this.team.memberships().filter((membership) => this.team.isManager() || !isInactive(membership)),
  );
}
