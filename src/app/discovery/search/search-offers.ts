/*
 * Works out which buttons to show beside a search and what each does. The list is computed from
 * the sign-in state, the teams found, the filters and the saved search, so it follows them by
 * itself. Small methods each return a list that may be empty, and offers joins them in the order
 * shown. The actions are carried out by TeamSearch, SavedSearch or the router.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { StateService } from '@uirouter/angular';
import { MatButton } from '@angular/material/button';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { Busy } from '../../core/loading/busy';
import { CurrentUser } from '../../identity/current-user';
import { SavedSearch } from './saved-search';
import { TeamSearch } from './team-search';

interface Offer {
  /**
   * Also identifies the button in the template's loop, so two offers in one list must not share a
   * text.
   */
  text: string;
  take(): void;
}

const offer = (text: string, take: () => void): Offer => ({ text, take });

/** What a visitor can do with a search, with "or" between: that depends on who they are and on what was found. */
@Component({
  selector: 'qz-search-offers',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, MatButton],
  host: { class: 'row' },
  template: `
    @if (saved.saving.running()) {
      <qz-busy class="hint">Saving...</qz-busy>
    } @else {
      @for (offer of offers(); track offer.text) {
        <button matButton="outlined" type="button" (click)="offer.take()">{{ offer.text }}</button>
        @if (!$last) {
          <span class="hint">or</span>
        }
      }
    }
    @if (isVisitor()) {
      @if (hasTeams()) {
        <span class="hint wide-only">to be notified you when new teams match your search!</span>
      } @else {
        <span class="hint">to be notified when new teams match your search!</span>
      }
    }
  `,
  styles: `
    :host {
      min-height: 40px;
    }

    button {
      height: auto;
      min-height: 40px;
      padding-inline: 16px;
    }
  `,
})
export class SearchOffers {
  private readonly search = inject(TeamSearch);
  private readonly states = inject(StateService);
  private readonly user = inject(CurrentUser);

  protected readonly saved = inject(SavedSearch);
  /**
   * Counts the teams of the area before filtering; matches holds those that pass the filters.
   */
  protected readonly hasTeams = computed(() => this.search.teams().length > 0);
  protected readonly isVisitor = this.user.isVisitor;
  /**
   * The cases go from visitors, over people who are neither visitors nor signed in, to those
   * signed in, and the order matters: the later lines rely on someone signed in. With teams found
   * but none passing the filters, widening comes last; with some passing, it is left out.
   */
  protected readonly offers = computed(() => {
    if (this.isVisitor()) return [...(this.hasTeams() ? [] : this.widening()), ...this.signingIn()];
    if (!this.user.isSignedIn()) return this.hasTeams() ? [] : this.widening();
    if (!this.hasTeams()) {
      return [...this.widening(), this.creating(), ...this.saving('Notify me when new teams match this search')];
    }
    const widening = this.search.matches().size === 0 ? this.widening() : [];
    return [...this.saving('Save & notify me when new teams match'), ...this.ofSavedSearch(), ...widening];
  });

  private signingIn(): Offer[] {
    return [offer('Log In', () => this.states.go('login')), offer('Sign Up', () => this.states.go('register'))];
  }

  /**
   * Empty when the distance can't grow further, so callers can spread the result without checking.
   */
  private widening(): Offer[] {
    if (!this.search.canIncreaseDistance()) return [];
    return [offer('Increase search distance', () => this.search.increaseSearchDistance())];
  }

  private creating(): Offer {
    return offer('Create a Team', () => {
      this.search.track(AnalyticsEvents.newTeamCreateFromSearch);
      this.states.go('user.createTeam');
    });
  }

  /**
   * Offered only when the search names a place.
   */
  private saving(text: string): Offer[] {
    return this.search.namesPlace() ? [offer(text, () => this.saved.saving.run())] : [];
  }

  /**
   * Running and deleting need a stored search, so both vanish together as soon as it is deleted.
   */
  private ofSavedSearch(): Offer[] {
    if (!this.saved.exists()) return [];
    return [
      offer('Run my previously saved search', () => this.saved.running.run()),
      offer('Delete & stop notifying me for this search', () => this.saved.delete()),
    ];
  }
}
