/*
 * Draws the heading, menu and season choice that surround the statistics screens, which render in
 * its 'stats-center' view. The season picked here goes into a TeamSeasonSelect that this component
 * provides itself, so the screens inside can read the same signal and follow it. Managers also get
 * a menu of editors, from which the current screen is left out.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatMenuModule } from '@angular/material/menu';
import { UIRouterModule } from '@uirouter/angular';
import monitoring from 'icons/monitoring.svg';
import { Icon } from '../core/icons/icon';
import { injectCurrentState } from '../core/navigation/current-state';
import { SeasonSelect } from '../team/seasons/season-select';
import { TeamStore } from '../team/team-store';
import { TeamSeasonSelect } from './team-season-select';

/**
 * The state names must match those in states.ts, as they serve both as link targets and for
 * comparison with the current state.
 */
const editors = [
  { text: "Edit team's stats", state: 'team.stats.teamStats' },
  { text: "Edit team's stat categories", state: 'team.stats.teamStatCategories' },
  { text: 'Edit player stats', state: 'team.stats.membershipStats' },
  { text: 'Edit player stat categories', state: 'team.stats.membershipStatCategories' },
];

/** The frame around a team's statistics, with the links between their screens and the choice of a season. */
@Component({
  selector: 'qz-stats',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MatButton, MatMenuModule, SeasonSelect, UIRouterModule],
  providers: [TeamSeasonSelect],
  host: { class: 'page stack' },
  template: `
    <div class="heading">
      <h1 class="with-icon"><mat-icon [svg]="icons.monitoring" />{{ store.team().name }} Statistics</h1>
      <div class="row">
        @if (store.isManager()) {
          <button matButton="filled" type="button" [matMenuTriggerFor]="menu">Actions</button>
          @if (state() !== 'team.stats.statTotals') {
            <a matButton="tonal" uiSref="team.stats.statTotals">View stats</a>
          }
        }
        <qz-season-select allTime="All-Time" (chosen)="teamSeasonSelect.selected.set($event)" />
      </div>
    </div>
    <mat-menu #menu>
      @for (editor of otherEditors(); track editor.state) {
        <a mat-menu-item [uiSref]="editor.state">{{ editor.text }}</a>
      }
    </mat-menu>
    <ui-view name="stats-center" />
  `,
})
export class Stats {
  protected readonly store = inject(TeamStore);
  /**
   * Comes from this component's own providers, so a new frame starts with no season, which means
   * all time.
   */
  protected readonly teamSeasonSelect = inject(TeamSeasonSelect);

  protected readonly icons = { monitoring };
  protected readonly state = injectCurrentState();
  /**
   * On 'team.stats.teamStats' the menu holds the other three editors; on the totals screen nothing
   * matches and it holds all four.
   */
  protected readonly otherEditors = computed(() => editors.filter(({ state }) => state !== this.state()));
}
