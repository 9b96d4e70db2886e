import { Injectable, Signal, inject, signal } from '@angular/core';
import { Season } from '../team/team';

/** The season that all screens of the statistics show; undefined for all time. */
@Injectable()
export class TeamSeasonSelect {
  readonly selected = signal<Season | undefined>(undefined);
}

/** The chosen season. Outside the statistics' frame it is always undefined. */
export const injectSeason = (): Signal<Season | undefined> =>
  inject(TeamSeasonSelect, { optional: true })?.selected ?? signal(undefined);
