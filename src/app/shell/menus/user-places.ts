import { Component, computed, inject, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { UIRouterModule } from '@uirouter/angular';
import { OutsideLinks } from '../../core/links/outside-links';
import { LoadFailed } from '../../core/loading/load-failed';
import { injectSettings } from '../../core/settings/settings';
import { UserLeagues } from '../../leagues/user-leagues';
import { UserFeesDataService } from '../../payments/user-fees-data-service';
import { UserTeams } from '../../user/user-teams';
import { CurrentPlace } from './current-place';
import { openUntilNextMove } from './open-until-next-move';

/** Where a signed-in person can go. Some areas know neither their teams nor their leagues. */
@Component({
  selector: 'qz-user-places',
  imports: [CurrentPlace, LoadFailed, MatIcon, OutsideLinks, UIRouterModule],
  template: `
    <ul>
      <li>
        <a uiSref="trainora.home" qzCurrentPlace>
          <mat-icon svgIcon="vx-icon-dark" /><span class="text">Vantreo Training</span>
        </a>
      </li>
      <li>
        <a uiSref="user.vivev" qzCurrentPlace><mat-icon svgIcon="forum" /><span class="text">Vivev</span></a>
      </li>
      <li>
        <a uiSref="user.calendar" qzCurrentPlace>
          <mat-icon svgIcon="calendar_month" /><span class="text">Event Calendar</span>
        </a>
      </li>
      @if (teams().length > 0) {
        <li>
          <a uiSref="user.fees" qzCurrentPlace>
            <mat-icon svgIcon="payments" /><span class="text">Team Fees</span>
            @if (fees.hasOpenInvoices()) {
              <mat-icon class="warning" svgIcon="warning" aria-hidden="false" aria-label="Unpaid" />
            }
          </a>
        </li>
      }
      <li>
        <button type="button" [attr.aria-expanded]="showTeams()" (click)="showTeams.set(!showTeams())">
          <mat-icon svgIcon="groups" /><span class="text">My Teams</span>
          <mat-icon [svgIcon]="showTeams() ? 'keyboard_arrow_up' : 'keyboard_arrow_down'" />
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
                    <mat-icon svgIcon="shield_person" aria-hidden="false" aria-label="Manager" />
                  }
                </a>
              </li>
            }
            @if (userTeams?.list?.isLoading()) {
              <li class="note">Loading...</li>
            } @else if (userTeams?.list?.error()) {
              <li class="note"><qz-load-failed what="Your teams" (again)="userTeams?.list?.reload()" /></li>
            }
            <li>
              <a uiSref="user.createTeam"><span class="text">Create New Team</span></a>
            </li>
          </ul>
        }
      </li>
      <li>
        <button type="button" [attr.aria-expanded]="showLeagues()" (click)="showLeagues.set(!showLeagues())">
          <mat-icon svgIcon="stars" /><span class="text">My Leagues</span>
          <mat-icon [svgIcon]="showLeagues() ? 'keyboard_arrow_up' : 'keyboard_arrow_down'" />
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
            @if (userLeagues?.list?.isLoading()) {
              <li class="note">Loading...</li>
            } @else if (userLeagues?.list?.error()) {
              <li class="note"><qz-load-failed what="Your leagues" (again)="userLeagues?.list?.reload()" /></li>
            }
            <li>
              <a uiSref="leagueAdminApplication"><span class="text">Apply for League Admin</span></a>
            </li>
          </ul>
        }
      </li>
      <li>
        <a qzOutsideLinks [href]="mentalHealthURL">
          <mat-icon svgIcon="map-icon" /><span class="text">MindAtPlay Mental Health</span>
        </a>
      </li>
    </ul>
  `,
  styleUrl: './side-menu.scss',
  styles: `
    .note {
      padding: 4px 16px 4px 56px;
      font: var(--mat-sys-body-medium);
    }
  `,
})
export class UserPlaces {
  protected readonly userTeams = inject(UserTeams, { optional: true });
  protected readonly userLeagues = inject(UserLeagues, { optional: true });
  protected readonly fees = inject(UserFeesDataService);
  protected readonly mentalHealthURL = injectSettings().mentalHealthURL;

  protected readonly teams = computed(() => (this.userTeams?.list.hasValue() ? this.userTeams.list.value() : []));
  protected readonly leagues = computed(() => (this.userLeagues?.list.hasValue() ? this.userLeagues.list.value() : []));

  protected readonly showTeams = openUntilNextMove();
  protected readonly showLeagues = signal(false);
}
