import { Component, DestroyRef, inject, signal } from '@angular/core';
import { TransitionService, UIRouterGlobals, UIRouterModule } from '@uirouter/angular';
import { TeamStore } from '../team/team-store';
import { RosterStore } from './roster-store';
import { MembershipTables } from './table/membership-tables';

/** Everything about a team's members. Its other screens take the place of the roster, which stays as it was. */
@Component({
  selector: 'qz-players-page',
  imports: [MembershipTables, UIRouterModule],
  providers: [RosterStore],
  template: `
    <div class="page stack">
      <h1>Players</h1>
      @if (isManager()) {
        <nav class="row" aria-label="Manager Tools">
          <a uiSref="team.players">Players</a>
          <a uiSref="team.players.notes">Notes</a>
        </nav>
      }
      <ui-view />
      <qz-membership-tables [hidden]="state() !== 'team.players'" />
    </div>
  `,
})
export class PlayersPage {
  protected readonly isManager = inject(TeamStore).isManager;
  protected readonly state = signal(inject(UIRouterGlobals).current.name);

  constructor() {
    const stop = inject(TransitionService).onSuccess({}, (move) => this.state.set(move.to().name));
    inject(DestroyRef).onDestroy(() => stop());
  }
}
