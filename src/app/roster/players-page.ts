import { ChangeDetectionStrategy, Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { TransitionService, UIRouterGlobals, UIRouterModule } from '@uirouter/angular';
import { TeamFeatures } from '../team/features/team-features';
import { TeamStore } from '../team/team-store';
import { RosterStore } from './roster-store';
import { MembershipTables } from './table/membership-tables';

/** Everything about a team's members. Its other screens take the place of the roster, which stays as it was. */
@Component({
  selector: 'qz-players-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MembershipTables, UIRouterModule],
  providers: [RosterStore],
  template: `
    <div class="page stack">
      <h1>Players</h1>
      @if (team.isManager()) {
        <nav aria-label="Manager Tools">
          @for (tool of tools(); track tool.state) {
            <a [uiSref]="tool.state" [attr.aria-current]="tool.state === state() ? 'page' : null">{{ tool.name }}</a>
          }
        </nav>
      }
      <ui-view />
      <qz-membership-tables [hidden]="state() !== 'team.players'" />
    </div>
  `,
  styles: `
    nav {
      display: flex;
      gap: 4px;
      overflow-x: auto;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
    }

    a {
      padding: 12px;
      border-bottom: 3px solid transparent;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-title-small);
      text-decoration: none;

      &:hover {
        color: var(--mat-sys-on-surface);
      }

      &:focus-visible {
        outline-offset: -2px;
      }

      &[aria-current] {
        border-color: var(--mat-sys-tertiary);
        color: var(--mat-sys-on-surface);
      }
    }
  `,
})
export class PlayersPage {
  protected readonly team = inject(TeamStore);
  protected readonly state = signal(inject(UIRouterGlobals).current.name);
  protected readonly tools = computed(() => [
    { name: 'Players', state: 'team.players' },
    { name: 'Attendances', state: 'team.players.attendances' },
    ...(this.team.hasFeature(TeamFeatures.STATS) ? [{ name: 'Statistics', state: 'team.players.stats' }] : []),
    { name: 'Notes', state: 'team.players.notes' },
  ]);

  constructor() {
    const stop = inject(TransitionService).onSuccess({}, (move) => this.state.set(move.to().name));
    inject(DestroyRef).onDestroy(() => stop());
  }
}
