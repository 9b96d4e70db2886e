import { Injectable, Signal, inject, signal } from '@angular/core';
import { UIRouterGlobals } from '@uirouter/angular';
import { Team, TeamProfile } from './team';

/** What is stored of the team that a screen sets up: the shared records of its area, or those of a team to come. */
export abstract class TeamRecords {
  abstract readonly team: Signal<Partial<Team>>;
  abstract readonly profile: Signal<TeamProfile>;
  /** Lays the fields that the service stored over the records. */
  abstract takeOver(stored: { team?: Partial<Team>; profile?: TeamProfile }): void;
}

/** A team that is being created. When that fails halfway, the next attempt completes the same team. */
@Injectable()
export class NewTeam implements TeamRecords {
  /** Begins with the name that the person typed before they came here, if any. */
  readonly team = signal<Partial<Team>>({ name: inject(UIRouterGlobals).params['name'] ?? '' });
  readonly profile = signal<TeamProfile>({});

  takeOver({ team, profile }: { team?: Partial<Team>; profile?: TeamProfile }): void {
    this.team.update((held) => ({ ...held, ...team }));
    this.profile.update((held) => ({ ...held, ...profile }));
  }
}
