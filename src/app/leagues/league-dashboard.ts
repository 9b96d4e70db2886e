/*
 * Lays out a league's home page, with its schedules beside its administrators on wide screens and
 * above them on narrow ones. The page passes no league to its two lists; the administrators' list
 * takes it from the `LeagueStore`, as the heading does. That store is not provided in root, so an
 * injector above this component must supply it.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { UIRouterModule } from '@uirouter/angular';
import stars from 'icons/stars.svg';
import { Icon } from '../core/icons/icon';
import { LeagueAdmins } from './admins/league-admins';
import { LeagueStore } from './league-store';
import { LeagueSchedules } from './schedules/league-schedules';

@Component({
  selector: 'qz-league-dashboard',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, LeagueAdmins, LeagueSchedules, MatButton, UIRouterModule],
  host: { class: 'page stack' },
  template: `
    <h1 class="with-icon"><mat-icon [svg]="icons.stars" />{{ league()?.name }}</h1>
    <div class="columns">
      <section class="card stack">
        <div class="heading">
          <h2>League Schedules</h2>
          <a class="wide-only" matButton="filled" uiSref="league.uploadSchedule">Upload Schedule</a>
          <span class="narrow-only hint">Uploading schedules is only available on desktop.</span>
        </div>
        <qz-league-schedules />
      </section>
      <section class="card stack">
        <div class="heading"><h2>League Admins</h2></div>
        <qz-league-admins />
      </section>
    </div>
  `,
  styles: `
    h1 {
      overflow-wrap: anywhere;
    }

    /* The titles of cards beside each other stand at the same height. */
    .heading {
      @media (min-width: 600px) {
        min-height: 40px;
      }
    }

    .columns {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      align-items: start;
      gap: 16px;

      @media (min-width: 600px) {
        grid-template-columns: minmax(0, 3fr) minmax(min-content, 2fr);
      }
    }
  `,
})
export class LeagueDashboard {
  /**
   * Undefined until the league has loaded, and it stays so if loading fails. The heading therefore
   * reads `league()?.name` and is blank at first, while the rest of the page is already shown.
   */
  protected readonly league = inject(LeagueStore).league;
  protected readonly icons = { stars };
}
