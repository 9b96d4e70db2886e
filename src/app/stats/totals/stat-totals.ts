/*
 * Shows the team's totals as tiles, then the date and source of the latest statistic, then the
 * players' table. Two reads fetch the totals and the latest entry, both for the season chosen in
 * the frame, so another choice there changes both. The latest entry is shown only beneath tiles;
 * if it fails, it has a retry of its own and the tiles stay. The players' table does its own
 * reading.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { UIRouterModule } from '@uirouter/angular';
import { catchError } from 'rxjs';
import { FormatTimezone } from '../../core/dates/date-pipes';
import { LoadFailed } from '../../core/loading/load-failed';
import { Loading } from '../../core/loading/loading';
import { read } from '../../core/loading/read';
import { noneYet } from '../../core/requests/none-yet';
import { shortened } from '../../core/text/shortened';
import { TeamStore } from '../../team/team-store';
import { placeOf } from '../categories/place-of';
import { injectStatsZone } from '../stat-dates';
import { injectSeason } from '../team-season-select';
import { TeamStat, TeamStatRepository } from '../team-stat-repository';
import { tileFigure } from './format-total';
import { MembershipStatCategoryTotals } from './membership-stat-category-totals';
import { NoCategories } from './no-categories';

/** The team's record, a tile for each category, and below it the players' totals. */
@Component({
  selector: 'qz-stat-totals',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormatTimezone, LoadFailed, Loading, MembershipStatCategoryTotals, NoCategories, UIRouterModule],
  host: { class: 'stack' },
  template: `
    <section class="card stack" aria-label="Record">
      <h2>{{ store.team().name }} Record</h2>
      <qz-loading [of]="totals" what="The record" [isEmpty]="tiles().length === 0">
        <qz-no-categories
          toManagers="It looks like you have no team categories added."
          toPlayers="It looks like your team has no team stats. Ask your manager to start inputing your stats!"
          editor="team.stats.teamStatCategories"
        />
      </qz-loading>
      @if (tiles().length > 0) {
        <ul>
          @for (tile of tiles(); track $index) {
            <li>
              <strong>{{ tile.figure }}</strong>
              {{ tile.name }}
            </li>
          }
        </ul>
        @let stat = latest.value();
        @if (stat.date) {
          <p class="hint">
            Latest Stat Update:
            @if (stat.event_id) {
              <a uiSref="team.events.show" [uiParams]="{ eventId: stat.event_id }">{{ eventTitle() }}</a>
            } @else {
              Manually Entered
            }
            - <span>{{ stat.date | qzFormatTimezone: zone() : 'MMM do, yyyy' }}</span>
          </p>
        } @else if (latest.failure()) {
          <qz-load-failed what="The latest update" (again)="latest.reload()" />
        }
      }
    </section>
    <qz-membership-stat-category-totals>
      <h2>{{ store.team().name }} Player Statistics</h2>
    </qz-membership-stat-category-totals>
  `,
  styles: `
    h2 {
      overflow-wrap: anywhere;
    }

    ul {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: 12px;
      padding: 0;
      list-style: none;
    }

    li {
      --across: 2;
      box-sizing: border-box;
      width: calc((100% + 12px) / var(--across) - 12.1px);
      padding: 16px 8px;
      border-radius: 12px;
      background: var(--mat-sys-surface-container);
      color: var(--mat-sys-on-surface-variant);
      text-align: center;
      overflow-wrap: anywhere;

      @media (min-width: 600px) {
        --across: 5;
      }
    }

    strong {
      display: block;
      color: var(--mat-sys-on-surface);
      font: var(--mat-sys-headline-large);
      font-weight: 600;
    }

    p {
      text-align: center;
    }

    span {
      white-space: nowrap;
    }
  `,
})
export class StatTotals {
  protected readonly store = inject(TeamStore);
  private readonly repository = inject(TeamStatRepository);
  private readonly season = injectSeason();

  /**
   * The zone in which the latest date is printed: the team's if it is known, else the device's.
   * Near midnight the two can name different days.
   */
  protected readonly zone = injectStatsZone();
  /**
   * Reading the season inside params ties the request to it. The id is undefined for all time.
   */
  protected readonly totals = read({
    params: () => ({ season: this.season()?.id }),
    stream: ({ params: { season } }) => this.repository.totals(this.store.token, season),
    defaultValue: [],
  });
  /**
   * A value without a date hides the update line, which is also the state before the first answer.
   * Errors pass through noneYet before the read sees them, and the template offers a reload for a
   * failure that remains.
   */
  protected readonly latest = read<Partial<TeamStat>, { season?: number }>({
    params: () => ({ season: this.season()?.id }),
    stream: ({ params: { season } }) => this.repository.latest(this.store.token, season).pipe(catchError(noneYet)),
    defaultValue: {},
  });

  /**
   * An empty result becomes N/A, so the link to the event keeps a text to click.
   */
  protected readonly eventTitle = computed(() => shortened(this.latest.value().event_title, 17) || 'N/A');
  /**
   * Sorts a copy, because sort works in place and would reorder the array held by the read. Totals
   * whose places are equal keep the service's order. A total without a category gets no name and
   * an empty figure, while one of type 1 with a total of 7 over 3 values reads 2.33.
   */
  protected readonly tiles = computed(() =>
    [...this.totals.value()]
      .sort((one, other) => placeOf(one.statCategory) - placeOf(other.statCategory))
      .map((total) => ({ name: total.statCategory?.name, figure: tileFigure(total) })),
  );
}
