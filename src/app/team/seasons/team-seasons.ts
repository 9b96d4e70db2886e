/*
 * Puts a form for a new season above one form for each stored season. The page owns the `seasons`
 * read and hands it to all the forms, which change it after a save or removal, so the rows follow
 * from that one signal.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import language from 'icons/language.svg';
import { Icon } from '../../core/icons/icon';
import { Loading } from '../../core/loading/loading';
import { readList } from '../../core/loading/read';
import { TeamStore } from '../team-store';
import { SeasonRepository } from './season-repository';
import { TeamSeasonForm } from './team-season-form';

/**
 * Tracking by id keeps a season's form, with its entries and failures, when its record is
 * replaced. The form without `teamSeason` is the one that adds, and it doesn't wait for the list.
 */
@Component({
  selector: 'qz-team-seasons',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, Loading, TeamSeasonForm],
  host: { class: 'page stack' },
  template: `
    <h1 class="with-icon"><mat-icon [svg]="icons.language" />Team Seasons</h1>
    <p class="hint">
      This feature allows users to create seasons to keep archives of attendances, statistics and more!
    </p>
    <qz-team-season-form class="card" [seasons]="seasons" />
    <qz-loading [of]="seasons" what="The seasons" [isEmpty]="seasons.value().length === 0">No seasons yet.</qz-loading>
    @for (season of seasons.value(); track season.id) {
      <qz-team-season-form class="card" [seasons]="seasons" [teamSeason]="season" />
    }
  `,
})
export class TeamSeasons {
  private readonly list = inject(SeasonRepository).of(inject(TeamStore).token);

  protected readonly icons = { language };
  protected readonly seasons = readList(() => this.list.all());
}
