/*
 * Lists the person's own pages, with their teams and leagues in two parts that open at a press.
 * Teams and leagues come from services that may be absent; an absent service counts as an empty
 * list, and its loading notice is left out. The fixed links, and those for creating a team or
 * applying as league admin, don't depend on these lists. The link to the fees appears only once
 * there is a team, with a warning beside it while invoices are open.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { UIRouterModule } from '@uirouter/angular';
import calendarMonth from 'icons/calendar_month.svg';
import forum from 'icons/forum.svg';
import groups from 'icons/groups.svg';
import keyboardArrowDown from 'icons/keyboard_arrow_down.svg';
import keyboardArrowUp from 'icons/keyboard_arrow_up.svg';
import payments from 'icons/payments.svg';
import shieldPerson from 'icons/shield_person.svg';
import stars from 'icons/stars.svg';
import warning from 'icons/warning.svg';
import mindAtPlay from 'theme/images/map-icon.svg';
import vantreo from 'theme/images/vantreo_blue_small_icon.svg';
import { Icon } from '../../core/icons/icon';
import { OutsideLinks } from '../../core/links/outside-links';
import { Loading } from '../../core/loading/loading';
import { injectSettings } from '../../core/settings/settings';
import { UserLeagues } from '../../leagues/user-leagues';
import { UserFeesDataService } from '../../payments/user-fees-data-service';
import { UserTeams } from '../../team/user-teams';
import { CurrentPlace } from './current-place';
import { openUntilNextMove } from './open-until-next-move';

/** The pages of a signed-in person. In some areas, their teams and leagues aren't loaded. */
@Component({
  selector: 'qz-user-places',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CurrentPlace, Icon, Loading, OutsideLinks, UIRouterModule],
  template: `
    <ul>
      <li>
        <a uiSref="trainora.home" qzCurrentPlace>
          <mat-icon [svg]="icons.vantreo" /><span class="text">Vantreo Training</span>
        </a>
      </li>
      <li>
        <a uiSref="user.vivev" qzCurrentPlace><mat-icon [svg]="icons.forum" /><span class="text">Vivev</span></a>
      </li>
      <li>
        <a uiSref="user.calendar" qzCurrentPlace>
          <mat-icon [svg]="icons.calendarMonth" /><span class="text">Event Calendar</span>
        </a>
      </li>
      @if (teams().length > 0) {
        <li>
          <a uiSref="user.fees" qzCurrentPlace>
            <mat-icon [svg]="icons.payments" /><span class="text">Team Fees</span>
            @if (fees.hasOpenInvoices()) {
              <mat-icon class="warning" [svg]="icons.warning" label="Unpaid" />
            }
          </a>
        </li>
      }
      <li>
        <button type="button" [attr.aria-expanded]="showTeams()" (click)="showTeams.set(!showTeams())">
          <mat-icon [svg]="icons.groups" /><span class="text">My Teams</span>
          <mat-icon [svg]="showTeams() ? icons.keyboardArrowUp : icons.keyboardArrowDown" />
        </button>
        @if (showTeams()) {
          <ul class="opened">
            @for (team of teams(); track team.token) {
              <li>
                <a
                  uiSref="team.dashboard"
                  [uiParams]="{ team_token: team.token }"
                  [uiOptions]="{ reload: true }"
                  qzCurrentPlace
                >
                  <span class="text">{{ team.name }}</span>
                  @if (team.is_manager) {
                    <mat-icon [svg]="icons.shieldPerson" label="Manager" />
                  }
                </a>
              </li>
            }
            @if (userTeams) {
              <li><qz-loading [of]="userTeams.list" what="Your teams" /></li>
            }
            <li>
              <a uiSref="user.createTeam"><span class="text">Create New Team</span></a>
            </li>
          </ul>
        }
      </li>
      <li>
        <button type="button" [attr.aria-expanded]="showLeagues()" (click)="showLeagues.set(!showLeagues())">
          <mat-icon [svg]="icons.stars" /><span class="text">My Leagues</span>
          <mat-icon [svg]="showLeagues() ? icons.keyboardArrowUp : icons.keyboardArrowDown" />
        </button>
        @if (showLeagues()) {
          <ul class="opened">
            @for (league of leagues(); track league.token) {
              <li>
                <a uiSref="league.dashboard" [uiParams]="{ league_token: league.token }">
                  <span class="text">{{ league.name }}</span>
                </a>
              </li>
            }
            @if (userLeagues) {
              <li><qz-loading [of]="userLeagues.list" what="Your leagues" /></li>
            }
            <li>
              <a uiSref="leagueAdminApplication"><span class="text">Apply for League Admin</span></a>
            </li>
          </ul>
        }
      </li>
      <li>
        <a qzOutsideLinks [href]="mentalHealthURL">
          <mat-icon [svg]="icons.mindAtPlay" /><span class="text">MindAtPlay Mental Health</span>
        </a>
      </li>
    </ul>
  `,
  styleUrl: './side-menu.scss',
  styles: `
    qz-loading {
      margin-inline: 56px 16px;
      font: var(--mat-sys-body-medium);
    }
  `,
})
export class UserPlaces {
  protected readonly icons = {
    calendarMonth,
    forum,
    groups,
    keyboardArrowDown,
    keyboardArrowUp,
    mindAtPlay,
    payments,
    shieldPerson,
    stars,
    vantreo,
    warning,
  };
  /**
   * Null where no provider exists. The template therefore checks it before it hands the list to
   * the loading notice, while the link for creating a team is shown either way.
   */
  protected readonly userTeams = inject(UserTeams, { optional: true });
  /**
   * Null under the same condition as the teams, but independently of them: one of the two may be
   * provided without the other.
   */
  protected readonly userLeagues = inject(UserLeagues, { optional: true });
  /**
   * Has to be provided everywhere this menu is used, even where the teams are not. Its open
   * invoices are only asked for inside the entry for the fees, so not before there is at least one
   * team.
   */
  protected readonly fees = inject(UserFeesDataService);
  protected readonly mentalHealthURL = injectSettings().mentalHealthURL;

  /**
   * Without the service this is an empty list, just as for someone who has no team. In both cases
   * the link to the fees is missing and My Teams opens with no team in it; with one team, the link
   * and one entry appear.
   */
  protected readonly teams = computed(() => this.userTeams?.list.value() ?? []);
  /**
   * Falls back to an empty list like the teams, so the template can loop over it without asking
   * whether the service exists.
   */
  protected readonly leagues = computed(() => this.userLeagues?.list.value() ?? []);

  /**
   * Starts closed, and closes again as soon as a move begins, for instance when one of the teams
   * is pressed. The menu itself may outlive the move, so the part wouldn't close by itself. The
   * helper injects the router's transitions and the moment of destruction, so it has to be called
   * while the component is being created, as here in a field.
   */
  protected readonly showTeams = openUntilNextMove();
  protected readonly showLeagues = signal(false);
}
