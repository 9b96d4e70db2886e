import { ChangeDetectionStrategy, Component, computed, inject, input, model } from '@angular/core';
import { LoadFailed } from '../../core/loading/load-failed';
import { read } from '../../core/loading/read';
import { TeamFeatures } from '../features/team-features';
import { TeamStore } from '../team-store';
import { SeasonRepository } from './season-repository';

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
      <select class="plain-field" aria-label="Season" #choice (change)="season.set(+choice.value || undefined)">
        <option value="">{{ allTime() }}</option>
        @for (one of seasons.value(); track one.id) {
          <option [value]="one.id" [selected]="one.id === season()">{{ one.name }}</option>
        }
      </select>
    }
  `,
  styles: `
    select {
      max-width: min(100%, 280px);
    }
  `,
})
export class SeasonSelect {
  /** The chosen season's id; undefined for all time. */
  readonly season = model<number>();
  readonly allTime = input('All');

  private readonly team = inject(TeamStore);
  private readonly list = inject(SeasonRepository).of(this.team.token);

  protected readonly hasSeasons = computed(() => this.team.hasFeature(TeamFeatures.SEASONS));
  protected readonly seasons = read({
    params: () => this.hasSeasons() || undefined,
    stream: () => this.list.all(),
    defaultValue: [],
  });
}
