import { inject } from '@angular/core';
import { Read, read } from '../../core/loading/read';
import { TeamFeatures } from '../features/team-features';
import { Season } from '../team';
import { TeamStore } from '../team-store';
import { SeasonRepository } from './season-repository';

/** The seasons to choose from. They are only asked for while the team keeps seasons. */
export function readSeasons(): Read<Season[]> {
  const team = inject(TeamStore);
  const list = inject(SeasonRepository).of(team.token);
  return read({
    params: () => team.hasFeature(TeamFeatures.SEASONS) || undefined,
    stream: () => list.all(),
    defaultValue: [],
  });
}
