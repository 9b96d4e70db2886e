import type { Team } from '../src/app/team/team';
import type { Club, TeamFile } from './club';
import type { Service } from './service';

/** What one subject brings to the local service. */
export interface Area {
  /** The fields that it adds to `Club`, as they are at the start. */
  clubData?(): Partial<Club>;
  /** The fields that it adds to `TeamFile`, for a new team. */
  teamData?(team: Team): Partial<TeamFile>;
  routes: ((service: Service) => void)[];
  /** Adds its part to the example club, building on the areas before it. */
  examples?: ((club: Club) => void)[];
  /** Settings of the start page, by their ids, for a service at this address. */
  settings?(address: string): Record<string, string>;
  /** The links on the page `/local`: texts by their addresses. */
  links?: Record<string, string>;
}
