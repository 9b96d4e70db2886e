/*
 * Turns the person's role and the team's features into a list of links. allPlaces() describes each
 * possible page along with whether it is open to this person, places() keeps the open ones, and
 * the template draws those in the same order. Since the role, the features and the team's name are
 * read from the store within a computed, the menu follows when any of them changes. The list is
 * left out altogether when it would be empty, so that its border doesn't stand there alone.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { UIRouterModule } from '@uirouter/angular';
import event from 'icons/event.svg';
import group from 'icons/group.svg';
import home from 'icons/home.svg';
import language from 'icons/language.svg';
import mail from 'icons/mail.svg';
import monitoring from 'icons/monitoring.svg';
import payments from 'icons/payments.svg';
import settings from 'icons/settings.svg';
import strategy from 'icons/strategy.svg';
import waterBottle from 'icons/water_bottle.svg';
import { Icon } from '../../core/icons/icon';
import { CurrentUser } from '../../identity/current-user';
import { TeamFeatures } from '../../team/features/team-features';
import { TeamStore } from '../../team/team-store';
import { CurrentPlace } from './current-place';

interface Place {
  text: string;
  icon: Svg;
  /**
   * The target of the link and also the key by which the template tracks the entries, so no two
   * places may share one.
   */
  state: string;
  /**
   * Whether the person may see the page; it has nothing to do with the page being shown at the
   * moment.
   */
  isOpen: boolean;
  /** The team is read again when this is pressed. */
  reload?: boolean;
}

/** The lower part of the side menu: the pages of the open team that the person may see. */
@Component({
  selector: 'qz-team-navigation-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CurrentPlace, Icon, UIRouterModule],
  template: `
    @if (isSignedIn() && places().length > 0) {
      <ul>
        @for (place of places(); track place.state) {
          <li>
            <a [uiSref]="place.state" [uiOptions]="{ reload: place.reload }" qzCurrentPlace>
              <mat-icon [svg]="place.icon" /><span class="text">{{ place.text }}</span>
            </a>
          </li>
        }
      </ul>
    }
  `,
  styleUrl: './side-menu.scss',
  styles: `
    ul {
      border-top: 1px solid var(--mat-sys-outline-variant);
    }
  `,
})
export class TeamNavigationMenu {
  private readonly store = inject(TeamStore);
  protected readonly isSignedIn = inject(CurrentUser).isSignedIn;

  protected readonly places = computed(() => this.allPlaces().filter(({ isOpen }) => isOpen));

  /**
   * The order here is the order in the menu. A player whose team only has PAYMENTS gets the first
   * three entries, since payments also needs a manager. A manager whose features are still an
   * empty list gets five: those three, Positions and Configure Team, which depend on no feature.
   */
  private allPlaces(): Place[] {
    const isMember = this.store.isMember();
    const isManager = this.store.isManager();
    // Called while places is being computed, so an answer that changes later brings the menu up to
    // date.
    const has = (feature: string) => this.store.hasFeature(feature);
    const { STATS, TEAM_REFRESHMENTS_AND_GEAR, SEASONS, PAYMENTS, EMAIL_TEAM } = TeamFeatures;
    return [
      { text: this.store.team().name, icon: home, state: 'team.dashboard', isOpen: isMember },
      { text: 'Events', icon: event, state: 'team.events', isOpen: isMember },
      { text: 'Players', icon: group, state: 'team.players', isOpen: isMember },
      { text: 'Positions', icon: strategy, state: 'team.positions', isOpen: isManager },
      { text: 'Statistics', icon: monitoring, state: 'team.stats.statTotals', isOpen: isMember && has(STATS) },
      {
        text: 'Refreshments & Gear',
        icon: waterBottle,
        state: 'team.refreshmentsAndGear',
        isOpen: isManager && has(TEAM_REFRESHMENTS_AND_GEAR),
      },
      { text: 'Seasons', icon: language, state: 'team.seasons', isOpen: isManager && has(SEASONS) },
      { text: 'Payments', icon: payments, state: 'team.payments', isOpen: isManager && has(PAYMENTS) },
      { text: 'Email Team', icon: mail, state: 'team.email', isOpen: isManager && has(EMAIL_TEAM) },
      { text: 'Configure Team', icon: settings, state: 'team.edit', isOpen: isManager, reload: true },
    ];
  }
}
