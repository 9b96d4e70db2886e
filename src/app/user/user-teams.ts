/*
 * Keeps the list of teams in step with the updates and deletions announced while it is in use.
 * Each event is first remembered and then applied to the loaded list, and every response passes
 * through the same `upToDate`, so an answer that was under way can't bring back old data.
 */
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
  private readonly deleted = new Set<string>();

  readonly list = ownList(() => this.repository.getTeamsForUser().pipe(map((teams) => this.upToDate(teams))));

  constructor() {
    const events = inject(ApplicationEvents);
    const watches = [
      events.on('qz.team.updated', (team) => {
        // Merged over earlier updates, since a later event may carry other fields: a new name and
        // then a new city keep both.
        this.stored.set(team.token, { ...this.stored.get(team.token), ...team });
        this.follow(team.token);
      }),
      events.on('qz.team.deleted', (token) => {
        this.deleted.add(token);
        this.follow(token);
      }),
    ];
    inject(DestroyRef).onDestroy(() => watches.forEach((unwatch) => unwatch()));
  }

  private follow(token: string): void {
    // A list that is still loading needs nothing here, because its response goes through
    // `upToDate`.
    if (!this.list.hasValue() || this.list.isLoading()) return;
    const isNew = !this.list.value().some((team) => team.token === token);
    // An update may lack fields that a list item needs, so an unknown team is read from the
    // service.
    if (isNew) this.list.reload();
    else this.list.update((teams) => this.upToDate(teams));
  }

  private upToDate(teams: TeamListItem[]): TeamListItem[] {
    return teams
      .filter(({ token }) => !this.deleted.has(token))
      .map((team) => ({ ...team, ...this.stored.get(team.token) }));
  }
}
