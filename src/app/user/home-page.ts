/*
 * Lists the person's teams as cards that link to each team's dashboard, followed by a card to
 * create one. The cards stand outside the branches for loading and failure, so the teams that the
 * list holds show beside either message. The card for creating a team waits for the end of
 * loading, because it is told whether there are teams, and an unfinished list would pass for an
 * empty one.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { UIRouterModule } from '@uirouter/angular';
import { LoadFailed } from '../core/loading/load-failed';
import { injectSettings } from '../core/settings/settings';
import { TeamCreateCard } from '../team/creation/team-create-card';
import { UserTeams } from './user-teams';

/** Where people land: their teams, and the way to a new one. */
@Component({
  selector: 'qz-user-home',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoadFailed, TeamCreateCard, UIRouterModule],
  host: { class: 'page stack' },
  template: `
    <h1>Your Teams</h1>
    @if (list.isLoading()) {
      <p>Loading...</p>
    } @else if (list.failure()) {
      <qz-load-failed what="Your teams" (again)="list.reload()" />
    }
    <div class="cards">
      @for (team of teams(); track team.token) {
        <a class="card" uiSref="team.dashboard" [uiParams]="{ team_token: team.token }">
          <img [src]="team.banner_file_path || defaultTeamBanner" alt="" />
          <h2>{{ team.name }}</h2>
        </a>
      }
      @if (!list.isLoading()) {
        <qz-team-create-card [hasTeams]="teams().length > 0" />
      }
    </div>
  `,
  styles: `
    .cards {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(min(100%, 340px), 1fr));
      align-items: start;
      gap: 16px;
    }

    a {
      padding: 0;
      overflow: hidden;
      color: inherit;
      text-decoration: none;
    }

    img {
      display: block;
      width: 100%;
      aspect-ratio: 5;
      object-fit: cover;
    }

    a h2 {
      padding: 16px;
      overflow-wrap: anywhere;
    }
  `,
})
export class HomePage {
  /**
   * Not provided by this component, so reload() acts on a list that others who inject it may be
   * showing too.
   */
  protected readonly list = inject(UserTeams).list;
  protected readonly teams = computed(() => this.list.value());
  /**
   * Used for an empty banner path as well as a missing one, since the template falls back with ||.
   */
  protected readonly defaultTeamBanner = injectSettings().defaultTeamBanner;
}
