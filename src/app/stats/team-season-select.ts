import { Injectable, Signal, inject, signal } from '@angular/core';
import { Season } from '../team/team';

/** The season that all screens in the statistics' frame show; none for all time. */
@Injectable()
export class TeamSeasonSelect {
  readonly selected = signal<Season | undefined>(undefined);
}

/** Outside the frame it is always all time. */
export const injectSeason = (): Signal<Season | undefined> =>
  inject(TeamSeasonSelect, { optional: true })?.selected ?? signal(undefined);
