/*
 * Builds a searchable, sortable table with a row for each player and a column for each category.
 * Categories and totals are read separately and joined in computed signals: playerTotals looks up
 * a player's figures by abbreviation, and totalsTable adds sorting and search. The season comes
 * from the surrounding frame when there is one, otherwise from a signal of the component's own.
 * The table appears once there are categories; until then their loading state or a hint takes its
 * place.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { Markup } from '../../core/links/markup';
import { Loading } from '../../core/loading/loading';
import { read, readList } from '../../core/loading/read';
import { SortBy } from '../../core/tables/sort-by';
import { TablePager } from '../../core/tables/table-pager';
import { TableSearch } from '../../core/tables/table-search';
import { SeasonSelect } from '../../team/seasons/season-select';
import { Season } from '../../team/team';
import { TeamStore } from '../../team/team-store';
import { MembershipStatRepository } from '../membership-stat-repository';
import { TeamSeasonSelect } from '../team-season-select';
import { formatTotal } from './format-total';
import { NoCategories } from './no-categories';
import { playerTotals, totalsTable } from './player-totals';

/** Each player's total in each category. Outside the statistics' frame, the table has its own choice of a season. */
@Component({
  selector: 'qz-membership-stat-category-totals',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Loading, Markup, NoCategories, SeasonSelect, SortBy, TablePager, TableSearch],
  host: { class: 'card stack' },
  template: `
    <ng-content />
    @if (categories.value().length > 0) {
      <div class="heading">
        <qz-table-search [table]="table()" />
        @if (!frame) {
          <qz-season-select (chosen)="season.set($event)">Select Season:</qz-season-select>
        }
      </div>
      <div class="scrolls">
        <table class="table" aria-label="Player Statistics">
          <thead>
            <tr>
              <th [qzSortBy]="table()" column="name">Player</th>
              <th [qzSortBy]="table()" column="games" first="descending" class="number">GP</th>
              @for (category of categories.value(); track category.id) {
                <th
                  [qzSortBy]="table()"
                  [column]="'' + $index"
                  first="descending"
                  class="number"
                  [title]="category.name"
                >
                  {{ category.abbreviation }}
                </th>
              }
            </tr>
          </thead>
          <tbody>
            @for (player of table().shown(); track $index) {
              <tr>
                <th scope="row"><qz-markup [markup]="player.name || 'N/A'" /></th>
                <td class="number">{{ player.games }}</td>
                @for (figure of player.figures; track $index) {
                  <td class="number" [class.hint]="figure === 0">{{ format(figure, 3) }}</td>
                }
              </tr>
            }
          </tbody>
        </table>
      </div>
      <qz-loading [of]="totals" what="The totals" [isEmpty]="table().found().length === 0"
        >No players found.</qz-loading
      >
      @if (totals.isKnown()) {
        <qz-table-pager [table]="table()" unit="Memberships" />
      }
    } @else {
      <qz-loading [of]="categories" what="The player statistics" [isEmpty]="true">
        <qz-no-categories
          toManagers="It looks like you have no player categories added."
          toPlayers="It looks like your team has no player stats. Ask your manager to start inputing your stats!"
          editor="team.stats.membershipStatCategories"
        />
      </qz-loading>
    }
  `,
  styles: `
    /* The names stay while many columns scroll past. */
    tr > :first-child {
      position: sticky;
      left: 0;
      z-index: 1;
      min-width: 96px;
      background: var(--mat-sys-surface);
    }

    .number {
      width: 10%;
      padding-inline-end: 0;
      white-space: nowrap;
    }
  `,
})
export class MembershipStatCategoryTotals {
  private readonly token = inject(TeamStore).token;
  private readonly repository = inject(MembershipStatRepository);
  /**
   * Null outside the statistics' frame, where the template then offers a season select. Without
   * the optional flag, injecting would throw there.
   */
  protected readonly frame = inject(TeamSeasonSelect, { optional: true });

  /**
   * The template can call it only as a member of the class. With three digits, 2.5 reads 2.500
   * while 1234 stays 1,234.
   */
  protected readonly format = formatTotal;
  /**
   * This is the frame's signal itself, not a copy of its value, so a choice made there changes the
   * params of the totals below. The template sets it only when there is no frame.
   */
  protected readonly season = this.frame?.selected ?? signal<Season | undefined>(undefined);
  /**
   * Doesn't read the season, so choosing another one leaves the columns in place.
   */
  protected readonly categories = readList(() => this.repository.categories(this.token).all());
  protected readonly totals = read({
    params: () => ({ season: this.season()?.id }),
    stream: ({ params: { season } }) => this.repository.totals(this.token, season),
    defaultValue: [],
  });

  /**
   * Figures follow the order of the categories, so a change in either list recomputes the rows.
   * With categories G.A. and constructor, a total of { 'G.A.': '2.5' } gives the figures [2.5, 0],
   * as the lookup takes own keys alone.
   */
  private readonly players = computed(() =>
    this.totals.value().map((total) => playerTotals(total, this.categories.value())),
  );
  /**
   * The players signal is passed uncalled, as the function from which the table takes its rows.
   * Sort keys are the categories' places, so two categories are columns "0" and "1", the same text
   * that the template builds from $index. New categories therefore need a new table.
   */
  protected readonly table = computed(() => totalsTable(this.players, this.categories.value()));
}
