import { Injectable, inject } from '@angular/core';
import { listenTo } from '../core/events/application-events';
import { ownList } from '../identity/own-list';
import { Team, TeamListItem } from './team';
import { TeamRepository } from './team-repository';

/** The signed-in person's teams. Each visit of an area that shows them reads them again. */
@Injectable()
export class UserTeams {
  private readonly repository = inject(TeamRepository);

  readonly list = ownList(() => this.repository.getTeamsForUser());

  constructor() {
    listenTo('qz.team.updated', (team) => this.follow(team));
    listenTo('qz.team.created', (token) => {
      if (!token) this.list.reload();
    });
    listenTo('qz.team.membership.left', () => this.list.reload());
    listenTo('qz.team.deleted', (token) => this.list.update((teams) => teams.filter((team) => team.token !== token)));
  }

  /** The person has become a manager of the team, or stopped being one. */
  followRole(token: string, is_manager: boolean): void {
    this.list.update((teams) => teams.map((team) => (team.token === token ? { ...team, is_manager } : team)));
  }

  private follow(stored: Partial<Team>): void {
    const isIt = ({ token }: TeamListItem) => token === stored.token;
    const isNew = this.list.isKnown() && !this.list.value().some(isIt);
    if (isNew) this.list.reload();
    else this.list.update((teams) => teams.map((team) => (isIt(team) ? { ...team, ...stored } : team)));
  }
}
