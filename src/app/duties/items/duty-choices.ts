import { Injectable, inject } from '@angular/core';
import { readList } from '../../core/loading/read';
import { readSeasons } from '../../team/seasons/read-seasons';
import { TeamRepository } from '../../team/team-repository';
import { TeamStore } from '../../team/team-store';

/** What the forms of all items choose from, read once for the page. */
@Injectable()
export class DutyChoices {
  private readonly token = inject(TeamStore).token;
  private readonly repository = inject(TeamRepository);

  readonly playerGroups = readList(() => this.repository.playerGroups(this.token));
  readonly teamSeasons = readSeasons();
}
