import { Injectable, inject } from '@angular/core';
import { ownList } from '../identity/own-list';
import { TeamRepository } from '../team/team-repository';

/** The signed-in person's teams, read anew for each visit of an area that shows them. */
@Injectable()
export class UserTeams {
  private readonly repository = inject(TeamRepository);
  readonly list = ownList(() => this.repository.getTeamsForUser());
}
