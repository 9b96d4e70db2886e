import { Injectable, Signal, inject, signal } from '@angular/core';
import { UIRouterGlobals } from '@uirouter/angular';
import { Team, TeamProfile } from './team';

/** The stored records of the team that a screen edits: those of the open team, or of a new one. */
export abstract class TeamRecords {
  abstract readonly team: Signal<Partial<Team>>;
  abstract readonly profile: Signal<TeamProfile>;
  /** Takes over fields that the service has stored. */
  abstract takeOver(stored: { team?: Partial<Team>; profile?: TeamProfile }): void;
}

/** A team that is being created. If that fails halfway, the next attempt goes on with the same team. */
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
