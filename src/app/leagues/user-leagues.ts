import { Injectable, inject } from '@angular/core';
import { ownList } from '../identity/own-list';
import { LeagueRepository } from './league-repository';

/** The leagues that the signed-in person administers. Each visit of an area that shows them reads them again. */
@Injectable()
export class UserLeagues {
  private readonly repository = inject(LeagueRepository);
  readonly list = ownList(() => this.repository.getLeaguesForUser());
}
