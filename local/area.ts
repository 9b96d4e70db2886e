import type { Team } from '../src/app/team/team';
import type { Club, TeamFile } from './club';
import type { Service } from './service';

/** What one subject brings to the local service. */
export interface Area {
  /** The fields that it declares in `Club`, as they are before anything has happened. */
  clubData?(): Partial<Club>;
  /** The fields that it declares in `TeamFile`, as a new team has them. */
  teamData?(team: Team): Partial<TeamFile>;
  routes: ((service: Service) => void)[];
  /** Its share of the example club. It may build on that of the areas listed before it. */
  examples?: ((club: Club) => void)[];
  /** Settings of the start page, by their ids, for a service at this address. */
  settings?(address: string): Record<string, string>;
  /** What the page `/local` leads to: texts by their addresses. */
  links?: Record<string, string>;
}
