/*
 * Lets a person narrow something down to one season. A choice goes out in two forms: the id
 * through the two-way `season`, and the whole record through `chosen`. Both the request for the
 * list and the visibility of the host hang on the same team feature. If the list can't be read, a
 * message with a retry takes the place of the select.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, model, output } from '@angular/core';
import { LoadFailed } from '../../core/loading/load-failed';
import { TeamFeatures } from '../features/team-features';
import { Season } from '../team';
import { TeamStore } from '../team-store';
import { readSeasons } from './read-seasons';

/** The choice between all time and one of the team's seasons; nothing for a team that keeps none. */
@Component({
  selector: 'qz-season-select',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoadFailed],
  host: { '[hidden]': '!hasSeasons()' },
  template: `
    @if (seasons.failure()) {
      <qz-load-failed what="The seasons" (again)="seasons.reload()" />
    } @else if (hasSeasons()) {
      <ng-content />
      <select class="plain-field" aria-label="Season" #choice (change)="choose(+choice.value || undefined)">
        <option value="">{{ allTime() }}</option>
        @for (one of seasons.value(); track one.id) {
          <option [value]="one.id" [selected]="one.id === season()">{{ one.name }}</option>
        }
      </select>
    }
  `,
  styles: `
    :host(:not([hidden])) {
      display: flex;
      align-items: center;
      gap: 8px;
      max-width: 100%;
      white-space: nowrap;
    }

    select {
      max-width: 280px;
    }
  `,
})
export class SeasonSelect {
  /** The chosen season's id; undefined for all time. */
  readonly season = model<number>();
  readonly allTime = input('All');
  /** The chosen season's whole record. */
  readonly chosen = output<Season | undefined>();

  private readonly team = inject(TeamStore);

  protected readonly hasSeasons = computed(() => this.team.hasFeature(TeamFeatures.SEASONS));
  protected readonly seasons = readSeasons();

  /**
   * The option for all time has an empty value: `+''` is 0, and `|| undefined` turns that into
   * undefined. The value '3' arrives as the id 3.
   */
  protected choose(season: number | undefined): void {
    this.season.set(season);
    // No season has the id undefined, so for all time `find` gives undefined, which is then what
    // goes out.
    this.chosen.emit(this.seasons.value().find(({ id }) => id === season));
  }
}
