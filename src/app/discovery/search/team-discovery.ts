/*
 * Puts the search page together: the fields on top and, below them, one of several views. The
 * template tries them in order: busy, failed, teams found, an empty result, and last a hint on
 * what to fill in. The page provides TeamSearch and SavedSearch itself, so its children share one
 * instance of each, and both end with the page. The list view depends on the teams of the area,
 * not on the filters, so it stays even when every card is hidden.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import travelExplore from 'icons/travel_explore.svg';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { listenTo } from '../../core/events/application-events';
import { Icon } from '../../core/icons/icon';
import { Busy } from '../../core/loading/busy';
import { inPortions } from '../../core/loading/in-portions';
import { LoadFailed } from '../../core/loading/load-failed';
import { applicantProperties } from '../application/applicant-properties';
import { FoundTeam } from './found-team';
import { SavedSearch } from './saved-search';
import { SearchFields } from './search-fields';
import { SearchOffers } from './search-offers';
import { TeamSearch } from './team-search';

/**
 * A card is hidden by asking whether matches has its team. That compares objects, so matches must
 * hold the very objects that teams lists; copies would hide every card.
 */
@Component({
  selector: 'qz-team-discovery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, FoundTeam, Icon, LoadFailed, SearchFields, SearchOffers],
  providers: [SavedSearch, TeamSearch],
  host: { class: 'page stack' },
  template: `
    <h1 class="with-icon"><mat-icon [svg]="icons.travelExplore" />Find A Team</h1>
    <qz-search-fields />
    @let area = search.area();
    @if (search.isBusy()) {
      <div class="instead hint"><qz-busy label="Searching">Searching...</qz-busy></div>
    } @else if (search.found.failure()) {
      <qz-load-failed class="instead" what="The teams" (again)="search.found.reload()" />
    } @else if (area && search.teams().length > 0) {
      <h2 aria-live="polite">{{ search.sentence() }}</h2>
      <qz-search-offers />
      <div class="stack teams" role="list" aria-label="Teams">
        @for (team of teams(); track team) {
          <qz-found-team [hidden]="!search.matches().has(team)" [team]="team" [area]="area" />
        }
      </div>
    } @else if (search.hasResult() && search.hasCountryAndCity()) {
      <div class="instead">
        <h2 aria-live="polite">{{ search.sentence() }}</h2>
        <qz-search-offers />
      </div>
    } @else {
      <p class="instead hint">
        @if (search.hasCountryAndCity()) {
          Please choose the City from the suggestions that appear as you type.
        } @else {
          Please add the Country and City where you are looking for a team.
        }
      </p>
    }
  `,
  styles: `
    h2 {
      overflow-wrap: anywhere;
    }

    .teams {
      gap: 8px;
    }

    .instead {
      display: grid;
      justify-items: center;
      gap: 16px;
      padding-block: 40px;
      text-align: center;

      qz-search-offers {
        justify-content: center;
      }
    }
  `,
})
export class TeamDiscovery {
  protected readonly icons = { travelExplore };
  protected readonly search = inject(TeamSearch);
  /** A filter only hides cards, so that an application that was begun is still there afterwards. */
  protected readonly teams = inPortions(this.search.teams);

  /**
   * Both calls belong in the constructor, where Angular allows injection.
   */
  constructor() {
    // Starts reading the saved search while the teams are still being searched for.
    inject(SavedSearch);
    // The form inside an opened card announces this after an application was sent. Listening here
    // spares FoundTeam from passing it up, and the tracking can draw on the search that led to the
    // team.
    listenTo('qz.team.application.complete', (application) =>
      this.search.track(AnalyticsEvents.applied, applicantProperties(application)),
    );
  }
}
