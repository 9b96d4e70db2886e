/*
 * Lays out the roster page and follows changes of the person's role while it is open. The role
 * picks between the manager's and the default tools, and the current state decides whether the
 * membership tables or the nested view is visible. The tables are hidden, not destroyed, so their
 * state survives a visit to another screen. RosterStore is provided here, so the components inside
 * share one instance that lasts as long as the page.
 */
import { ChangeDetectionStrategy, Component, effect, inject, untracked } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { StateService, UIView } from '@uirouter/angular';
import { skip } from 'rxjs';
import { injectCurrentState } from '../core/navigation/current-state';
import { TeamStore } from '../team/team-store';
import { UserTeams } from '../team/user-teams';
import { PendingMembers } from './applications/pending-members';
import { MembershipsView } from './own-cards/memberships-view';
import { RosterStore } from './roster-store';
import { MembershipTables } from './table/membership-tables';
import { DefaultView } from './tools/default-view';
import { ManagerView } from './tools/manager-view';

/** Everything about a team's members. Other screens cover the roster, which stays as it was. */
@Component({
  selector: 'qz-players-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DefaultView, ManagerView, MembershipsView, MembershipTables, PendingMembers, UIView],
  providers: [RosterStore],
  host: { class: 'page stack' },
  template: `
    <qz-memberships-view />
    @if (team.isManager()) {
      <qz-pending-members />
      <qz-manager-view />
    } @else {
      <qz-default-view />
    }
    <ui-view [hidden]="state() === 'team.players'" />
    <qz-membership-tables [hidden]="state() !== 'team.players'" />
  `,
})
export class PlayersPage {
  protected readonly team = inject(TeamStore);
  protected readonly state = injectCurrentState();

  constructor() {
    // Both are injected here because inject would fail in the callbacks below, which run later.
    const [states, teams] = [inject(StateService), inject(UserTeams)];
    // The observable starts with the current role, which skip drops. Someone who opens the page as
    // a player and is then made a manager causes one call, with true.
    toObservable(this.team.isManager)
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe((isManager) => teams.followRole(this.team.token, isManager));
    // Runs again when the role changes, and for non-managers also when the state does. Navigating
    // is untracked, so signals read on the way don't become triggers.
    effect(() => {
      // The notes are for managers: the service would sign out anyone else who saves one.
      if (!this.team.isManager() && this.state() === 'team.players.notes') untracked(() => states.go('team.players'));
    });
  }
}
