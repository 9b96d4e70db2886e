import { Injectable, inject } from '@angular/core';
import { read } from '../../core/loading/read';
import { readSeasons } from '../../team/seasons/read-seasons';
import { TeamRepository } from '../../team/team-repository';
import { TeamStore } from '../../team/team-store';

/** What the forms of all items choose from, read once for the page. */
@Injectable()
export class DutyChoices {
  private readonly token = inject(TeamStore).token;
  private readonly repository = inject(TeamRepository);

  readonly playerGroups = read({ stream: () => this.repository.playerGroups(this.token), defaultValue: [] });
  readonly teamSeasons = readSeasons();
}
