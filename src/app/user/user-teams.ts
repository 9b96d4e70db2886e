import { DestroyRef, Injectable, inject } from '@angular/core';
import { map } from 'rxjs';
import { ApplicationEvents } from '../core/events/application-events';
import { ownList } from '../identity/own-list';
import { Team, TeamListItem } from '../team/team';
import { TeamRepository } from '../team/team-repository';

/** The signed-in person's teams, read anew for each visit of an area that shows them. */
@Injectable()
export class UserTeams {
  private readonly repository = inject(TeamRepository);
  /** What was stored of them since the visit began, maybe while the list was on its way. */
  private readonly stored = new Map<string, Partial<Team>>();

  readonly list = ownList(() => this.repository.getTeamsForUser().pipe(map((teams) => this.upToDate(teams))));

  constructor() {
    const unwatch = inject(ApplicationEvents).on('qz.team.updated', (team) => {
      this.stored.set(team.token, { ...this.stored.get(team.token), ...team });
      if (this.list.hasValue() && !this.list.isLoading()) this.follow(team.token);
    });
    inject(DestroyRef).onDestroy(unwatch);
  }

  private follow(token: string): void {
    const isNew = !this.list.value().some((team) => team.token === token);
    if (isNew) this.list.reload();
    else this.list.update((teams) => this.upToDate(teams));
  }

  private upToDate(teams: TeamListItem[]): TeamListItem[] {
    return teams.map((team) => ({ ...team, ...this.stored.get(team.token) }));
  }
}
